import { inject, Signal } from '@angular/core';
import { Notices } from '../../core/notices/notices';
import { Outside } from '../../core/platform/outside';
import type { WalletInvoice } from '../../services/wallet/store-wallet';

/**
 * Opens an invoice's page at the payment gateway. Made in a field or constructor.
 * @example protected readonly seeInvoice = openInvoice(this.invoice);
 */
export function openInvoice(invoice: Signal<WalletInvoice | undefined>): () => Promise<void> {
  const [outside, notices] = [inject(Outside), inject(Notices)];
  return async () => {
    try {
      const link = invoice()?.providerInvoice?.providerInvoiceLink;
      if (!link) {
        throw new Error('The gateway made no invoice.');
      }
      await outside.openBrowser(link);
    } catch {
      notices.showToast('Falha ao abrir a fatura para pagamento. Entre em contato com a Tavimor.');
    }
  };
}
