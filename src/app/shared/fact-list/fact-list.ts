import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../core/text/texts';

export interface Fact {
  /** A key of the language file, or plain text. */
  label: string;
  value?: string;
  /** In red: it ought to be there. */
  missing?: boolean;
}

/**
 * What is known of something, each value below its small label, side by side where there is room.
 * `--fact-width` is the least that one takes.
 * @example <fact-list [facts]="[{ label: 'CPF', value: customer.cpf }, { label: 'E-mail', value: customer.email }]" />
 */
@Component({
  selector: 'fact-list',
  template: `
    <dl>
      @for (fact of facts(); track fact.label) {
        <div>
          <dt>{{ fact.label | translate }}</dt>
          <dd [class.missing]="fact.missing">{{ fact.value }}</dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(var(--fact-width, 280px), 100%), 1fr));
      gap: var(--space-m);
      margin: 0;
    }
    dt {
      color: var(--text-soft);
      font-size: var(--font-s);
    }
    dd {
      margin: 0;
      overflow-wrap: anywhere;
    }
    .missing {
      color: var(--red);
    }
  `,
  imports: [TranslatePipe],
})
export class FactList {
  readonly facts = input.required<readonly Fact[]>();
}
