import { Component, inject, input, model, OnInit, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, pencil, trashOutline } from 'ionicons/icons';
import { Attempts } from '../../../core/attempts';
import { EventBus } from '../../../core/event-bus';
import { Navigator } from '../../../core/navigation/navigator';
import { Notices } from '../../../core/notices/notices';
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
  readonly cards = model<readonly CreditCard[]>();
  /** Tells other lists of the store's cards, after one was added. */
  readonly eventCardAdded = input<'wallet:addedCard' | 'credit-cards:loadCards'>('credit-cards:loadCards');
  readonly isLoadingCards = signal(false);
  protected readonly hasFailed = signal(false);
  private newest = 0;

  constructor() {
    addIcons({ add, pencil, trashOutline });
  }

  ngOnInit(): void {
    if (!this.cards()) {
      void this.loadCards();
    }
  }

  async loadCards(): Promise<void> {
    // the page around it asks for the missing data
    if (this.users.estabSelected()?.isDataIncomplete()) {
      return;
    }
    const load = ++this.newest;
    this.isLoadingCards.set(true);
    this.hasFailed.set(false);
    try {
      const { id, isNew } = await this.payments.findCustomer();
      const cards = id && !isNew ? await this.payments.loadCards(id) : [];
      if (load === this.newest) {
        this.hasFailed.set(!id);
        this.cards.set(id ? cards : this.cards());
      }
    } catch (error) {
      if (load === this.newest) {
        this.hasFailed.set(true);
        this.attempts.treatError(error, 'CreditCards');
      }
    } finally {
      if (load === this.newest) {
        this.isLoadingCards.set(false);
      }
    }
  }

  protected async addCard(selectedCard?: CreditCard): Promise<void> {
    const answer = await this.navigator.openModal('ModalCard', { cards: this.cards(), selectedCard });
    if (answer?.saved) {
      await this.loadCards();
      this.bus.publish(this.eventCardAdded(), this.hasFailed() ? undefined : this.cards());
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

  private async deleteCard({ id }: CreditCard): Promise<void> {
    const customer = this.users.estabSelected()?.paymentCustomerId;
    if (customer && id) {
      await this.payments.deleteCreditCard(customer, id);
      this.notices.showToast('Cartão excluído com sucesso!');
      void this.loadCards();
    }
  }
}
