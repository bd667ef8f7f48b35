/*
 * Shows one queue entry inside a dialog and keeps its own copy of it. What the detail changes
 * comes back through queueChange and lands in that copy. The bus topic 'queue:closeModalDetails'
 * closes the dialog, so the detail needs no reference to it.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { type DialogLook, requires } from '../../../core/navigation/page-contracts';
import { QueueEntry } from '../../../services/queue/queue-entry';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { QueueDetail } from '../queue-detail/queue-detail';

/** An entry of the waiting queue where there is no room beside the lists; closes once something was done with it. */
@Component({
  selector: 'page-modal-queue-detail',
  template: `
    <page-header heading="Detalhes da fila" [dialog]="true" (closed)="dismiss()" />
    <ion-content>
      <page-sheet>
        @if (entry(); as entry) {
          <queue-detail [queue]="entry" (queueChange)="this.entry.set($event)" />
        }
      </page-sheet>
    </ion-content>
  `,
  imports: [IonContent, PageHeader, PageSheet, QueueDetail],
})
export class ModalQueueDetail extends BasePage {
  static readonly dialog: DialogLook = { cssClass: 'no-shadow-modal' };
  static readonly accepts = requires('queue');
  readonly queue = input<QueueEntry>();
  /**
   * Writable, because an input can't be set from inside: it begins as the entry passed in, takes
   * what the detail emits, and starts over when the input changes.
   */
  protected readonly entry = linkedSignal(() => this.queue());

  constructor() {
    super();
    this.bus.on('queue:closeModalDetails', () => this.dismiss(), this.destroyRef);
  }

  protected dismiss(): void {
    void this.close();
  }
}
