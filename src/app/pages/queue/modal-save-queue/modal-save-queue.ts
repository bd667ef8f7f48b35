import { Component, computed, inject, input, OnInit, signal, viewChild } from '@angular/core';
import { form, maxLength, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, checkmarkDone, pencil } from 'ionicons/icons';
import { BasePage } from '../../../core/base-page';
import type { CommunicationStatus } from '../../../core/model/communication';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { TranslatePipe } from '../../../core/text/texts';
import { Customer } from '../../../services/customer/customer';
import { QueueEntry } from '../../../services/queue/queue-entry';
import type {} from '../../../services/queue/queue-topics';
import { QueueAnswer, QueueService } from '../../../services/queue/queue.service';
import { CustomerAutocomplete } from '../../../shared/customer-autocomplete/customer-autocomplete';
import { HelpButton } from '../../../shared/help-button/help-button';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { PhoneField } from '../../../shared/phone-field/phone-field';
import { SheetField } from '../../../shared/sheet-field/sheet-field';
import { NoteField } from '../../../shared/note-field/note-field';
import { TextField } from '../../../shared/text-field/text-field';

/** How many people the sheet offers; more are typed in. */
const QUOTAS = 8;

/** Puts a customer into the waiting queue, or changes an entry. */
@Component({
  selector: 'page-modal-save-queue',
  templateUrl: './modal-save-queue.html',
  styleUrl: './modal-save-queue.css',
  imports: [
    CardSection,
    CustomerAutocomplete,
    HelpButton,
    HintBox,
    IonButton,
    IonCheckbox,
    IonContent,
    IonIcon,
    PageFooter,
    PageHeader,
    PageSheet,
    PhoneField,
    SheetField,
    NoteField,
    TextField,
    TranslatePipe,
  ],
})
export class ModalSaveQueue extends BasePage<{ queue: QueueEntry; confirmationResponse?: QueueAnswer }> implements OnInit {
  static readonly dialog: DialogLook = { size: 'tall', dismissible: false };
  private readonly service = inject(QueueService);
  private readonly search = viewChild(CustomerAutocomplete);

  /** Without one a new entry is made. */
  readonly queue = input<QueueEntry>();
  /** The text messages that customers don't get, as the opener knows. */
  readonly communicationStatus = input<CommunicationStatus>();

  protected readonly customerInfo = signal<Customer | undefined>(undefined);
  protected readonly showCustomerForm = signal(false);
  protected readonly showMoreQuotas = signal(false);
  protected readonly formSubmit = signal(false);

  protected readonly contactForm = form(signal({ name: '', countryPhoneCode: '55', phone: '' }), (path) => {
    required(path.name, { message: 'Campo obrigatório' });
    maxLength(path.name, 100);
    required(path.phone, { message: 'Insira um número de celular para contato' });
  });
  protected readonly entryForm = form(signal({ quota: '', priority: false, observation: '' }), (path) => required(path.quota));

  protected readonly people = computed(() => this.describePeople(Number(this.entryForm.quota().value())));
  protected readonly quotaActions = [
    ...Array.from({ length: QUOTAS }, (_, index) => ({
      text: this.describePeople(index + 1),
      run: () => this.entryForm.quota().value.set(`${index + 1}`),
    })),
    {
      text: `Mais de ${QUOTAS} pessoas (inserir manualmente)`,
      run: () => {
        this.entryForm.quota().value.set('');
        this.showMoreQuotas.set(true);
      },
    },
  ];
  protected readonly quotaMask = { mask: '9999' };

  constructor() {
    super();
    addIcons({ add, checkmarkDone, pencil });
  }

  ngOnInit(): void {
    const entry = this.queue();
    if (entry) {
      this.entryForm().value.set({
        quota: `${entry.quota ?? ''}`,
        priority: !!entry.priority,
        observation: entry.observation ?? '',
      });
      this.setCustomer(entry.customer);
    }
  }

  private describePeople(count: number): string {
    return count ? `${count} ${this.texts.translate(count > 1 ? 'GENERAL.PEOPLE' : 'GENERAL.PERSON')}` : '';
  }

  /** Whoever it is, the form shows his name and number from then on. */
  private setCustomer(customer: Customer | undefined): void {
    this.customerInfo.set(customer);
    const { name = '', countryPhoneCode = '55', phone = '' } = customer ?? {};
    this.contactForm().value.set({ name, countryPhoneCode, phone });
  }

  protected addCustomer(): void {
    this.setCustomer(new Customer());
    this.showCustomerForm.set(true);
  }

  protected selectCustomer(customer: Customer): void {
    this.setCustomer(customer);
    this.showCustomerForm.set(false);
  }

  protected hideCustomerList(): void {
    const search = this.search();
    if (search?.showList() && !search.isInputFocus()) {
      search.hideList();
    }
  }

  private isValid(): boolean {
    const known = !!this.customerInfo()?.id && !this.showCustomerForm();
    if (!known && (!this.showCustomerForm() || this.contactForm().invalid())) {
      this.showToast('Verifique os dados de contato do cliente');
      return false;
    }
    if (!Number(this.entryForm.quota().value())) {
      this.showToast('Selecione a quantidade de pessoas que deseja para a reserva na fila');
      return false;
    }
    return true;
  }

  private buildEntry(): QueueEntry {
    const { quota, priority, observation } = this.entryForm().value();
    const typed = this.showCustomerForm() ? this.contactForm().value() : undefined;
    const customer = new Customer({ ...this.customerInfo(), ...typed });
    const isUser = !!customer.id && customer.type === 'USER';
    return new QueueEntry({
      ...this.queue(),
      store: { id: this.userService.estabSelected()?.id },
      quota: Number(quota),
      priority,
      observation,
      user: isUser ? customer : undefined,
      customerInfo: isUser ? undefined : customer,
    });
  }

  protected async saveQueue(): Promise<void> {
    this.formSubmit.set(true);
    if (!this.isValid()) {
      return;
    }
    const entry = this.buildEntry();
    await this.attempt(async () => {
      let answer: QueueAnswer | undefined;
      try {
        answer = await this.service.saveQueue(entry);
      } catch (error) {
        // the answer may have been lost after the entry was saved
        this.bus.publish('queue:refreshList');
        throw error;
      }
      this.showToast('Registro salvo com sucesso');
      await this.close({ queue: entry.uuid ? entry : new QueueEntry(answer), confirmationResponse: answer });
    });
  }

  protected dismiss(): void {
    void this.close();
  }
}
