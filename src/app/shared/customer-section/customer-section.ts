import { booleanAttribute, Component, computed, ElementRef, inject, Injector, input, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, checkmarkDone, pencil } from 'ionicons/icons';
import type { CommunicationStatus } from '../../core/model/communication';
import { CPF_MASK, maskWith } from '../../core/text/masks';
import type { Customer } from '../../services/customer/customer';
import { CustomerAutocomplete } from '../customer-autocomplete/customer-autocomplete';
import { focusField } from '../focus-field';
import { HintBox } from '../hint-box/hint-box';
import { CardSection } from '../page-sheet/card-section';
import { FaultText } from '../fields/fault-text';
import { PhoneField } from '../fields/phone-field/phone-field';
import { scrollToElement } from '../scroll-to-element';
import { TextField } from '../fields/text-field/text-field';
import { CustomerDraft } from './customer-draft';

/**
 * The card in which the staff say for whom something is: a search, what is known of the customer, or the fields of a
 * new one. What lies in it follows below; what is marked `note` stands below the fields.
 * @example
 * <customer-section [draft]="customer" [canChoose]="!queue()" [submitted]="formSubmit()">
 *   <p note>Enviaremos uma notificação.</p>
 * </customer-section>
 */
@Component({
  selector: 'customer-section',
  templateUrl: './customer-section.html',
  styleUrl: './customer-section.css',
  imports: [CardSection, CustomerAutocomplete, FaultText, HintBox, IonButton, IonIcon, PhoneField, TextField],
  host: { '(document:click)': 'hideCustomerList()' },
})
export class CustomerSection {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly injector = inject(Injector);
  private readonly search = viewChild(CustomerAutocomplete);

  readonly draft = input.required<CustomerDraft>();
  /** Whether it may be for somebody else. */
  readonly canChoose = input.required<boolean>();
  /** From the first attempt to save on, errors show. */
  readonly submitted = input(false);
  /** Asks for the tax number and the e-mail too. */
  readonly withDocuments = input(false, { transform: booleanAttribute });
  readonly emailHint = input<string>();
  /** The text messages that customers don't get. */
  readonly communicationStatus = input<CommunicationStatus>();

  protected readonly cpfMask = { mask: CPF_MASK };
  protected readonly cpfLabel = computed(() => (this.draft().contactForm.cpf().required() ? 'CPF *' : 'CPF (opcional)'));
  protected readonly knownCpf = computed(() => maskWith(this.cpfMask, this.draft().known()?.cpf));
  protected readonly isUser = computed(() => this.draft().known()?.type === 'USER');
  /** Users of the app may get the tax number that they lack. */
  protected readonly editedFor = signal<Customer | undefined>(undefined);
  protected readonly editsCpf = computed(() => !!this.editedFor() && this.editedFor() === this.draft().known());

  constructor() {
    addIcons({ add, checkmarkDone, pencil });
  }

  /** At the top of the page, with room for what is found or typed. */
  show(): void {
    void scrollToElement(this.host.nativeElement, 500);
  }

  /** The fields of the new one may lie below the screen's end. */
  protected addCustomer(): void {
    this.draft().addCustomer();
    this.show();
    focusField(this.injector, () => this.host.nativeElement.querySelector('text-field'));
  }

  protected hideCustomerList(): void {
    const search = this.search();
    if (search?.showList() && !search.isInputFocus()) {
      search.hideList();
    }
  }
}
