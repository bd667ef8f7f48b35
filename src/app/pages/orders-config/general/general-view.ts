/*
 * Edits which kinds of orders a store takes and how this device rings for them. The store input is
 * narrowed to its order types, a form edits a copy of those, and a save hands the copy to
 * OwnChanges together with the values it started from. The bell settings take a path of their own,
 * from OrderLocalConfig and back to it. Delivery needs at least one fee, so the fees are loaded
 * while delivery is ticked and looked at again before a save. The delivery dialog leads into the
 * same save once it has brought the first fee.
 */
import { Component, computed, DestroyRef, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { play } from 'ionicons/icons';
import { Attempts } from '../../../core/attempts';
import { latest } from '../../../core/latest';
import { Navigator } from '../../../core/navigation/navigator';
import { Busy } from '../../../core/notices/busy';
import { Notices } from '../../../core/notices/notices';
import { Bell } from '../../../core/platform/bell';
import { OwnChanges } from '../../../core/saving';
import { Establishment } from '../../../core/session/establishment';
import { UserService } from '../../../core/session/user.service';
import { html } from '../../../core/text/markup';
import { TranslatePipe } from '../../../core/text/texts';
import { DeliveryService } from '../../../services/delivery/delivery.service';
import type { BusinessType } from '../../../services/order/business-type';
import { OrderLocalConfig } from '../../../services/order/order-local-config';
import { OrderService } from '../../../services/order/order.service';
import { StoreService } from '../../../services/store/store.service';
import { BusinessTypeField } from '../../../shared/fields/business-type-field/business-type-field';
import { HelpButton } from '../../../shared/help-button/help-button';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { SliderField } from '../../../shared/fields/slider-field/slider-field';

/**
 * Missing flags become false and a missing business type null, so no field of the form starts as
 * undefined.
 */
const readOrderTypes = ({ businessType, ...store }: Establishment) => ({
  businessType: (businessType ?? null) as BusinessType | null,
  optionForHere: !!store.optionForHere,
  offerPickup: !!store.offerPickup,
  offerDriveIn: !!store.offerDriveIn,
  acceptDelivery: !!store.acceptDelivery,
});

/** Which kinds of orders the store takes, and how this device rings for them. */
@Component({
  selector: 'general-view',
  templateUrl: './general-view.html',
  styleUrl: './general-view.css',
  imports: [BusinessTypeField, CardSection, HelpButton, HintBox, IonButton, IonCheckbox, IonIcon, SliderField, TranslatePipe],
})
export class GeneralView {
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly navigator = inject(Navigator);
  private readonly busy = inject(Busy);
  private readonly users = inject(UserService);
  private readonly orders = inject(OrderService);
  private readonly delivery = inject(DeliveryService);
  private readonly stores = inject(StoreService);
  private readonly destroyRef = inject(DestroyRef);
  readonly store = input.required<Establishment>();

  /**
   * Writable because a save replaces it with what was read at that moment; a new store input
   * resets it.
   */
  private readonly read = linkedSignal(() => readOrderTypes(this.store()));
  private readonly own = computed(() => new OwnChanges(this.read()));
  /**
   * The edited copy starts over whenever its base is set. After a save the fields thus show what
   * was stored, while a new store input drops unsaved edits.
   */
  protected readonly settings = linkedSignal(this.read);
  protected readonly form = form(this.settings);
  private readonly bellSettings = linkedSignal(() => {
    // Read only to depend on it: when the store is read again, the bell settings are taken from
    // the device again too.
    this.store();
    const { repeatOrderAudio, orderAudioVolume } = OrderLocalConfig.get();
    return { repeatOrderAudio, orderAudioVolume };
  });
  protected readonly bellForm = form(this.bellSettings);
  private readonly bell = new Bell(1, false);

  protected readonly orderTypes = computed(() => {
    // The business type picks both texts of the first entry: ORDER_TABLE gives the label
    // ORDER_TABLE_FOR_HERE and the hint for tables, other types share the general hint.
    const atTable = this.settings().businessType === 'ORDER_TABLE';
    const hint = atTable ? 'OFFER_OPTION_FOR_HERE_ORDER_TABLE_HINT' : 'OFFER_OPTION_FOR_HERE_HINT';
    return [
      { field: this.form.optionForHere, label: `${this.settings().businessType}_FOR_HERE`, hint },
      { field: this.form.offerPickup, label: 'ORDER_TAKEAWAY' },
      { field: this.form.offerDriveIn, label: 'ORDER_DRIVE_IN', hint: 'OFFER_OPTION_DRIVE_IN_HINT' },
      { field: this.form.acceptDelivery, label: 'ORDER_DELIVERY' },
    ];
  });
  /**
   * Judged by the edited values, so the answer follows the ticks before anything is saved.
   */
  protected readonly isOnlyMenu = computed(() => new Establishment(this.settings()).isOnlyMenu());
  protected readonly onlyMenuWarning = html`Ao desmarcar todas as opções, você <b>deixará de receber novos pedidos</b> e seu cliente poderá apenas ver o cardápio.`;

  protected readonly fees = latest(
    () => this.delivery.getDeliveryFees(this.store().id),
    (error) => this.attempts.treatError(error, 'OrdersConfig'),
  );

  constructor() {
    addIcons({ play });
    inject(DestroyRef).onDestroy(() => this.bell.remove());
    // The setting runs in hundredths and the bell takes a fraction, so 50 becomes 0.5. The effect
    // follows unsaved edits, so a trial ring has the volume just chosen.
    effect(() => this.bell.setVolume(this.bellSettings().orderAudioVolume / 100));
    // A computed of its own lets the effect below run when this flag flips, and not on every edit
    // of the other settings.
    const acceptDelivery = computed(() => this.settings().acceptDelivery);
    effect(() => {
      // also when the store was read again
      this.store();
      if (acceptDelivery()) {
        // Untracked, so that signals read while the loading starts don't become dependencies of
        // the effect.
        untracked(() => void this.fees.load());
      }
    });
  }

  protected playAudio(): void {
    this.bell.ringOnce();
  }

  async updateOrdersConfig(): Promise<void> {
    if (!(await this.isOrdersConfigValid())) {
      return;
    }
    // The steps run in this order: a failure while saving the order types leaves the bell settings
    // unsaved and the user not reloaded, and no success toast follows.
    const saved = await this.attempts.run(async () => {
      await this.own().save(
        this.settings(),
        () => this.stores.getData(this.store().id as number),
        async (store) => {
          await this.orders.updateOrdersConfig(store);
          // a colleague's changes included
          this.read.set(readOrderTypes(store));
        },
      );
      // The form value is a plain object without methods, so it is copied onto an instance that
      // has save().
      Object.assign(new OrderLocalConfig(), this.bellSettings()).save();
      await this.users.loadUser(true);
    }, 'OrdersConfig');
    if (saved) {
      this.notices.showToast('Dados atualizados com sucesso!');
    }
  }

  private async isOrdersConfigValid(): Promise<boolean> {
    const { businessType, acceptDelivery } = this.settings();
    if (!businessType) {
      const message = 'Selecione qual o seu principal modelo de negócio atualmente.';
      void this.notices.showOKAlert('Modelo de Negócio', message);
      return false;
    }
    // Fees already loaded, at least one, are enough and cost no further read. An empty or unread
    // list goes on to be loaded again.
    if (!acceptDelivery || this.fees.value()?.length) {
      return true;
    }
    // unread fees, or those that a colleague has just entered, are not taken for none
    const fees = await this.busy.read(() => this.fees.load(), this.destroyRef);
    // One fee or more passes, an empty list asks for a fee, and a read that yielded nothing
    // refuses the save without claiming that there are no fees.
    if (fees?.length === 0) {
      const message = html`Insira ao menos uma taxa de entrega, mesmo que seja gratuita.<br><br>Para cadastrar as taxas de entrega, clique em "Configurar Meu Delivery".`;
      void this.notices.showOKAlert('Taxa de entrega', message);
    }
    return !!fees?.length;
  }

  /** The first fee completes what delivery needs, so the card is saved with it. */
  protected async showModalDelivery(): Promise<void> {
    const changes = await this.navigator.openModal('ModalDelivery');
    // a second press opens nothing, and unread fees are not taken for none
    const hadNone = this.fees.value()?.length === 0;
    if (changes && (hadNone || changes.fees)) {
      await this.fees.load();
    }
    // Comes after the reload, so that the check within the save finds the new fee. If delivery is
    // ticked and the list is still empty, that check refuses and nothing is saved.
    if (changes && hadNone) {
      await this.updateOrdersConfig();
    }
  }
}
