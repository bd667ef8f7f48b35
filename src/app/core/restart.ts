import { inject, Injectable } from '@angular/core';
import { Notices } from './notices/notices';
import { NetworkStatus } from './platform/network-status';

/** Loads the console anew. Fails where its site can't be reached: the browser's error page would take its place. */
export async function loadAnew(): Promise<void> {
  const answer = await fetch(document.baseURI, { cache: 'no-store', signal: AbortSignal.timeout(30_000) });
  if (!answer.ok) {
    throw new Error(`The console's site answers ${answer.status}.`);
  }
  location.reload();
}

/** Starts the console anew when somebody wants it, but doesn't throw away what they typed without a question. */
@Injectable({ providedIn: 'root' })
export class Restart {
  private readonly notices = inject(Notices);
  private readonly network = inject(NetworkStatus);
  private typedIn: readonly Element[] = [];

  constructor() {
    const note = ({ target }: Event) => {
      const field = target as HTMLInputElement;
      if (field.type !== 'search') {
        this.typedIn = [...this.findTyped().filter((other) => other !== field), field];
      }
    };
    // some fields keep the event to themselves
    document.addEventListener('input', note, { capture: true });
  }

  /** Those still on screen. */
  private findTyped(): readonly Element[] {
    return this.typedIn.filter(({ isConnected }) => isConnected);
  }

  /** Yields false when it is put off or can't be done. */
  async run(start = loadAnew): Promise<boolean> {
    const question = {
      title: 'Atualizar agora?',
      message: 'O que você digitou e ainda não salvou será perdido.',
      cancel: 'Depois',
      accept: 'Atualizar',
    };
    if (this.findTyped().length > 0 && !(await this.notices.ask(question))) {
      return false;
    }
    try {
      await start();
      return true;
    } catch {
      this.notices.showToast('Não foi possível conectar. Verifique sua conexão e tente novamente.');
      return false;
    }
  }

  /**
   * A part of the console could not be fetched: that of a new version may have taken its place, and what failed once
   * isn't fetched again.
   * @param failure what can't be done without it
   */
  offer(failure: string): void {
    if (this.network.online()) {
      void this.notices.openToast({
        message: `${failure} Pode haver uma nova versão do sistema.`,
        duration: 10_000,
        close: { text: 'Atualizar', action: () => this.run() },
      });
    } else {
      this.notices.showToast(`${failure} Verifique sua conexão e tente novamente.`);
    }
  }
}
