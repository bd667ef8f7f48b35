/*
 * Shows one row of the customer report as a card, with contact data, first and last date. The
 * options button is there only for a customer with a phone. Its press opens a choice with the
 * single option of sending a message; the card does not write by itself but hands the customer to
 * its parent through `written`.
 */
import { Component, inject, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { ellipsisVertical } from 'ionicons/icons';
import { PopoverOption } from '../../core/model/popover-option';
import { Navigator } from '../../core/navigation/navigator';
import type { Customer, CustomerReportItem } from '../../services/customer/customer';
import { IconButton } from '../../shared/icon-button/icon-button';

/** A customer where there is no room for the table. */
@Component({
  selector: 'customer-card',
  template: `
    @let customer = row().customer;
    <div>
      <strong>{{ customer?.name }}</strong>
      <span>{{ customer?.phoneFormatted }}</span>
      <span>{{ customer?.email }}</span>
    </div>
    @if (customer?.phone) {
      <button iconButton="ellipsis-vertical" [attr.aria-label]="'Opções de ' + customer?.name" (click)="showOptionsMobile($event)"></button>
    }
    <dl>
      <div>
        <dt>Cliente desde</dt>
        <dd>{{ row().firstDate }}</dd>
      </div>
      <div class="latest">
        <dt>Último atendimento</dt>
        <dd>{{ row().lastDate }}</dd>
      </div>
    </dl>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      align-content: space-between;
      gap: 12px;
      padding: var(--space-m);
      border-radius: var(--radius-m);
      background: var(--surface);
      box-shadow: var(--shadow-1);
      overflow-wrap: anywhere;
    }
    div > :is(strong, span) {
      display: block;
    }
    button {
      margin: -8px -12px 0 0;
    }
    dl {
      display: flex;
      grid-column: 1 / -1;
      justify-content: space-between;
      gap: var(--space-m);
      margin: 0;
    }
    dt {
      color: var(--text-soft);
      font-size: var(--font-s);
    }
    dd {
      margin: 0;
    }
    .latest {
      text-align: end;
    }
  `,
  imports: [IconButton],
})
export class CustomerCard {
  private readonly navigator = inject(Navigator);
  readonly row = input.required<CustomerReportItem>();
  /** A conversation with the customer is to open. */
  readonly written = output<Customer>();

  constructor() {
    // The template asks for this icon by its name `ellipsis-vertical`, which works once it is
    // registered.
    addIcons({ ellipsisVertical });
  }

  protected async showOptionsMobile(event: Event): Promise<void> {
    // Taken before the wait, so the message goes to the customer whose button was pressed, even if
    // the card gets another row meanwhile.
    const { customer } = this.row();
    const chosen = await this.navigator.choose(event, { actionOptions: [new PopoverOption(1, 'Enviar mensagem')] });
    // Nothing chosen means nothing to do. With one option there is no need to look at which it
    // was; the customer is checked because a row may come without one.
    if (chosen && customer) {
      this.written.emit(customer);
    }
  }
}
