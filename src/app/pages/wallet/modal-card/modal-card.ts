import { Component, computed, inject, input, linkedSignal, OnInit, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { CardRefusal, CardTokenizer, Tokenizer } from '../../../core/platform/card-tokenizer';
import { FirstSave, mayHaveActed } from '../../../core/saving';
import { TranslatePipe } from '../../../core/text/texts';
import { CreditCard } from '../../../services/wallet/credit-card';
import { PaymentService } from '../../../services/wallet/payment.service';
import { tellFaults } from '../../../shared/fields/fault-text';
import { HelpButton } from '../../../shared/help-button/help-button';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { FieldGrid } from '../../../shared/page-sheet/field-grid';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { TextField } from '../../../shared/fields/text-field/text-field';
import { BRANDS, CardBrand } from '../credit-cards/card-brand';
import { cardRules, toDigits, toForm, toTypedCard } from './card-form';

/**
 * Takes a card that the store's recharges are charged to. What is typed goes to the payment gateway's tokenizer alone;
 * the platform gets a token. The store keeps one card: the others go once the new one is stored.
 */
@Component({
  selector: 'page-modal-card',
  templateUrl: './modal-card.html',
  styleUrl: './modal-card.css',
  imports: [CardBrand, FieldGrid, HelpButton, IonButton, IonContent, PageFooter, PageHeader, PageSheet, TextField, TranslatePipe],
})
export class ModalCard extends BasePage<{ saved: true }> implements OnInit {
  static readonly dialog: DialogLook = { dismissible: false };
  private readonly tellFaults = tellFaults();
  private readonly payments = inject(PaymentService);
  private readonly cardTokenizer = inject(CardTokenizer);

  /** The store's cards. */
  readonly cards = input<readonly CreditCard[]>();
  /** The one that is replaced. */
  readonly selectedCard = input<CreditCard>();

  private readonly tokenizer = signal<Tokenizer | undefined>(undefined);
  private readonly card = signal(toForm());
  private readonly typedCard = computed(() => `${this.card().cardNumber} ${this.card().expirationDate}`);
  /** Another card is another save: one that is stored can't be changed. Of a number the platform tells the end. */
  private readonly firstSave = linkedSignal({
    source: this.typedCard,
    computation: () =>
      new FirstSave<CreditCard>(({ displayNumber, month, year }) => [displayNumber.slice(-4), Number(month), Number(year)]),
  });
  protected readonly form = form(this.card, cardRules(this.tokenizer));
  protected readonly formSubmit = signal(false);
  protected readonly flagCard = computed(() => this.tokenizer()?.findBrand(toDigits(this.card().cardNumber)));
  protected readonly creditCardMask = computed(() => ({
    mask: ['amex', 'diners'].includes(this.flagCard() ?? '') ? '9999 999999 999999' : '9999 9999 9999 9999',
  }));
  protected readonly brands = BRANDS;
  protected readonly toCapitals = (typed: string): string => typed.toUpperCase();

  ngOnInit(): void {
    this.card.set(toForm(this.selectedCard()));
    this.loadTokenizer().catch(() => undefined);
  }

  private async loadTokenizer(): Promise<Tokenizer> {
    const tokenizer = await this.cardTokenizer.load();
    this.tokenizer.set(tokenizer);
    return tokenizer;
  }

  protected async save(): Promise<void> {
    this.formSubmit.set(true);
    if (this.busy.active()) {
      return;
    }
    await this.busy.run(async () => {
      const token = await this.createToken();
      if (token && (await this.store(token))) {
        this.showToast('Cartão salvo com sucesso');
        await this.close({ saved: true });
      }
    });
  }

  private async createToken(): Promise<string | undefined> {
    try {
      // loaded anew when it couldn't be before: only then the form is checked in full
      const tokenizer = await this.loadTokenizer();
      if (this.form().valid()) {
        return await tokenizer.createToken(toTypedCard(this.card()));
      }
      this.tellFaults();
    } catch (error) {
      if (error instanceof CardRefusal) {
        void this.showOKAlert('Confira os campos:', this.payments.getCardValidationMessageError(error.errors));
      } else {
        this.showToast('Falha ao salvar o cartão');
      }
    }
    return undefined;
  }

  private async store(token: string): Promise<boolean> {
    const customer = this.userService.estabSelected()?.paymentCustomerId ?? '';
    try {
      await this.createOnce(customer, () => this.payments.createCreditCard(customer, token));
    } catch (error) {
      this.treatError(error, 'ModalCard');
      this.showToast('Erro ao salvar o cartão');
      return false;
    }
    await this.deleteCards(customer);
    return true;
  }

  private async createOnce(customer: string, create: () => Promise<unknown>): Promise<void> {
    const { number, month, year } = toTypedCard(this.card());
    const card = new CreditCard({ data: { display_number: number, month, year: `20${year}` } });
    const save = (send: () => Promise<unknown>) =>
      this.firstSave().create(
        card,
        () => this.payments.loadCards(customer),
        async (id) => id ?? send(),
      );
    try {
      await save(create);
    } catch (error) {
      if (!mayHaveActed(error)) {
        throw error;
      }
      // the answer was lost, maybe not the card
      await save(() => Promise.reject(error as Error));
    }
  }

  /** Those that the new one replaces. One that stays after a failure can be deleted in the list. */
  private async deleteCards(customer: string): Promise<void> {
    try {
      for (const { id } of this.cards() ?? []) {
        await this.payments.deleteCreditCard(customer, id ?? '');
      }
    } catch {
      // the new card is stored and is the one that is charged
    }
  }

  protected dismiss(): void {
    void this.close();
  }
}
