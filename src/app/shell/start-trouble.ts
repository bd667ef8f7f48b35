/*
 * Tells the user whether the server or the connection is the trouble, and calls StartSteps.retry()
 * from four places: a 15-second interval, the return of the connection, the retry button and the
 * switch to another account. The online signal picks the text and also drives the effect, which
 * compares it with wasOnline. Only a change from offline to online retries, so a start with a
 * working connection waits for the interval or a click.
 */
import { Component, DestroyRef, effect, inject, untracked } from '@angular/core';
import { Device } from '../core/platform/device';
import { NativePlugins } from '../core/platform/native-plugins';
import { NetworkStatus } from '../core/platform/network-status';
import { StartSteps } from '../core/session/start-steps';
import { UserService } from '../core/session/user.service';

const PAUSE = 15_000;

/** Stands in for the first page while the console can't start, and tries again by itself. */
@Component({
  selector: 'start-trouble',
  template: `
    <h1>Não foi possível conectar</h1>
    <p role="status">
      {{ online() ? 'O servidor não respondeu.' : 'Este aparelho está sem internet.' }}
      O sistema abre sozinho assim que a conexão voltar.
    </p>
    <button class="main" type="button" (click)="steps.retry()">{{ steps.trying() ? 'Tentando…' : 'Tentar agora' }}</button>
    <button type="button" (click)="useOtherAccount()">Entrar com outra conta</button>
  `,
  styleUrl: './start-trouble.css',
})
export class StartTrouble {
  private readonly users = inject(UserService);
  protected readonly steps = inject(StartSteps);
  protected readonly online = inject(NetworkStatus).online;

  constructor() {
    if (inject(Device).isNative) {
      // it would cover this
      void inject(NativePlugins)
        .splashScreen()
        .then(({ SplashScreen }) => SplashScreen.hide());
    }
    const timer = setInterval(() => this.steps.retry(), PAUSE);
    inject(DestroyRef).onDestroy(() => clearInterval(timer));
    let wasOnline = this.online();
    effect(() => {
      const back = this.online() && !wasOnline;
      wasOnline = this.online();
      if (back) {
        // Signals read inside retry() must not become dependencies of this effect, or their
        // changes would run it again.
        untracked(() => this.steps.retry());
      }
    });
  }

  protected async useOtherAccount(): Promise<void> {
    // The retry waits for the removal; if that rejects, it isn't reached.
    await this.users.removeUser();
    this.steps.retry();
  }
}
