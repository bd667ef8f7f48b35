import { Component, inject } from '@angular/core';
import { Restart } from '../core/restart';

/** Stands in for the side menu when its code could not be fetched. */
@Component({
  selector: 'menu-trouble',
  template: `
    <p>Não foi possível carregar o menu. Verifique sua conexão e tente novamente.</p>
    <button type="button" (click)="reload()">Tentar novamente</button>
  `,
  styles: `
    :host {
      padding: var(--space-l) var(--space-m);
    }
    p {
      margin: 0 0 var(--space-m);
    }
    button {
      min-height: 44px;
      padding: 0 var(--space-m);
      border: 1px solid currentColor;
      border-radius: 4px;
      font-weight: 600;
      color: var(--primary-deep);
    }
  `,
})
export class MenuTrouble {
  private readonly restart = inject(Restart);

  /** A part that failed to load is asked for again only by a console that starts anew. */
  protected reload(): void {
    void this.restart.run();
  }
}
