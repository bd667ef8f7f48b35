/*
 * Keeps the list of a store's saved cards and lets a card be added, replaced or deleted. The list
 * starts from the cards handed in or, without them, from a read that first finds the customer and
 * then its cards. After a card is saved in the dialog or deleted here, the list is read again, and
 * the result is also published for whoever listens, if a topic was given.
 */
import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, pencil, trashOutline } from 'ionicons/icons';
import { Attempts } from '../../../core/attempts';
import { EventBus } from '../../../core/event-bus';
import { latest } from '../../../core/latest';
import { Navigator } from '../../../core/navigation/navigator';
import { Notices } from '../../../core/notices/notices';
import { removeOnce } from '../../../core/saving';
import { UserService } from '../../../core/session/user.service';
import { html } from '../../../core/text/markup';
import { CreditCard } from '../../../services/wallet/credit-card';
import { PaymentService } from '../../../services/wallet/payment.service';
import type {} from '../../../services/wallet/wallet-topics';
import { RetryHint } from '../../../shared/hint-box/retry-hint';
import { RunningBar } from '../../../shared/running-bar/running-bar';
import { Tooltip } from '../../../shared/tooltip/tooltip';
import { CardBrand } from './card-brand';

/**
 * The cards that the selected store keeps for its recharges. One is enough: a new one takes its place.
 * @example <credit-cards eventCardAdded="wallet:addedCard" [cards]="cards()" />
 */
@Component({
  selector: 'credit-cards',
  templateUrl: './credit-cards.html',
  styleUrl: './credit-cards.css',
  imports: [CardBrand, IonButton, IonIcon, RetryHint, RunningBar, Tooltip],
})
export class CreditCards implements OnInit {
  private readonly payments = inject(PaymentService);
  private readonly users = inject(UserService);
  private readonly attempts = inject(Attempts);
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly bus = inject(EventBus);

  /** Read from the gateway unless given. */
  readonly cards = input<readonly CreditCard[]>();
  /** Tells the list behind a dialog what became of the cards there. */
  readonly eventCardAdded = input<'wallet:addedCard'>();
  /**
   * Shared by every path here: the first fill sets or loads it, the dialog gets its value, and a
   * change loads it again. A failed read is reported under this component's name.
   */
  readonly list = latest(
    () => this.readCards(),
    (error) => this.attempts.treatError(error, 'CreditCards'),
  );

  constructor() {
    addIcons({ add, pencil, trashOutline });
  }

  /**
   * Inputs have no values yet in the constructor, so the choice between given and read cards has
   * to wait until here.
   */
  ngOnInit(): void {
    const cards = this.cards();
    // An empty array counts as given and is shown as it is; undefined alone leads to a read.
    if (cards) {
      // With no store selected the expression is true as well, so the read is still tried.
      this.list.set(cards);
    } else if (!this.users.estabSelected()?.isDataIncomplete()) {
      // the page around it asks for the missing data
      void this.list.load();
    }
  }

  /**
   * Works in two steps, as the cards can be asked for only by the customer's id. A missing id is
   * thrown, so that it counts as a failed read and not as an empty list.
   */
  private async readCards(): Promise<readonly CreditCard[]> {
    const { id, isNew } = await this.payments.findCustomer();
    if (!id) {
      throw new Error('The gateway made no customer record.');
    }
    // A customer made just now has no cards yet, which saves the second request.
    return isNew ? [] : this.payments.loadCards(id);
  }

  /** Without the cards when they could not be read, or when the dialog is gone by now: the other list reads them itself. */
  private async readAndTell(): Promise<void> {
    const cards = await this.list.load();
    const topic = this.eventCardAdded();
    if (topic) {
      this.bus.publish(topic, cards);
    }
  }

  protected async addCard(selectedCard?: CreditCard): Promise<void> {
    // The dialog gets the whole list, because it deletes those cards once the new one is stored.
    // With a selected card it also starts with that card's holder and expiry.
    const answer = await this.navigator.openModal('ModalCard', { cards: this.list.value(), selectedCard });
    if (answer?.saved) {
      await this.readAndTell();
    }
  }

  protected async showAlertDeleteCard(card: CreditCard): Promise<void> {
    await this.attempts.confirm({
      title: 'Excluir cartão',
      message: html`Tem certeza que deseja excluir o cartão ${card.brand} ${card.displayNumber}?`,
      accept: 'GENERAL.DELETE',
      danger: true,
      action: () => this.deleteCard(card),
    });
  }

  /**
   * Needs both the store's customer id and the card's own id; when either is missing it ends with
   * no request and no message.
   */
  private async deleteCard({ id }: CreditCard): Promise<void> {
    const customer = this.users.estabSelected()?.paymentCustomerId;
    if (customer && id) {
      await removeOnce(
        id,
        (id) => this.payments.deleteCreditCard(customer, id),
        () => this.payments.loadCards(customer),
      );
      this.notices.showToast('Cartão excluído com sucesso!');
      // Comes after the removal has succeeded, so the new read no longer counts on the old list.
      // It isn't awaited: the deletion is finished for the caller while the list is still loading.
      void this.readAndTell();
    }
  }
}
