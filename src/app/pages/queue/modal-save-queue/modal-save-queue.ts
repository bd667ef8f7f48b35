/*
 * Collects a party size, a priority mark, a note and a customer, and saves them as a queue entry.
 * The values are read once after filling and again when saving; the edits between the two are what
 * buildEntry works with. An entry with a uuid is read afresh and gets the edits on top, while
 * without one a new entry is made. On success the dialog closes with the entry and the answer,
 * from which the opener updates its lists.
 */
import { Component, computed, inject, input, OnInit, signal, viewChild } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import type { CommunicationStatus } from '../../../core/model/communication';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { FormChanges, sendOrFind } from '../../../core/saving';
import { TranslatePipe } from '../../../core/text/texts';
import { Customer, placeCustomer } from '../../../services/customer/customer';
import { contactNumber } from '../../../services/customer/customer-contact';
import { QueueEntry } from '../../../services/queue/queue-entry';
import type {} from '../../../services/queue/queue-topics';
import { QueueAnswer, QueueService } from '../../../services/queue/queue.service';
import { CustomerDraft } from '../../../shared/customer-section/customer-draft';
import { CustomerSection } from '../../../shared/customer-section/customer-section';
import { HelpButton } from '../../../shared/help-button/help-button';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { SheetField } from '../sheet-field/sheet-field';
import { NoteField } from '../../../shared/fields/note-field/note-field';
import { TextField } from '../../../shared/fields/text-field/text-field';

/** How many people the sheet offers; more are typed in. */
const QUOTAS = 8;

/** What the dialog can set. */
const describe = ({ quota, priority, observation, customer }: QueueEntry): string =>
  JSON.stringify([Number(quota), !!priority, observation?.trim() ?? '', customer?.name?.trim(), contactNumber(customer ?? {})]);

/**
 * Derived from what readValues returns, so a field added to the form reaches the edits and the
 * entry without a second list to maintain.
 */
type QueueValues = ReturnType<ModalSaveQueue['readValues']>;

/** Puts a customer into the waiting queue, or changes an entry. */
@Component({
  selector: 'page-modal-save-queue',
  templateUrl: './modal-save-queue.html',
  styleUrl: './modal-save-queue.css',
  imports: [
    CardSection,
    CustomerSection,
    HelpButton,
    IonButton,
    IonCheckbox,
    IonContent,
    PageFooter,
    PageHeader,
    PageSheet,
    SheetField,
    NoteField,
    TextField,
    TranslatePipe,
  ],
})
export class ModalSaveQueue extends BasePage<{ queue: QueueEntry; confirmationResponse?: QueueAnswer }> implements OnInit {
  static readonly dialog: DialogLook = { size: 'tall', dismissible: false };
  private readonly service = inject(QueueService);

  /** Without one a new entry is made. */
  readonly queue = input<QueueEntry>();
  /** The text messages that customers don't get, as the opener knows. */
  readonly communicationStatus = input<CommunicationStatus>();

  /**
   * Has to stand above the field that holds the first values, since that one reads this draft and
   * the form while the dialog is being constructed.
   */
  protected readonly customer = new CustomerDraft();
  private readonly customerSection = viewChild(CustomerSection);
  protected readonly showMoreQuotas = signal(false);
  /**
   * Turns true with the first try to save, also when isValid then refuses it.
   */
  protected readonly formSubmit = signal(false);

  /**
   * The quota is held as text, with '' for no choice yet; Number('') is 0, which isValid refuses.
   */
  protected readonly entryForm = form(signal({ quota: '', priority: false, observation: '' }), (path) =>
    required(path.quota, { message: 'Campo obrigatório' }),
  );

  private readonly storeId = this.userService.estabSelected()?.id as number;
  private readonly changes = new FormChanges<QueueValues>();
  /** As the form was filled. */
  private before = this.readValues();

  protected readonly people = computed(() => this.describePeople(Number(this.entryForm.quota().value())));
  /**
   * Index 0 offers one person and sets '1', index 7 offers eight and sets '8'; the last action
   * leaves the number to be typed.
   */
  protected readonly quotaActions = [
    ...Array.from({ length: QUOTAS }, (_, index) => ({
      text: this.describePeople(index + 1),
      run: () => this.entryForm.quota().value.set(`${index + 1}`),
    })),
    {
      text: `Mais de ${QUOTAS} pessoas (inserir manualmente)`,
      run: () => {
        // Drops a count picked before, so that saving is refused until a number has been typed.
        this.entryForm.quota().value.set('');
        this.showMoreQuotas.set(true);
      },
    },
  ];
  protected readonly quotaMask = { mask: '9999' };

  /**
   * The filling waits for this hook because the queue input has no value yet during construction.
   */
  ngOnInit(): void {
    const entry = this.queue();
    if (entry) {
      this.entryForm().value.set({
        quota: `${entry.quota ?? ''}`,
        priority: !!entry.priority,
        observation: entry.observation ?? '',
      });
      this.customer.selectCustomer(entry.customer);
    }
    // Read again after filling, otherwise the comparison at saving would start from the empty form
    // and not from the entry.
    this.before = this.readValues();
  }

  /**
   * Zero and NaN give an empty text, so nothing is shown before a choice; 1 takes the singular
   * word, 2 and more the plural.
   */
  private describePeople(count: number): string {
    return count ? `${count} ${this.texts.translate(count > 1 ? 'GENERAL.PEOPLE' : 'GENERAL.PERSON')}` : '';
  }

  /**
   * Stops at the first problem, so one toast appears at a time, and the customer comes before the
   * quota.
   */
  private isValid(): boolean {
    if (!this.customer.isComplete()) {
      this.showToast('Verifique os dados de contato do cliente');
      this.customerSection()?.show();
      return false;
    }
    if (!Number(this.entryForm.quota().value())) {
      this.showToast('Selecione a quantidade de pessoas que deseja para a reserva na fila');
      return false;
    }
    return true;
  }

  /**
   * Flattens the form and the customer into plain values that can be compared: the text '4'
   * becomes the number 4, and the contact becomes a single number.
   */
  private readValues() {
    const { quota, ...marks } = this.entryForm().value();
    const customer = this.customer.customer();
    return { quota: Number(quota), ...marks, name: customer.name, number: contactNumber(customer) };
  }

  /** What was edited, put into the entry as it is by now; nothing when its turn is over. */
  private async buildEntry({ name, number, ...changes }: Partial<QueueValues>): Promise<QueueEntry | undefined> {
    const typed = this.customer.customer();
    const uuid = this.queue()?.uuid;
    if (!uuid) {
      return new QueueEntry({ store: { id: this.storeId }, ...changes, ...placeCustomer(typed) });
    }
    const current = await this.service.findEntry(this.storeId, uuid);
    // Name and number come from the draft only when they were edited. An emptied name is '' and
    // not undefined, so it still overwrites. If no entry was found, current spreads to nothing
    // here and the check below ends the matter.
    const customer = new Customer({
      ...current?.customer,
      ...(name !== undefined && { name }),
      ...(number !== undefined && { countryPhoneCode: typed.countryPhoneCode, phone: typed.phone }),
    });
    return current?.isActive() ? new QueueEntry({ ...current, ...changes, ...placeCustomer(customer) }) : undefined;
  }

  protected async saveQueue(): Promise<void> {
    this.formSubmit.set(true);
    if (!this.isValid()) {
      return;
    }
    // The first values stay as they are after a failure, so another try is compared with the same
    // starting point.
    await this.attempt(() => this.changes.save(this.before, this.readValues(), (changes) => this.send(changes)));
  }

  /**
   * Ends in one of three ways: false when the entry is no longer active, an error after the lists
   * were told to reload, or true once the dialog has closed with its result.
   */
  private async send(changes: Partial<QueueValues>): Promise<boolean> {
    const entry = await this.buildEntry(changes);
    if (!entry) {
      this.bus.publish('queue:refreshList');
      void this.showOKAlert('', 'Este cliente não está mais na fila.');
      return false;
    }
    let answer: QueueAnswer | undefined;
    try {
      answer = await sendOrFind(
        () => this.service.saveQueue(entry),
        () => this.findSaved(entry),
      );
    } catch (error) {
      this.bus.publish('queue:refreshList');
      throw error;
    }
    this.showToast('Registro salvo com sucesso');
    // A changed entry is handed back as it was sent. A new one went out without a uuid, so the
    // entry made from the answer takes its place.
    await this.close({ queue: entry.uuid ? entry : new QueueEntry(answer), confirmationResponse: answer });
    return true;
  }

  /** When it was saved though its answer got lost: nobody stands in the queue twice. */
  private async findSaved(entry: QueueEntry): Promise<QueueEntry | undefined> {
    const active = await this.service.getQueue(this.storeId, 'STORE', true);
    // A known entry must also match by uuid, so that a similar party isn't taken for it; a new one
    // has no uuid and is matched by content alone. A quota of '4' equals 4 here, and a missing
    // note equals a blank one.
    return active.find((other) => (!entry.uuid || other.uuid === entry.uuid) && describe(other) === describe(entry));
  }

  protected dismiss(): void {
    void this.close();
  }
}
