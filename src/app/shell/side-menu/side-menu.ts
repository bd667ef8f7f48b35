/*
 * Handles what the user does in the side menu: opening pages, changing the own name or password,
 * and signing out. The entries by role come from the `Menu` service, while a short fixed list is
 * kept here. Pages are opened through that service and the overlay is closed around it; the
 * changes to the user run through dialogs, with the busy overlay over each request. The user is
 * read from the user service, so a changed name shows after it has been loaded again.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MenuController } from '@ionic/angular/menu-controller';
import { addIcons } from 'ionicons';
import {
  book,
  bulb,
  calendar,
  card,
  cash,
  chevronDown,
  chevronUp,
  colorWand,
  createOutline,
  documentText,
  exitOutline,
  hammer,
  helpCircle,
  home,
  man,
  notifications,
  people,
  personAdd,
  receipt,
  restaurant,
  trendingUp,
} from 'ionicons/icons';
import { PopoverOption } from '../../core/model/popover-option';
import { Navigator } from '../../core/navigation/navigator';
import { Busy } from '../../core/notices/busy';
import { Notices } from '../../core/notices/notices';
import { Device } from '../../core/platform/device';
import { StoreUser } from '../../services/staff/store-user';
import { UserPageService } from '../../services/staff/user-page.service';
import { UserService } from '../../core/session/user.service';
import { TranslatePipe } from '../../core/text/texts';
import { MenuItem } from '../menu-items';
import { Menu } from '../menu.service';
import { PushNotifications } from '../push-notifications';
import { VersionCheck } from '../version-check';

/** The signed-in user, where they work, and every page that their role may open. */
@Component({
  selector: 'side-menu',
  templateUrl: './side-menu.html',
  styleUrl: './side-menu.css',
  imports: [IonContent, IonIcon, TranslatePipe],
})
export class SideMenu {
  private readonly userService = inject(UserService);
  private readonly staff = inject(UserPageService);
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly busy = inject(Busy);
  private readonly device = inject(Device);
  private readonly menuController = inject(MenuController);
  private readonly push = inject(PushNotifications);
  private readonly versions = inject(VersionCheck);
  protected readonly menu = inject(Menu);
  protected readonly user = this.userService.user;
  /**
   * An entry without a page stands for the version news, which `openFixed` recognizes by exactly
   * that. On iOS the entry is left out.
   */
  protected readonly fixedEntries: readonly Pick<MenuItem, 'title' | 'icon' | 'page' | 'options'>[] = [
    { title: 'Preciso de ajuda', icon: 'help-circle', page: 'Help' },
    { title: 'Dicas especiais', icon: 'bulb', page: 'Tips', options: { page: 'principal' } },
    ...(this.device.isIos ? [] : [{ title: 'Novidades da versão', icon: 'color-wand' }]),
    { title: 'Termos e versão', icon: 'document-text', page: 'Settings' },
  ];

  constructor() {
    // The icons have to be registered before the entries can name them; `helpCircle` is then found
    // as "help-circle".
    addIcons({ book, bulb, calendar, card, cash, chevronDown, chevronUp, colorWand, createOutline, documentText, exitOutline });
    addIcons({ hammer, helpCircle, home, man, notifications, people, personAdd, receipt, restaurant, trendingUp });
  }

  protected async open(entry: Pick<MenuItem, 'page' | 'options'> & Partial<MenuItem>): Promise<void> {
    // The menu stays open when the page was not opened, so that the user can choose another entry.
    if (await this.menu.openPage(entry)) {
      await this.closeMenu();
    }
  }

  /** Only where it lies above the page: closing takes the focus away. */
  private async closeMenu(): Promise<void> {
    if (await this.menuController.isOpen('appMenu')) {
      await this.menuController.close('appMenu');
    }
  }

  protected async openFixed(entry: Pick<MenuItem, 'page' | 'options'>): Promise<void> {
    // Closed first here, whatever comes of the opening, as the version news is no page whose
    // result could be waited for.
    await this.closeMenu();
    await (entry.page ? this.menu.openPage(entry) : this.versions.seeNews());
  }

  protected async popoverEdit(event: Event): Promise<void> {
    const actionOptions = [new PopoverOption(1, 'Alterar nome'), new PopoverOption(2, 'Alterar senha')];
    const chosen = await this.navigator.choose(event, { actionOptions });
    // The numbers are those given to the options above. Leaving the popover without a choice
    // matches neither and changes nothing.
    if (chosen?.id === 1) {
      await this.openAlertEditName();
    } else if (chosen?.id === 2) {
      await this.openAlertEditPassword();
    }
  }

  private async openAlertEditName(): Promise<void> {
    await this.notices.ask<{ name: string }>({
      title: 'Alterar nome',
      inputs: [{ name: 'name', type: 'text', placeholder: 'Nome', value: this.user()?.userCompleteName }],
      accept: 'Salvar',
      // The result of `saveName`, true or false, goes back to the dialog as the outcome of its
      // action.
      action: ({ name }) => this.saveName(name),
    });
  }

  private async saveName(name: string): Promise<boolean> {
    const { estabSelected, placeSelected } = this.userService;
    const user = new StoreUser({ id: this.user()?.userId, name });
    try {
      await this.busy.run(() => this.staff.updateUser(user, estabSelected()?.id, placeSelected()?.id, true));
    } catch (error) {
      // An error with a message shows that message; an empty one, or a thrown value that is no
      // `Error`, falls back to the general text. The return ends the method before the user is
      // loaded again.
      this.notices.showToast((error instanceof Error && error.message) || 'ERRORS.GENERIC', 3000);
      return false;
    }
    // a failed reading is no failed saving
    await this.busy.run(() => this.userService.loadUser(true));
    // Comes after the reading, so that the menu can already show the new name when the success is
    // reported.
    this.notices.showToast('Nome alterado com sucesso!', 3000);
    return true;
  }

  private async openAlertEditPassword(): Promise<void> {
    await this.navigator.openModal('ModalUpdatePassword', { userId: this.user()?.userId });
  }

  protected async logout(): Promise<void> {
    const sure = await this.notices.ask({
      title: 'Sair',
      message: 'Você não receberá notificações enquanto estiver deslogado',
      accept: 'Sair',
      // The sign-out happens inside the dialog's action, so the steps below follow only a
      // confirmed answer.
      action: () => this.busy.run(() => this.userService.logout()),
    });
    if (sure) {
      // Must come after the sign-out, since the push service keeps the registration as long as a
      // user is present. It isn't awaited, so a slow plugin doesn't delay the sign-in page.
      void this.push.unsubscribePush();
      await this.navigator.setRoot('Login');
      this.notices.showToast('Até mais!', 3000);
    }
  }
}
