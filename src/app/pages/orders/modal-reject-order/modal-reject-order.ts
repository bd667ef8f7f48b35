/*
 * Collects a reason and a note for turning down an order and sends both through OrderService. The
 * order's status decides which reasons are offered, and the chosen reason decides whether the note
 * is required. Submitting checks the reason first, then the note, and only then makes the call.
 * The dialog closes with a result after a successful call alone, which is how its openers tell a
 * rejection from a dismissal.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { type DialogLook, requires } from '../../../core/navigation/page-contracts';
import { TranslatePipe } from '../../../core/text/texts';
import { Order } from '../../../services/order/order';
import { OrderRejection, RejectReason } from '../../../services/order/order-rejection';
import { OrderService } from '../../../services/order/order.service';
import { OrderStatus } from '../../../services/order/order-status';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { FaultText } from '../../../shared/fields/fault-text';
import { NoteField } from '../../../shared/fields/note-field/note-field';
import { CancelButton } from '../../../shared/page-footer/cancel-button';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { OrderDetailComponent } from '../order-detail/order-detail';

/**
 * Offered unless the order is finished and has a pickup option.
 */
const GENERAL = [RejectReason.PRODUCT_UNAVAILABLE, RejectReason.SUSPECT_ORDER, RejectReason.OTHER];
/** Why a ready order never reached its customer. */
const HANDING_OVER = [
  RejectReason.CLIENT_NOT_FOUND,
  RejectReason.ADDRESS_NOT_FOUND,
  RejectReason.ORDER_REJECT_BY_CUSTOMER,
  RejectReason.ORDER_LOST,
  RejectReason.OTHER,
];

/** Rejects or cancels an order with a reason; hands back `{ success: true }` once the platform has taken it. */
@Component({
  selector: 'modal-reject-order',
  templateUrl: './modal-reject-order.html',
  styleUrl: './modal-reject-order.css',
  imports: [
    CancelButton,
    CardSection,
    FaultText,
    HintBox,
    IonButton,
    IonContent,
    NoteField,
    OrderDetailComponent,
    PageFooter,
    PageHeader,
    PageSheet,
    TranslatePipe,
  ],
})
export class ModalRejectOrder extends BasePage<{ success: true }> {
  static readonly dialog: DialogLook = { size: 'tall', dismissible: false };
  static readonly accepts = requires('order');
  private readonly orders = inject(OrderService);
  readonly order = input<Order>();
  readonly title = input<string>();

  /**
   * An empty title falls back to the default like a missing one. The title may be a text key, such
   * as 'ORDERS.CANCEL_ORDER' from OrderActions, or a ready sentence, such as 'Cancelar entrega'
   * from ModalOrderDetail.
   */
  protected readonly heading = computed(() => this.texts.translate(this.title() || 'ORDERS.REJECT_ORDER'));
  protected readonly reasons = computed<readonly RejectReason[]>(() =>
    this.order()?.status === OrderStatus.FINISHED && this.order()?.pickupOption ? HANDING_OVER : GENERAL,
  );
  /**
   * Undefined until the user picks one, which send() refuses.
   */
  protected readonly reason = signal<RejectReason | undefined>(undefined);
  private readonly note = signal('');
  /**
   * The rule reads the reason signal, so choosing another reason checks the note again. With OTHER
   * a note of blanks alone is trimmed to nothing and fails; with any other reason an empty note
   * passes.
   */
  protected readonly noteForm = form(this.note, (path) =>
    validate(path, ({ value }) =>
      this.reason() === RejectReason.OTHER && !value().trim() ? { kind: 'required', message: 'Campo obrigatório' } : undefined,
    ),
  );
  protected readonly formSubmit = signal(false);
  protected readonly showDetails = signal(false);

  protected dismiss(): void {
    void this.close();
  }

  protected async send(order: Order): Promise<void> {
    const reason = this.reason();
    const note = this.note();
    // Set ahead of the checks, so it is true after a refused attempt as well.
    this.formSubmit.set(true);
    if (!reason) {
      this.showToast('Selecione um motivo');
    } else if (this.noteForm().invalid()) {
      // Reached only with a reason chosen, so the sole fault left is an empty note for OTHER.
      this.showToast('Por favor, descreva o motivo para rejeitar o pedido');
    } else if (await this.attempt(() => this.orders.rejectOrder(new OrderRejection({ reason, note, orderId: order.id })))) {
      // After a failed call this is skipped: the dialog stays open with reason and note kept, and
      // the user can send again.
      await this.close({ success: true });
    }
  }
}
