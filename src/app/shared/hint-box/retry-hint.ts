import { Component, input, output } from '@angular/core';
import { HintBox } from './hint-box';

/**
 * Says that something could not be read, and offers another try. Lists have `list-faces`.
 * @example <retry-hint text="Não foi possível carregar a carteira." (retry)="load()" />
 */
@Component({
  selector: 'retry-hint',
  template: `
    <hint-box button="Tentar novamente" [text]="text()" [warning]="true" (pressed)="retry.emit()" />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  imports: [HintBox],
  host: { role: 'alert' },
})
export class RetryHint {
  readonly text = input.required<string>();
  readonly retry = output();
}
