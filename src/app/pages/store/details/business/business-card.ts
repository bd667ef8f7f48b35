/*
 * Lets the user choose the store's business model and WhatsApp number, and saves the two together.
 * The fields edit a draft built from the store input and are open from the start, with no separate
 * view mode. On saving, the draft gets a freshly read record to work on, the order service writes
 * it, and the session's user is loaded again. Only then does the card tell its parent through
 * saved.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { logoWhatsapp } from 'ionicons/icons';
import { Attempts } from '../../../../core/attempts';
import { Notices } from '../../../../core/notices/notices';
import type { Establishment } from '../../../../core/session/establishment';
import { UserService } from '../../../../core/session/user.service';
import { TranslatePipe } from '../../../../core/text/texts';
import type { BusinessType } from '../../../../services/order/business-type';
import { OrderService } from '../../../../services/order/order.service';
import { StoreService } from '../../../../services/store/store.service';
import { BusinessTypeField } from '../../../../shared/fields/business-type-field/business-type-field';
import { HintBox } from '../../../../shared/hint-box/hint-box';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import { PhoneField } from '../../../../shared/fields/phone-field/phone-field';
import { RecordDraft } from '../../../../shared/record-draft';
import { maskPhone } from '../../../../shared/company-form/company-draft';

/** How the store mainly works, and the number by which its customers reach it. */
@Component({
  selector: 'business-card',
  template: `
    <card-section heading="Meu negócio">
      <p>Como é o funcionamento do seu estabelecimento?</p>
      @if (form.businessType().value() === 'ORDER_TABLE') {
        <hint-box text="ESTABLISHMENT_GENERAL.CREATE_AND_PRINT_QRCODE_TO_CUSTOMER_DO_ORDER" />
      }
      <business-type-field label="Principal Modelo de Negócio *" [field]="form.businessType" />
      <h3><ion-icon name="logo-whatsapp" aria-hidden="true" /> WhatsApp da loja</h3>
      <p>
        Informe um número de WhatsApp para que seus clientes possam entrar em contato em caso de dúvidas sobre pedidos, reservas
        ou informações adicionais.
      </p>
      <phone-field label="Número WhatsApp" [country]="form.ddiWhatsappPhone" [field]="form.whatsappPhone" />
      <footer>
        <ion-button type="button" (click)="updateBusinessModel()">{{ 'GENERAL.SAVE' | translate }}</ion-button>
      </footer>
    </card-section>
  `,
  styleUrls: ['../company/company-card.css', './business-card.css'],
  imports: [BusinessTypeField, CardSection, HintBox, IonButton, IonIcon, PhoneField, TranslatePipe],
})
export class BusinessCard {
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly users = inject(UserService);
  private readonly orders = inject(OrderService);
  private readonly stores = inject(StoreService);
  readonly store = input.required<Establishment>();
  /** Asks to read the store again: a colleague's changes show, too. */
  readonly saved = output();

  /**
   * Fills the gaps of the stored record for the form: a store without a country code starts with
   * '55', and one without a business model with null, which updateBusinessModel refuses to save.
   */
  private readonly stored = computed(() => {
    const { businessType, ddiWhatsappPhone, whatsappPhone } = this.store();
    return {
      businessType: (businessType ?? null) as BusinessType | null,
      ddiWhatsappPhone: ddiWhatsappPhone ?? '55',
      whatsappPhone: maskPhone(ddiWhatsappPhone, whatsappPhone),
    };
  });
  private readonly draft = new RecordDraft(this.stored);
  /**
   * Built without rules, so the one requirement, a chosen business model, is checked by hand in
   * updateBusinessModel.
   */
  protected readonly form = form(this.draft.edited);

  constructor() {
    // Ionicons registers the camel case key in kebab case, which is the name logo-whatsapp in the
    // template.
    addIcons({ logoWhatsapp });
  }

  protected async updateBusinessModel(): Promise<void> {
    // Stops before anything is read or written. The alert is awaited, but nothing follows it: the
    // user has to press save again after choosing.
    if (!this.form.businessType().value()) {
      const message = 'Selecione qual o seu principal modelo de negócio atualmente.';
      await this.notices.showOKAlert('Modelo de Negócio', message);
      return;
    }
    // Reading, writing and loading the user again form one attempt, so an error in one of them is
    // handled in a single place and the success message waits for all three.
    const save = async () => {
      // the kinds of orders travel with it, which the order settings edit
      await this.draft.save(
        () => this.stores.getData(this.store().id as number),
        (store) => this.orders.updateOrdersConfig(store),
      );
      // Awaited, so the session's user is up to date before the parent hears of the change.
      await this.users.loadUser(true);
    };
    // Neither the event nor the toast comes after a failed attempt, and the form stays as the user
    // left it.
    if (await this.attempts.run(save, 'StoreDetails')) {
      this.saved.emit();
      this.notices.showToast('Dados atualizados com sucesso!');
    }
  }
}
