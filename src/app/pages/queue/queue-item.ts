/*
 * Renders queue entries as an ordered list of buttons and reports the one that was tapped. The
 * selection belongs to the parent, which passes it in and hears of taps through the output. A flag
 * decides whether a place number or a megaphone stands before each name.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { arrowUp, megaphone } from 'ionicons/icons';
import { formatDate, formatTime, toDay } from '../../core/local-date';
import { MarkupPipe } from '../../core/text/texts';
import type { QueueEntry } from '../../services/queue/queue-entry';

/** "20:15" today, "03/12 às 20:15" on other days. */
export const formatEntryTime = (date: Date): string =>
  toDay(date) === toDay(new Date()) ? formatTime(date) : formatDate(date, 'DD/MM [às] HH:mm');

/** The waiting or the called customers, in the order in which it is their turn. */
@Component({
  selector: 'queue-item',
  template: `
    <ol [attr.aria-label]="label()">
      @for (entry of queueList(); track entry.uuid; let index = $index) {
        <li>
          <button
            type="button"
            [class.selected]="entry.uuid === queueSelected()?.uuid"
            [attr.aria-current]="entry.uuid === queueSelected()?.uuid || null"
            (click)="selectItem(entry)"
          >
            @if (isInQueueList()) {
              <span class="place" [class.first]="index === 0">{{ index + 1 }}º</span>
            } @else {
              <span class="place" aria-hidden="true"><ion-icon name="megaphone" /></span>
            }
            <span class="who">
              <span class="name">
                <strong>{{ entry.customer?.name }}</strong>
                &ngsp;
                <span class="quota">{{ entry.quota }} {{ (entry.quota ?? 0) > 1 ? 'pessoas' : 'pessoa' }}</span>
              </span>
              @if (entry.priority) {
                <span class="priority">
                  <ion-icon name="arrow-up" aria-hidden="true" />
                  Preferencial
                </span>
              }
              <span class="state">
                <span [innerHTML]="entry.status?.description | markup"></span>
                <time>{{ formatDate(entry.dateTime) }}</time>
              </span>
              @if (entry.customerNotes) {
                <span class="note">
                  <b>Observação (cliente)</b>
                  {{ entry.customerNotes }}
                </span>
              }
            </span>
          </button>
        </li>
      }
    </ol>
  `,
  styleUrl: './queue-item.css',
  imports: [IonIcon, MarkupPipe],
})
export class QueueItem {
  readonly label = input.required<string>();
  /**
   * Shown in the order given, without sorting: the place is the index plus one, so the third entry
   * reads 3º. Rows are tracked by uuid, so a reload that brings new objects for the same entries
   * keeps their buttons.
   */
  readonly queueList = input.required<readonly QueueEntry[]>();
  /**
   * Compared by uuid and not by object, so the mark stays when the lists were read again.
   */
  readonly queueSelected = input<QueueEntry>();
  /**
   * True for customers who still wait and have a place; the default suits those already called.
   */
  readonly isInQueueList = input(false);
  readonly selectItemAction = output<QueueEntry>();
  /**
   * Templates reach only members of the class, hence this field for the function above.
   */
  protected readonly formatDate = formatEntryTime;

  constructor() {
    // Icons are found by name once registered; arrowUp is what the template asks for as arrow-up.
    addIcons({ arrowUp, megaphone });
  }

  protected selectItem(entry: QueueEntry): void {
    this.selectItemAction.emit(entry);
  }
}
