/*
 * Shows and stores which notification channels a store uses. Entering the page loads the flags
 * into `channels`, where the checkboxes edit them, while `read` keeps the state last known from
 * the server. Saving compares the two, reads the flags once more and puts the changes made here on
 * top, so that concurrent edits survive. At least one channel has to be on, both as edited and
 * after that merge.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { logoWhatsapp } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { latest } from '../../core/latest';
import { FormChanges } from '../../core/saving';
import { MarkupPipe, TranslatePipe } from '../../core/text/texts';
import { ParamService } from '../../services/param/param.service';
import { RetryHint } from '../../shared/hint-box/retry-hint';
import { PageFooter } from '../../shared/page-footer/page-footer';
import { PageHeader } from '../../shared/page-header/page-header';
import { CardSection } from '../../shared/page-sheet/card-section';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { describeManualMessages } from './manual-messages';

/**
 * The single list of keys: the type, the reading, the check and the writing all derive from it.
 */
const CHANNELS = ['WHATSAPP_NOTIFICATION_AUTO', 'SMS_NOTIFICATION', 'WHATSAPP_NOTIFICATION_MANUAL'] as const;
type Channels = Record<(typeof CHANNELS)[number], boolean>;

/** By which ways the store's customers hear of their reservations and their turn in the queue. */
@Component({
  selector: 'notification-config-page',
  templateUrl: './notification-config.html',
  styleUrl: './notification-config.css',
  imports: [
    CardSection,
    IonButton,
    IonCheckbox,
    IonContent,
    MarkupPipe,
    PageFooter,
    PageHeader,
    PageSheet,
    RetryHint,
    TranslatePipe,
  ],
})
export class NotificationConfig extends BasePage {
  private readonly params = inject(ParamService);
  /**
   * Taken once when the page is created, so loading and saving concern the same store.
   */
  private readonly storeId = this.userService.estabSelected()?.id as number;
  protected readonly keys = CHANNELS;
  /** Which channels are on, as they are edited. */
  protected readonly channels = latest(
    () => this.params.getFlags(this.storeId, CHANNELS),
    (error) => this.treatError(error, 'NotificationConfig'),
  );
  private read?: Channels;
  private readonly changes = new FormChanges<Channels>();

  constructor() {
    super();
    addIcons({ logoWhatsapp });
  }

  ionViewWillEnter(): void {
    void this.loadConfig();
  }

  protected async loadConfig(): Promise<void> {
    // A read that yields nothing keeps the earlier base instead of clearing it.
    this.read = (await this.busy.read(() => this.channels.load(), this.destroyRef)) ?? this.read;
  }

  protected choose(key: keyof Channels, isOn: boolean): void {
    // Needs the flags to be loaded: otherwise the new object would hold just this one key.
    this.channels.set({ ...(this.channels.value() as Channels), [key]: isOn });
  }

  private isValid(channels: Channels): boolean {
    const isAnyOn = CHANNELS.some((key) => channels[key]);
    if (!isAnyOn) {
      void this.showOKAlert('', 'Selecione ao menos uma opção');
    }
    return isAnyOn;
  }

  protected async save(): Promise<void> {
    const { read } = this;
    const edited = this.channels.value();
    // Until a load has succeeded there is no base to compare with, so nothing is saved.
    if (!read || !edited || !this.isValid(edited)) {
      return;
    }
    if (await this.attempt(() => this.changes.save(read, edited, (changes) => this.store(changes)), 'NotificationConfig')) {
      this.showToast('Configurações atualizadas com sucesso!');
    }
  }

  /** Channels that weren't changed here stay as a colleague has set them meanwhile. Yields false when that leaves none on. */
  private async store(changes: Partial<Channels>): Promise<boolean> {
    // Becomes the new base even if the save stops below, so a later try is compared with what the
    // server has now.
    this.read = await this.params.getFlags(this.storeId, CHANNELS);
    const channels = { ...this.read, ...changes };
    // Shown before the check, so the user sees the merged state that a refusal is about.
    this.channels.set(channels);
    // Say WhatsApp and SMS were on, WhatsApp is turned off here and SMS by a colleague. The edit
    // alone was valid with SMS on, but the merge leaves none, so nothing is written.
    if (!this.isValid(channels)) {
      return false;
    }
    // Writes every channel, changed or not, each as the text "true" or "false".
    await this.params.updateParams(
      CHANNELS.map((key) => ({ referenceId: this.storeId, type: 'STORE', key, value: String(channels[key]) })),
    );
    // Moved forward only after the write has succeeded; a failed one leaves the flags as just
    // read.
    this.read = channels;
    // the store's record tells its channels to the other pages
    await this.userService.loadUser(true);
    return true;
  }

  protected showWhatsAppManualInfo(): void {
    // The instructions follow the device: a desktop browser gets the steps for WhatsApp Web,
    // anything else those for the phone app.
    const model = {
      icon: { name: 'logo-whatsapp', color: 'green' },
      title: 'Envie informações direto do seu WhatsApp',
      description: describeManualMessages(this.device.isDesktopBrowser),
      positiveLabel: 'Ok, entendi',
      positiveAction: () => void this.navigator.back(),
    };
    void this.navigator.openModal('ModalCustomAlert', { model });
  }
}
