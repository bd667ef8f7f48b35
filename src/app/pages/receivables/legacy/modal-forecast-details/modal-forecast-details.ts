/*
 * Displays a day's amounts entry by entry, using just what its opener passes in; it reads nothing
 * itself and hands nothing back. Each input may be missing, and its part of the dialog then stays
 * empty or is left out. Rows are tracked by position, so names needn't be unique.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../../core/base-page';
import { formatDay } from '../../../../core/local-date';
import { formatKnownAmount } from '../../../../core/text/plain';
import type { ForecastDetail } from '../../../../services/receivable/receivable';
import { PageHeader } from '../../../../shared/page-header/page-header';

/** What each of a place's stores gets on one day. */
@Component({
  selector: 'modal-forecast-details',
  template: `
    <page-header heading="" [dialog]="true" (closed)="dismiss()">
      <b title>Detalhes do fechamento</b>
      @if (date(); as date) {
        <p below>{{ formatDay(date) }}</p>
      }
    </page-header>
    <ion-content>
      <ul>
        @for (entry of details() ?? []; track $index) {
          <li>
            <span>{{ entry.name }}</span>
            <span>Total: R$ {{ format(entry.totalToReceive) }}</span>
          </li>
        }
      </ul>
      @if (total(); as total) {
        <p class="total">Total: R$ {{ format(total) }}</p>
      }
    </ion-content>
  `,
  styles: `
    p {
      margin: 0;
      padding: var(--space-s) var(--space-m);
    }
    p.total {
      padding-top: var(--space-m);
      font-weight: 700;
      text-align: end;
    }
    ul {
      margin: 0;
      padding: 0;
      background: var(--surface);
      list-style: none;
    }
    li {
      display: grid;
      grid-template-columns: 2fr 1fr;
      gap: var(--space-m);
      padding: 12px var(--space-m);
      border-bottom: 1px solid var(--line);
      overflow-wrap: anywhere;
    }
    li span:last-child {
      text-align: end;
    }
  `,
  imports: [IonContent, PageHeader],
})
export class ModalForecastDetails extends BasePage {
  readonly date = input<string>();
  /**
   * Comes from the opener and isn't summed up from the details. The template tests it for
   * truthiness, so the line is left out for 0 as well as for undefined.
   */
  readonly total = input<number>();
  readonly details = input<readonly ForecastDetail[]>();
  /**
   * Held as a field because a template reaches the members of its class, not the imports of the
   * module.
   */
  protected readonly formatDay = formatDay;
  protected readonly format = formatKnownAmount;

  protected dismiss(): void {
    void this.close();
  }
}
