/*
 * Edits one delivery fee and sends it to the selected store or place. The given fee becomes form
 * values, with the distance as text; saving checks these, turns them back into a DeliveryFee and
 * passes it on. A fee with an id is saved through OwnChanges, one without through FirstSave, and
 * both end in the same send function. That function notes that something was sent, which decides
 * what closing the dialog hands back.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { BasePage } from '../../../../core/base-page';
import type { DialogLook } from '../../../../core/navigation/page-contracts';
import { FirstSave, OwnChanges, readAgain } from '../../../../core/saving';
import { html } from '../../../../core/text/markup';
import { MarkupPipe } from '../../../../core/text/texts';
import { DeliveryFee } from '../../../../services/delivery/delivery-fee';
import { DeliveryService } from '../../../../services/delivery/delivery.service';
import { CardDialog } from '../../../../shared/card-dialog/card-dialog';
import { MoneyField } from '../../../../shared/fields/money-field/money-field';
import { TextField } from '../../../../shared/fields/text-field/text-field';

/** Creates or changes a delivery fee; hands back true when the fees may have changed. */
@Component({
  selector: 'page-modal-fee',
  templateUrl: './modal-fee.html',
  styleUrl: './modal-fee.css',
  imports: [CardDialog, MarkupPipe, MoneyField, TextField],
})
export class ModalFee extends BasePage<true> {
  static readonly dialog: DialogLook = { size: 'fitted', dismissible: false, cssClass: 'no-shadow-modal' };
  private readonly deliveryService = inject(DeliveryService);
  /** Absent for a new one. */
  readonly deliveryFee = input<DeliveryFee>();

  protected readonly hint = html`Para <b>entrega grátis</b>, deixe o valor R$ 0,00.`;

  /**
   * A new fee starts with price 0, an empty distance and no limit for free delivery. A stored
   * distance of 2.5 becomes the text "2.5".
   */
  private readonly typed = linkedSignal(() => {
    const { fee = 0, distance = '', minValueDeliveryFree = null } = this.deliveryFee() ?? {};
    return { fee: fee as number | null, distance: String(distance), minValueDeliveryFree };
  });
  protected readonly form = form(this.typed, (path) => validate(path.distance, ({ value }) => this.checkDistance(value())));
  protected readonly formSubmit = signal(false);
  private readonly own = computed(() => new OwnChanges(new DeliveryFee(this.deliveryFee())));
  /**
   * One instance for the life of the dialog, so a repeated attempt to create the fee goes through
   * the same one.
   */
  private readonly firstSave = new FirstSave<DeliveryFee>(({ distance, fee }) => [distance, fee]);
  /** What was sent may have arrived, though no answer came. */
  private sent = false;

  constructor() {
    super();
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
  }

  protected dismiss(): Promise<void> {
    // Turns false into undefined, since this page closes with true or with nothing.
    return this.close(this.sent || undefined);
  }

  protected async save(): Promise<void> {
    const typed = this.typed();
    const [fault] = this.form.distance().errors();
    this.formSubmit.set(true);
    if (fault) {
      // Refuses a limit for free delivery on a fee that is free anyway: price 0 with limit 50 is
      // refused, price 5 with limit 50 passes.
      this.showToast(fault.message as string);
    } else if (!typed.fee && typed.minValueDeliveryFree) {
      void this.showOKAlert('', 'ORDERS.DELIVERY_FEE_MIN_VALUE_FREE_VALIDATION');
    } else {
      const fee = new DeliveryFee({
        ...this.deliveryFee(),
        distance: this.readDistance(typed.distance),
        fee: typed.fee ?? 0,
        minValueDeliveryFree: typed.minValueDeliveryFree ?? 0,
      });
      if (await this.attempt(() => this.store(fee), 'ModalFee')) {
        this.showToast('Taxa de entrega salva com sucesso');
        await this.close(true);
      }
    }
  }

  /**
   * NaN > 0 is false, so unreadable text ends up below together with 0 and negative numbers: "abc"
   * is told to be invalid, "0" to be too small.
   */
  private checkDistance(text: string): { kind: string; message: string } | undefined {
    const distance = this.readDistance(text);
    if (distance > 0) {
      return undefined;
    }
    const wanted = Number.isNaN(distance) ? 'válida em KM' : 'maior que 0';
    return { kind: 'distance', message: `Insira uma distância ${wanted}` };
  }

  /**
   * A comma counts as the decimal point, so "2,5" gives 2.5. Number('') would be 0; an empty field
   * nobody has touched yields NaN instead and asks for a valid distance.
   */
  private readDistance(text: string): number {
    const untouched = !text && !this.form.distance().touched();
    return untouched ? NaN : Number(text.replaceAll(',', '.'));
  }

  private async store(fee: DeliveryFee): Promise<void> {
    const store = this.userService.estabSelected()?.id;
    const place = this.userService.placeSelected()?.id;
    const list = () => this.deliveryService.getDeliveryFees(store, place);
    // The id can be given apart from the fee, as the creation path does. The owner is the store if
    // one is selected, else the place.
    const send = (changed: DeliveryFee, id = changed.id) => {
      this.sent = true;
      return this.deliveryService.save(new DeliveryFee({ ...changed, id, ...(store ? { store } : { place }) }));
    };
    await (fee.id
      ? this.own().save(fee, () => readAgain(fee, list), send)
      : this.firstSave.create(fee, list, (id) => send(fee, id)));
  }
}
