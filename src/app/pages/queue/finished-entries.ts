/*
 * Lists finished queue entries and reports the one that is clicked. Depending on the screen width
 * the template builds either cards or a table from the same entries, and both send the whole entry
 * out through selected. Nothing is loaded or changed here; what happens with a selected entry is
 * up to the parent.
 */
import { Component, inject, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { ScreenWidth } from '../../core/screen-width';
import { MarkupPipe } from '../../core/text/texts';
import type { QueueEntry } from '../../services/queue/queue-entry';
import { formatEntryTime } from './queue-item';
import { IconButton } from '../../shared/icon-button/icon-button';

/** Whose turn is over, the latest first: a table, on narrow screens cards. */
@Component({
  selector: 'finished-entries',
  template: `
    @if (narrow()) {
      @for (entry of entries(); track entry.uuid) {
        <button type="button" class="card" (click)="selected.emit(entry)">
          <span>
            <strong>{{ entry.customer?.name }}</strong>
            <span class="dot">●</span>
            {{ entry.quota }} pessoas
          </span>
          <span [innerHTML]="entry.status?.description | markup"></span>
          <time>{{ formatDate(entry.dateTime) }}</time>
        </button>
      }
    } @else {
      <table>
        <thead>
          <tr>
            <th scope="col">Data</th>
            <th scope="col">Cliente</th>
            <th scope="col">Qtde pessoas</th>
            <th scope="col">Status</th>
            <td></td>
          </tr>
        </thead>
        <tbody>
          @for (entry of entries(); track entry.uuid) {
            <tr (click)="selected.emit(entry)">
              <td>{{ formatDate(entry.dateTime) }}</td>
              <td>{{ entry.customer?.name }}</td>
              <td>{{ entry.quota }}</td>
              <td [innerHTML]="entry.status?.description | markup"></td>
              <td>
                <button iconButton="chevron-forward" [attr.aria-label]="'Detalhes de ' + entry.customer?.name"></button>
              </td>
            </tr>
          }
        </tbody>
      </table>
    }
  `,
  styleUrl: './finished-entries.css',
  imports: [IconButton, MarkupPipe],
})
export class FinishedEntries {
  /**
   * Drawn in the order given, so the parent has to sort them. Rows are tracked by uuid, which
   * therefore has to be unique within the list.
   */
  readonly entries = input.required<readonly QueueEntry[]>();
  /**
   * In the table the row listens for the click. The button at its end has no handler in this
   * template: its click bubbles up to the row, and one added there would emit twice.
   */
  readonly selected = output<QueueEntry>();
  /**
   * The template branches on this signal, so only one of the two layouts exists at a time.
   */
  protected readonly narrow = inject(ScreenWidth).below(769);
  /**
   * Held as a member because the template can't reach an imported function.
   */
  protected readonly formatDate = formatEntryTime;

  constructor() {
    // Registered in camel case, the icon is also found as chevron-forward, the name the table's
    // button uses.
    addIcons({ chevronForward });
  }
}
