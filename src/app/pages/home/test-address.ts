/*
 * Asks for the address of the API, keeps it in textStore and reloads the app. An entry goes from
 * the alert through accept(), which may turn it down, to set(); the reset button calls set()
 * without an address, which removes the stored one.
 */
import { inject, Injectable } from '@angular/core';
import { Notices } from '../../core/notices/notices';
import { textStore } from '../../core/platform/preferences';
import { Environment } from '../../core/settings';

const KEY = 'apiUrl';

/** Lets testers turn a test build to a platform of their own; it counts from the next start. */
@Injectable({ providedIn: 'root' })
export class TestAddress {
  private readonly notices = inject(Notices);

  async change(): Promise<void> {
    // Decides the first button, too: with an address stored it resets, without one it only closes.
    const stored = textStore.get(KEY);
    const url = { name: 'url', type: 'url' as const, value: stored ?? '', placeholder: 'URL (https://localhost:8443)' };
    await this.notices.openAlert(
      'Informe a url da API para testes',
      undefined,
      [
        { text: stored ? 'Resetar' : 'Cancelar', role: 'cancel', handler: () => void (stored && this.set(undefined)) },
        { text: 'Definir', handler: ({ url }: { url: string }) => this.accept(url) },
      ],
      { inputs: [url] },
    );
  }

  /** Yields whether the question is done with. */
  private accept(url: string): boolean {
    if (!url) {
      return false;
    }
    // productionHost is tested first, as '//' with an empty host would match any full address.
    if (Environment.productionHost && url.toLowerCase().includes(`//${Environment.productionHost}`)) {
      this.notices.showToast('Não é possível realizar testes no ambiente de produção');
      return false;
    }
    this.set(url);
    return true;
  }

  private set(url: string | undefined): void {
    if (url) {
      textStore.set(KEY, url);
    } else {
      textStore.remove(KEY);
    }
    // Comes after the write, so that the app starts with the new choice in place.
    location.reload();
  }
}
