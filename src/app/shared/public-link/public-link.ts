import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { copyOutline, downloadOutline, informationCircleOutline, linkOutline, shareSocialOutline } from 'ionicons/icons';
import { AnalyticsEvent, AnalyticsService } from '../../core/analytics';
import { Notices } from '../../core/notices/notices';
import { Device } from '../../core/platform/device';
import { Outside, ShareFailure } from '../../core/platform/outside';
import { ShortLinkRecord } from '../../core/session/establishment';
import { html } from '../../core/text/markup';
import { copyText } from '../copy-text';
import { QrCode } from '../qr-code/qr-code';

/**
 * Where customers find a store or place: its link to copy, share and open, and its QR code.
 * The code always leads to the long link, so that a printed one outlives changes of the short link.
 * @example <public-link [link]="link()" [shortLink]="store.shortLink" [name]="store.tradeName" (edit)="editShortLink()" />
 */
@Component({
  selector: 'public-link',
  templateUrl: './public-link.html',
  styleUrl: './public-link.css',
  imports: [IonButton, IonIcon, QrCode],
  host: { '[class.desktop]': 'device.isDesktopBrowser' },
})
export class PublicLink {
  private readonly outside = inject(Outside);
  private readonly notices = inject(Notices);
  private readonly analytics = inject(AnalyticsService);
  protected readonly device = inject(Device);
  /** The long link. */
  readonly link = input.required<string>();
  readonly shortLink = input<ShortLinkRecord>();
  /** Names the picture of the QR code. */
  readonly name = input<string>();
  readonly heading = input('Sua Loja Digital');
  readonly scanHint = input('Escaneie o QR-Code para visualizar sua loja online no celular, ou acesse o link abaixo.');
  readonly shareLabel = input('Compartilhar');
  /** Goes with the link when it is shared. */
  readonly invitation = input('Conheça a minha loja digital');
  /** Heads the alert by which desktops tell that the link was copied. */
  readonly copiedHeading = input('');
  /** Shows the QR code in the browsers of phones too. */
  readonly qrOnPhones = input(false);
  /** Whether its short link can be changed. */
  readonly editable = input(true);
  /** Where it stands, for the statistics of its use. */
  readonly category = input('StoreDetails');
  readonly edit = output();

  protected readonly copy = copyText();
  protected readonly hasQrCode = computed(() => this.device.isDesktopBrowser || (this.qrOnPhones() && !this.device.isNative));
  protected readonly shown = computed(() => {
    const alias = this.shortLink()?.aliasLink;
    return alias ? `https://${alias}` : this.link();
  });

  constructor() {
    addIcons({ copyOutline, downloadOutline, informationCircleOutline, linkOutline, shareSocialOutline });
  }

  protected open(event: Event): void {
    event.preventDefault();
    this.analytics.event(AnalyticsEvent.OPEN_SITE, this.category(), this.shown());
    this.outside.openBrowser(this.shown()).catch(() => undefined);
  }

  /** The way it went otherwise shows as an alert. */
  protected async share(): Promise<void> {
    try {
      await this.outside.shareLink(this.shown(), this.invitation() || undefined);
    } catch (error) {
      const message = error instanceof ShareFailure ? error.markup : 'Ocorreu um erro ao compartilhar o link';
      await this.notices.showOKAlert(this.device.isDesktopBrowser ? this.copiedHeading() : '', message);
    }
  }

  protected showAlertLongLink(): void {
    const message = html`O link longo ainda existe, e continuará funcionando e sendo usado para o QR-Code: <b>${this.shortLink()?.destination}</b>`;
    void this.notices.openAlert('Link completo', message, [{ text: 'Ok, entendi' }]);
  }
}
