/*
 * Lists the stores of the selected place and lets staff open, remove or manage them. The list and
 * the knowledge about fees come from the parent, while the place's payment settings are read from
 * the user service. Removing goes through StoreBonds; managing goes through a second menu, a check
 * of the place's settings and a confirmation before it is sent. After a change the list is
 * reloaded instead of being edited here. Missing settings lead to an alert that can ask the parent
 * to open the configuration.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, close, ellipsisVertical, storefrontOutline } from 'ionicons/icons';
import { Attempts } from '../../../core/attempts';
import { PopoverOption } from '../../../core/model/popover-option';
import { Navigator } from '../../../core/navigation/navigator';
import { Notices } from '../../../core/notices/notices';
import type { PageList } from '../../../core/page-list';
import { ScreenWidth } from '../../../core/screen-width';
import type { Establishment } from '../../../core/session/establishment';
import { UserService } from '../../../core/session/user.service';
import { TranslatePipe } from '../../../core/text/texts';
import { PlaceManagementType, PlaceService } from '../../../services/place/place.service';
import { IconButton } from '../../../shared/icon-button/icon-button';
import { ListFaces } from '../../../shared/list-faces/list-faces';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { Photo } from '../../../shared/photo/photo';
import { Tooltip } from '../../../shared/tooltip/tooltip';
import { StoreBonds } from './store-bonds';
import { StoreState } from './store-state';

/**
 * Each code serves twice: as the id that is sent on, and as part of the text key for its label.
 */
const MANAGEMENT_CHOICES = (['DELIVERY_AND_PAYMENTS_MANAGER_BY_PLACE', 'UNINFORMED'] as const).map(
  (code) => new PopoverOption<PlaceManagementType>(code, `PLACE.${code}`),
);

/** The stores of the selected place, and what the place does for each of them. */
@Component({
  selector: 'bound-stores',
  templateUrl: './bound-stores.html',
  styleUrl: './bound-stores.css',
  imports: [CardSection, IconButton, IonButton, IonIcon, ListFaces, Photo, StoreState, Tooltip, TranslatePipe],
})
export class BoundStores {
  private readonly attempts = inject(Attempts);
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly users = inject(UserService);
  private readonly places = inject(PlaceService);
  protected readonly bonds = inject(StoreBonds);
  protected readonly narrow = inject(ScreenWidth).narrow;
  /**
   * The parent's own list object, so a reload here renews what the parent holds too.
   */
  readonly stores = input.required<PageList<[number], Establishment[]>>();
  /** Whether the place has delivery fees; it can't deliver for others without. */
  readonly hasFees = input.required<boolean>();
  readonly register = output();
  /** The place lacks settings that it needs to manage a store. */
  readonly configure = output();

  constructor() {
    addIcons({ add, close, ellipsisVertical, storefrontOutline });
  }

  protected async selectEstablishment(store: Establishment): Promise<void> {
    // The dialog yields a result after a removal. Closed without one, it leaves the list as it is.
    if (await this.navigator.openModal('ModalStoreDetail', { store })) {
      await this.stores().reload();
    }
  }

  protected async showOptions(store: Establishment, event: Event): Promise<void> {
    const manage = new PopoverOption(2, 'PLACE.MANAGE_STORE');
    // The ids 1 and 2 exist only to tell the two entries apart below. Removal is offered only
    // where the place lets single stores go; managing is offered in any case.
    const actionOptions = this.bonds.canRemove() ? [new PopoverOption(1, 'Remover vínculo'), manage] : [manage];
    const chosen = await this.navigator.choose(event, { actionOptions });
    // Leaving the menu without a choice gives undefined, and neither branch runs.
    if (chosen?.id === 1) {
      await this.remove(store);
    } else if (chosen) {
      await this.showOptionsManagerStore(store, event);
    }
  }

  protected async remove(store: Establishment): Promise<void> {
    // The question is asked inside StoreBonds. A false answer means that the store is still bound,
    // so there is nothing to report or reload.
    if (await this.bonds.remove(store)) {
      this.notices.showToast('Removido com sucesso!');
      await this.stores().reload();
    }
  }

  private async showOptionsManagerStore(store: Establishment, event: Event): Promise<void> {
    const current = store.placeManagementsType;
    // Marks the present setting in the menu; picking it again is ignored below.
    const menu = { actionOptions: MANAGEMENT_CHOICES, itemSelected: { id: current } };
    const code = (await this.navigator.choose(event, menu))?.id;
    // The check of the settings stands last because it opens an alert when something is missing:
    // it must run only for a real change to managing. UNINFORMED skips it, since giving up the
    // management needs neither payment nor fees.
    if (code && code !== current && (code === 'UNINFORMED' || this.isPlaceValidToManageStore())) {
      await this.changeManageByPlace(store, code);
    }
  }

  private async changeManageByPlace({ id, tradeName }: Establishment, code: PlaceManagementType): Promise<void> {
    const changed = await this.attempts.confirm({
      title: 'PLACE.MANAGE_STORE',
      message: `PLACE.${code}_MESSAGE`,
      params: { store: tradeName },
      accept: code === 'UNINFORMED' ? 'GENERAL.REMOVE' : 'Gerenciar',
      closeFirst: true,
      // An error from manageStore still leaves this action after the finally block, so the
      // confirmation learns of it. The reload isn't awaited and so doesn't delay that outcome.
      action: async () => {
        try {
          await this.places.manageStore(id as number, code);
        } finally {
          // also after a failure: only the answer may have been lost
          void this.stores().reload();
        }
      },
    });
    if (changed) {
      this.notices.showToast('GENERAL.SAVED_SUCCESS');
    }
  }

  /** Else offers to set what is missing. */
  private isPlaceValidToManageStore(): boolean {
    // One of the two ways to pay is enough. Without a selected place both are undefined, which
    // counts as missing.
    const { allowPayLater, allowOnlinePayment } = this.users.placeSelected() ?? {};
    if (!allowPayLater && !allowOnlinePayment) {
      this.offerSettings(
        'Pagamento',
        'É necessário primeiro definir a forma como seus clientes poderão realizar o pagamento. Deseja configurar agora?',
      );
      return false;
    }
    // Comes second, so a place lacking both payment and fees is asked about payment first and
    // about fees on a later try.
    if (!this.hasFees()) {
      this.offerSettings(
        'Taxa de entrega',
        'É necessário primeiro cadastrar ao menos uma taxa de entrega, mesmo que seja gratuita. Deseja configurar agora?',
      );
      return false;
    }
    return true;
  }

  private offerSettings(title: string, message: string): void {
    // Not awaited: the caller has its false by the time the user answers. Accepting only emits
    // configure, so the management has to be chosen again once the settings are there.
    void this.notices.openAlert(title, message, [
      { text: 'Não, obrigado', role: 'cancel' },
      { text: 'GENERAL.CONFIG', handler: () => this.configure.emit() },
    ]);
  }
}
