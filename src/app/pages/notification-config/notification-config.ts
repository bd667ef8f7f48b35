import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { logoWhatsapp } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { latest } from '../../core/latest';
import { MarkupPipe, TranslatePipe } from '../../core/text/texts';
import type { Param } from '../../services/param/param';
import { ParamService } from '../../services/param/param.service';
import { RetryHint } from '../../shared/hint-box/retry-hint';
import { PageFooter } from '../../shared/page-footer/page-footer';
import { PageHeader } from '../../shared/page-header/page-header';
import { CardSection } from '../../shared/page-sheet/card-section';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { describeManualMessages } from './manual-messages';

const CHANNELS = ['WHATSAPP_NOTIFICATION_AUTO', 'SMS_NOTIFICATION', 'WHATSAPP_NOTIFICATION_MANUAL'] as const;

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
  private readonly storeId = this.userService.estabSelected()?.id as number;
  protected readonly notificationOptions = latest(
    async () => this.buildOptions(await this.params.getParams('STORE', this.storeId, CHANNELS.join(','))),
    (error) => this.treatError(error, 'NotificationConfig'),
  );

  constructor() {
    super();
    addIcons({ logoWhatsapp });
  }

  ionViewWillEnter(): void {
    void this.loadConfig();
  }

  protected loadConfig(): Promise<unknown> {
    return this.busy.read(() => this.notificationOptions.load(), this.destroyRef);
  }

  private buildOptions(params: readonly Param[]): readonly Param[] {
    const isOn = (channel: string) => params.some(({ key, value }) => key === channel && value === 'true');
    return CHANNELS.map((key) => ({ referenceId: this.storeId, type: 'STORE', key, value: isOn(key) }));
  }

  protected choose(key: string, value: boolean): void {
    const options = this.notificationOptions.value() ?? [];
    this.notificationOptions.set(options.map((option) => (option.key === key ? { ...option, value } : option)));
  }

  protected async save(): Promise<void> {
    const options = this.notificationOptions.value() ?? [];
    if (!options.some(({ value }) => value)) {
      await this.showOKAlert('', 'Selecione ao menos uma opção');
      return;
    }
    const saved = await this.attempt(async () => {
      await this.params.updateParams(options.map((option) => ({ ...option, value: String(option.value) })));
      // the store's record tells its channels to the other pages
      await this.userService.loadUser(true);
    }, 'NotificationConfig');
    if (saved) {
      this.showToast('Configurações atualizadas com sucesso!');
    }
  }

  protected showWhatsAppManualInfo(): void {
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
