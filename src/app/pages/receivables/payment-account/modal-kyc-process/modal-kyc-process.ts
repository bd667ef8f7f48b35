/*
 * Fetches a link to the identity check for the selected store and offers it as a QR code and a
 * button. Entering the dialog decides everything: an administrator's store id goes to the payment
 * account service, and the answer fills a signal that the template waits for, showing only its
 * header until then. Anyone else gets an alert and the dialog closes. When it is destroyed, a
 * filled signal causes the user to be loaded again.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { BasePage } from '../../../../core/base-page';
import { formatTime } from '../../../../core/local-date';
import { Authority } from '../../../../core/model/authority';
import type { DialogLook } from '../../../../core/navigation/page-contracts';
import { KycLink, PaymentAccountService } from '../../../../services/payment-account/payment-account.service';
import { PageHeader } from '../../../../shared/page-header/page-header';

const ONLY_ADMIN =
  'Somente um usuário Administrador pode realizar essa ação. Contate o administrador, Responsável Legal da empresa para prosseguir com o processo de Validação de Identidade com Prova de Vida (KYC).';

/** The way to the payment provider's identity check, which itself takes place elsewhere. */
@Component({
  selector: 'modal-kyc-process',
  template: `
    <page-header heading="" [dialog]="true" (closed)="dismiss()" />
    @if (kycLink(); as link) {
      <div class="body">
        <h1>Validação de Identidade com Prova de Vida (KYC)</h1>
        <p>
          Leia o QR-Code abaixo ou clique no botão para iniciar o processo de Validação de Identidade com Prova de Vida (KYC).
        </p>
        <img width="200" height="200" alt="QR-Code da validação" [src]="link.base64QrCode ?? ''" />
        <p>
          O link é válido até
          <b>{{ formatTime(link.expiresAt) }}</b>.
        </p>
        <ion-button (click)="openKyc(link)">Iniciar Validação</ion-button>
      </div>
    }
  `,
  styles: `
    .body {
      display: grid;
      justify-items: center;
      gap: var(--space-m);
      padding: var(--space-m) var(--space-l) var(--space-l);
      text-align: center;
    }
    h1 {
      margin: 0;
      font-size: var(--font-l);
      font-weight: 700;
      text-wrap: balance;
    }
    p {
      margin: 0;
    }
    b {
      color: var(--red);
    }
  `,
  imports: [IonButton, PageHeader],
})
export class ModalKYCProcess extends BasePage {
  static readonly dialog: DialogLook = { size: 'fitted' };
  private readonly accounts = inject(PaymentAccountService);
  /**
   * Stays undefined until a link has arrived. The destroy handler also reads it, to tell whether a
   * check can have been started from here.
   */
  protected readonly kycLink = signal<KycLink | undefined>(undefined);
  protected readonly formatTime = formatTime;

  constructor() {
    super();
    // the check takes place elsewhere, on this device or another: the store's record tells what became of it
    this.destroyRef.onDestroy(() => this.kycLink() && void this.userService.loadUser(true));
  }

  ionViewDidEnter(): void {
    const store = this.userService.estabSelected();
    // an administrator of a place was let in too
    if (store?.id && store.authority?.code === Authority.ADMIN.code) {
      void this.generateKycLink(store.id);
    } else {
      // The alert is not awaited, so the dialog closes without waiting for an answer to it.
      void this.showOKAlert('', ONLY_ADMIN);
      this.dismiss();
    }
  }

  private async generateKycLink(storeId: number): Promise<void> {
    // The signal is set only after the service has answered; a failed request never reaches it,
    // and the template keeps to its header.
    await this.attempt(async () => this.kycLink.set(await this.accounts.generateKycLink(storeId)), 'ModalKYCProcess');
  }

  protected openKyc({ url }: KycLink): void {
    // A link may come without a url; the button then does nothing.
    if (url) {
      this.openBrowser(url);
    }
  }

  protected dismiss(): void {
    void this.close();
  }
}
