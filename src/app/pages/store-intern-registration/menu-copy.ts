/*
 * Asks the platform to copy menu categories into a new store, while waiting texts take turns on
 * the screen. Success, timeout and other errors each end in their own alert, and a failed request
 * is not passed on to the caller. The session token has to be renewed before the copy is
 * requested.
 */
import { inject, Injectable } from '@angular/core';
import { Notices } from '../../core/notices/notices';
import { ApiError } from '../../core/rest/api-error';
import { UserService } from '../../core/session/user.service';
import { StoreService } from '../../services/store/store.service';

const WAITING = [
  'Copiando os itens do cardápio...',
  'Quase lá! Colocando aquele toque final...',
  'Aguarde, esse processo pode levar mais alguns instantes...',
];

/**
 * A gateway timeout (504) or a timeout error says that the answer is late, not that the copying
 * stopped, so it gets a milder message.
 */
const isTimeout = (error: unknown): boolean =>
  error instanceof ApiError && (error.status === 504 || error.message === 'ERRORS.TIMEOUT');

/** Fills the menu of a new store from another one's. Never fails: the store is there anyhow. */
@Injectable({ providedIn: 'root' })
export class MenuCopy {
  private readonly stores = inject(StoreService);
  private readonly users = inject(UserService);
  private readonly notices = inject(Notices);

  /** @param say shows a text while it runs */
  async copy(categories: readonly number[], storeId: number | string, say: (text: string) => void): Promise<void> {
    let turn = 0;
    // The remainder makes the texts start over: turns 0, 1 and 2 show the three texts, and turn 3
    // shows the first again.
    const sayNext = () => say(WAITING[turn++ % WAITING.length]);
    // setInterval waits six seconds before its first call, so the first text is shown by hand.
    sayNext();
    const timer = setInterval(sayNext, 6000);
    try {
      // the token in use knows nothing of the new store
      await this.users.refreshToken();
      await this.stores.copyMenuToStore(categories, storeId);
      void this.notices.showOKAlert('Tudo pronto!', 'O cardápio foi copiado com sucesso!');
    } catch (error) {
      if (isTimeout(error)) {
        void this.notices.showOKAlert(
          'Quase lá!',
          'O processo está demorando um pouco além do esperado! Enquanto isso, termine de configurar os detalhes da sua nova loja que logo seu cardápio estará pronto! ;)',
        );
      } else {
        void this.notices.showOKAlert(
          'Ops!',
          'Ocorreu um erro ao copiar o cardápio para o novo estabelecimento. Em caso de dúvidas entre em contato com a Tavimor.',
        );
      }
    } finally {
      // Runs after success and failure alike; otherwise the timer would go on calling say after
      // the copy has ended.
      clearInterval(timer);
    }
  }
}
