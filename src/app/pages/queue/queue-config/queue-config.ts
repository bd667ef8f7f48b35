/*
 * Edits the store's queue settings and can restart its queue numbers. Each time the page is
 * entered the settings are read and turned into form values by readRules. Saving compares the form
 * with the settings last read, then puts only the edits onto settings read once more. The restart
 * goes through the parameter service and leaves the form alone.
 */
import { Component, inject, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { latest } from '../../../core/latest';
import { Status } from '../../../core/model/status';
import { FormChanges } from '../../../core/saving';
import { TranslatePipe } from '../../../core/text/texts';
import { QueueSettings } from '../../../services/queue/queue-settings';
import { QueueService } from '../../../services/queue/queue.service';
import { CounterField } from '../../../shared/fields/counter-field/counter-field';
import { EmptyState } from '../../../shared/empty-state/empty-state';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { ON_OFF, RadioField } from '../../../shared/fields/radio-field/radio-field';
import { SliderField } from '../../../shared/fields/slider-field/slider-field';
import { NoteField } from '../../../shared/fields/note-field/note-field';
import { ParamService } from '../../../services/param/param.service';

/**
 * Without an argument, or with undefined, the defaults of new settings are used. This fills the
 * form before the first read and gives save something to compare with. The status becomes a plain
 * yes or no, which send turns back.
 */
const readRules = (settings = new QueueSettings()) => ({
  selfService: settings.status.code === Status.ACTIVE.code,
  quotaLimitSelfService: settings.quotaLimitSelfService,
  toleranceTime: settings.toleranceTime,
  allowPriorityByCustomer: !!settings.allowPriorityByCustomer,
  description: settings.description ?? '',
  enableCustomerNotes: settings.enableCustomerNotes,
});

type QueueRules = ReturnType<typeof readRules>;

/** How the waiting queue works for customers who join it by themselves. */
@Component({
  selector: 'queue-config-page',
  templateUrl: './queue-config.html',
  styles: `
    p {
      margin: 0;
    }
    ion-checkbox::part(label) {
      white-space: normal;
    }
  `,
  imports: [
    CardSection,
    CounterField,
    EmptyState,
    HintBox,
    IonButton,
    IonCheckbox,
    IonContent,
    PageFooter,
    PageHeader,
    PageSheet,
    RadioField,
    SliderField,
    NoteField,
    TranslatePipe,
  ],
})
export class QueueConfig extends BasePage {
  private readonly queue = inject(QueueService);
  private readonly params = inject(ParamService);
  private readonly storeId = this.userService.estabSelected()?.id as number;

  protected readonly read = latest(
    () => this.readSettings(),
    (error) => this.treatError(error, 'QueueConfig'),
  );
  protected readonly config = form(signal(readRules()));
  private readonly changes = new FormChanges<QueueRules>();
  protected readonly onOff = ON_OFF;

  /**
   * Runs on every entry to the page, not just the first, so coming back shows the settings as they
   * are by then.
   */
  ionViewWillEnter(): void {
    void this.getConfig();
  }

  protected async getConfig(): Promise<void> {
    const settings = await this.busy.read(() => this.read.load(), this.destroyRef);
    // Without settings from the read the form keeps what it holds.
    if (settings) {
      this.config().value.set(readRules(settings));
    }
  }

  private async readSettings(): Promise<QueueSettings> {
    // A store without settings gets fresh ones that already carry its type and id, so a later save
    // knows whose they are.
    return new QueueSettings((await this.queue.getQueueConfig(this.storeId)) ?? { entityType: 'STORE', entityId: this.storeId });
  }

  protected async save(): Promise<void> {
    const save = () => this.changes.save(readRules(this.read.value()), this.config().value(), (changes) => this.send(changes));
    // The toast and the way back to the queue follow only a successful attempt; otherwise the page
    // stays with the edits in the form.
    if (await this.attempt(save)) {
      this.showToast('Configurações salvas com sucesso!');
      await this.moveOn(() => this.navigator.leave('Queue'));
    }
  }

  /** The rest stays as it is by now: a colleague may have changed it, or a try without an answer made the settings. */
  private async send({ selfService, ...changes }: Partial<QueueRules>): Promise<void> {
    const settings = new QueueSettings({ ...(await this.readSettings()), ...changes });
    // Compared with undefined because false is an edit too: switching self-service off sends false
    // and must lead to INACTIVE, while an untouched switch leaves the status as read.
    if (selfService !== undefined) {
      settings.status = selfService ? Status.ACTIVE : Status.INACTIVE;
    }
    await this.queue.saveConfig(settings);
  }

  protected async resetPassword(): Promise<void> {
    const restart = { referenceId: this.storeId, type: 'STORE', key: 'RESET_QUEUE_NUMBER', value: 'true' } as const;
    if (await this.attempt(() => this.params.updateParams([restart]))) {
      // The restart is done by now, so a failing reload of the user is swallowed, and the toast
      // doesn't wait for it.
      this.userService.loadUser(true).catch(() => undefined);
      this.showToast('Senha reiniciada com sucesso');
    }
  }
}
