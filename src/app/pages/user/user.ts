/*
 * Shows who works at the selected store or place and lets users be invited, edited and removed.
 * The staff service does the reading and writing, and the list held here is read again after a
 * successful change. Editing and inviting happen in a dialog whose result tells whether to reload,
 * while removing asks for confirmation first. Narrow screens can reach the same two actions
 * through a menu.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { createOutline, ellipsisVertical, peopleOutline, trashOutline } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { Authority } from '../../core/model/authority';
import { PopoverOption } from '../../core/model/popover-option';
import { UserStatus } from '../../core/model/status';
import { pageList } from '../../core/page-list';
import { ScreenWidth } from '../../core/screen-width';
import type { StoreUser } from '../../services/staff/store-user';
import { html } from '../../core/text/markup';
import { TranslatePipe } from '../../core/text/texts';
import { EmailText } from '../../shared/email-text';
import { AddButton } from '../../shared/floating-add/add-button';
import { FloatingAdd } from '../../shared/floating-add/floating-add';
import { HintBox } from '../../shared/hint-box/hint-box';
import { IconButton } from '../../shared/icon-button/icon-button';
import { ListFaces } from '../../shared/list-faces/list-faces';
import { PullRefresh } from '../../shared/list-faces/pull-refresh';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { Tooltip } from '../../shared/tooltip/tooltip';
import { StaffUsers } from './staff-users';

/** The staff of a store or place and what each may do. */
@Component({
  selector: 'user-page',
  templateUrl: './user.html',
  styleUrl: './user.css',
  imports: [
    AddButton,
    EmailText,
    FloatingAdd,
    HintBox,
    IconButton,
    IonContent,
    ListFaces,
    PageHeader,
    PageSheet,
    PullRefresh,
    Tooltip,
    TranslatePipe,
  ],
})
export class User extends BasePage {
  protected readonly staff = inject(StaffUsers);
  protected readonly narrow = inject(ScreenWidth).narrow;
  protected readonly users = pageList(
    () => this.staff.list(),
    (error) => this.treatError(error, 'User'),
  );
  protected readonly tip = html`<b>Dica</b>: para operar em mais de um dispositivo, cadastre um usuário para cada um, pois o sistema irá deslogar automaticamente após um período, como medida de segurança.`;

  constructor() {
    super();
    addIcons({ createOutline, ellipsisVertical, peopleOutline, trashOutline });
    // Runs once for the page; later reads come from the reloads after a change.
    void this.users.load();
  }

  protected isPending({ status }: StoreUser): boolean {
    // A draft is somebody whose invitation is still open. A user without a status doesn't count as
    // one.
    return status?.code === UserStatus.DRAFT.code;
  }

  /** Admins change everybody, managers those below them. */
  protected canShowActionsButtons({ authority }: StoreUser): boolean {
    const leads = [Authority.ADMIN.code, Authority.MANAGER.code] as (number | undefined)[];
    // For an admin each row passes. For a manager, a row with a manager or an admin fails and one
    // with kitchen passes, as does a row without a role. The cast above lets the missing code be
    // looked up too.
    return this.staff.ownRole()?.code === Authority.ADMIN.code || !leads.includes(authority?.code);
  }

  protected async showAddUser(user?: StoreUser): Promise<void> {
    // Counted from the loaded list: two admins give true, so one of them may change role. With
    // one, or with no list loaded, it is false and the dialog refuses to change an admin's role.
    const admins = this.users.value()?.filter(({ authority }) => authority?.code === Authority.ADMIN.code) ?? [];
    // The dialog gives nothing back when it was closed without a try to save, and then the list
    // stays as it is.
    if (await this.navigator.openModal('ModalAddUser', { user, hasMoreThanOneAdminUser: admins.length > 1 })) {
      await this.users.reload();
    }
  }

  protected async confirmRemove(user: StoreUser): Promise<void> {
    // One's own user can't be removed: a notice explains it and no question is asked.
    if (this.staff.isSelf(user)) {
      await this.notices.openAlert('USER.DELETE_USER', 'USER.CANT_REMOVE_MESSAGE', [{ text: 'GENERAL.GOT_IT' }]);
      return;
    }
    const removed = await this.confirm({
      title: 'USER.DELETE_USER',
      message: 'USER.CONFIRM_DELETE_USER',
      params: { value: user.name },
      accept: 'GENERAL.DELETE',
      danger: true,
      // The removal is handed to the dialog to run once accepted; the message and the reload below
      // wait for its result.
      action: () => this.staff.remove(user),
    });
    if (removed) {
      this.showToast('Usuário removido com sucesso.');
      await this.users.reload();
    }
  }

  protected async showOptionsMobile(user: StoreUser, event: Event): Promise<void> {
    const actionOptions = [new PopoverOption(1, 'GENERAL.EDIT'), new PopoverOption(2, 'GENERAL.DELETE')];
    // Closing the menu without a choice does nothing. The ids 1 and 2 matter only here, where 1
    // edits and the other one removes.
    const chosen = await this.navigator.choose(event, { actionOptions });
    if (chosen) {
      await (chosen.id === 1 ? this.showAddUser(user) : this.confirmRemove(user));
    }
  }
}
