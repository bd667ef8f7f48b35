/*
 * Lists, adds, changes and deletes the delivery fees of the selected store or place, and edits the
 * minimum price it delivers for. Fees and minimum are loaded separately on opening. A fee is
 * written at once, by the fee dialog or the delete action, and the list is then loaded again; the
 * minimum waits in the form until updateParams sends it. A flag remembers that fees may have
 * changed, and closing hands it to the opener.
 */
import { Component, inject, linkedSignal, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, pencil, trashOutline } from 'ionicons/icons';
import { BasePage } from '../../../core/base-page';
import { latest } from '../../../core/latest';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { readAgain, removeOnce } from '../../../core/saving';
import type { Establishment } from '../../../core/session/establishment';
import type { Place } from '../../../core/session/place';
import { formatMoney } from '../../../core/text/plain';
import { TranslatePipe } from '../../../core/text/texts';
import { DeliveryFee } from '../../../services/delivery/delivery-fee';
import { DeliveryService } from '../../../services/delivery/delivery.service';
import { RetryHint } from '../../../shared/hint-box/retry-hint';
import { MoneyField } from '../../../shared/fields/money-field/money-field';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { RunningBar } from '../../../shared/running-bar/running-bar';
import { TabBar } from '../../../shared/tab-bar/tab-bar';
import { Tooltip } from '../../../shared/tooltip/tooltip';
import { ParamService } from '../../../services/param/param.service';

/** What the selected store or place takes for delivery, by distance, and the least it delivers for. */
@Component({
  selector: 'page-modal-delivery',
  templateUrl: './modal-delivery.html',
  styleUrl: './modal-delivery.css',
  imports: [
    IonButton,
    IonContent,
    IonIcon,
    MoneyField,
    PageHeader,
    PageSheet,
    RetryHint,
    RunningBar,
    TabBar,
    Tooltip,
    TranslatePipe,
  ],
})
export class ModalDelivery extends BasePage<{ fees: boolean }> {
  static readonly dialog: DialogLook = { dismissible: false };
  private readonly params = inject(ParamService);
  private readonly deliveryService = inject(DeliveryService);
  /**
   * Store and place are read once, when the dialog is created. Where just one of them can be used,
   * the store goes before the place.
   */
  private readonly store = this.userService.estabSelected();
  private readonly place = this.userService.placeSelected();

  protected readonly segment = signal<'delivery-fee' | 'general'>('delivery-fee');
  protected readonly tabs = [
    { value: 'delivery-fee' as const, title: 'Taxas de entrega' },
    { value: 'general' as const, title: 'Configurações' },
  ];
  protected readonly fees = latest(
    () => this.deliveryService.getDeliveryFees(this.store?.id, this.place?.id),
    (error) => this.treatError(error, 'ModalDelivery'),
  );
  /** As it is by now: a colleague may have changed it since the sign-in. Its tab tells when it can't be read. */
  protected readonly minimum = latest(() => this.readMinimum());
  /**
   * Null until the minimum has been read, so an unread one doesn't look like 0; a minimum of 0
   * stays 0. A further read replaces what was typed.
   */
  protected readonly form = form(linkedSignal(() => ({ minimumDeliveryPrice: this.minimum.value() ?? null })));
  protected readonly formatMoney = formatMoney;
  /** Whoever opened the dialog reads the fees again then. */
  private hasChangedFees = false;

  constructor() {
    super();
    addIcons({ add, pencil, trashOutline });
    // Going back runs through dismiss, or the opener wouldn't get the flag.
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
    void this.fees.load();
    void this.minimum.load();
  }

  /**
   * Fetches the user's stores and places anew and looks for the selected one in the list of its
   * kind. An owner without a minimum counts as 0.
   */
  private async readMinimum(): Promise<number> {
    const { establishments, places } = await this.userService.getUserInfo();
    const owners: readonly (Establishment | Place)[] = this.store ? establishments : places;
    const owner = await readAgain((this.store ?? this.place) as Establishment | Place, async () => owners);
    return owner.minimumDeliveryPrice ?? 0;
  }

  /**
   * The result is an object even when nothing changed, so the opener has to look at its flag and
   * not just at whether there is a result.
   */
  protected dismiss(): Promise<void> {
    return this.close({ fees: this.hasChangedFees });
  }

  protected async showModalDeliveryFee(deliveryFee?: DeliveryFee): Promise<void> {
    // ModalFee hands back true once it has sent something, even if the saving failed. Without a
    // result nothing was sent, and the list stays as it is.
    if (await this.navigator.openModal('ModalFee', { deliveryFee })) {
      this.hasChangedFees = true;
      await this.fees.load();
    }
  }

  protected async showAlertDeleteFee(fee: DeliveryFee): Promise<void> {
    await this.confirm({
      title: 'GENERAL.DELETE',
      message: `Apagar a taxa de entrega referente a distância de ${fee.distance}KM?`,
      accept: 'GENERAL.DELETE',
      danger: true,
      closeFirst: true,
      action: () => this.deleteDeliveryFee(fee),
    });
  }

  private async deleteDeliveryFee({ id }: DeliveryFee): Promise<void> {
    // Counts the list as last loaded. The refusal returns before the try block, so it neither sets
    // the flag nor loads the list.
    if (this.fees.value()?.length === 1) {
      void this.showOKAlert('Taxa de entrega', 'É obrigatório ter ao menos uma taxa de entrega');
      return;
    }
    try {
      await removeOnce(
        id,
        (id) => this.deliveryService.deleteDeliveryFees(id),
        () => this.deliveryService.getDeliveryFees(this.store?.id, this.place?.id),
      );
      // Takes the fee off the list at once, without waiting for the reload below.
      this.fees.set((this.fees.value() ?? []).filter((fee) => fee.id !== id));
    } finally {
      // also after a failure: it may be gone all the same
      this.hasChangedFees = true;
      await this.fees.load();
    }
  }

  protected async updateParams(): Promise<void> {
    const saved = await this.attempt(async () => {
      await this.params.updateParams([
        {
          referenceId: (this.store ?? this.place)?.id as number,
          type: this.store ? 'STORE' : 'PLACE',
          key: 'MINIMUM_DELIVERY_PRICE',
          value: this.form.minimumDeliveryPrice().value() ?? 0,
        },
      ]);
      // Not awaited, so the success message doesn't wait for the user to be read again.
      void this.userService.loadUser(true);
    }, 'ModalDelivery');
    if (saved) {
      this.showToast('GENERAL.SAVED_SUCCESS');
    }
  }
}
