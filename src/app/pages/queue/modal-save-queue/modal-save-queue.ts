import { Component, computed, inject, input, OnInit, signal, viewChild } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import type { CommunicationStatus } from '../../../core/model/communication';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { TranslatePipe } from '../../../core/text/texts';
import { placeCustomer } from '../../../services/customer/customer';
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

  protected readonly customer = new CustomerDraft();
  private readonly customerSection = viewChild(CustomerSection);
  protected readonly showMoreQuotas = signal(false);
  protected readonly formSubmit = signal(false);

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
  }

  private describePeople(count: number): string {
    return count ? `${count} ${this.texts.translate(count > 1 ? 'GENERAL.PEOPLE' : 'GENERAL.PERSON')}` : '';
  }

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

  private buildEntry(): QueueEntry {
    const { quota, priority, observation } = this.entryForm().value();
    return new QueueEntry({
      ...this.queue(),
      store: { id: this.userService.estabSelected()?.id },
      quota: Number(quota),
      priority,
      observation,
      ...placeCustomer(this.customer.customer()),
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
