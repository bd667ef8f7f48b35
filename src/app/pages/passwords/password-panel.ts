/*
 * Keeps a list of queue entries up to date and splits it by status into those waiting and those no
 * longer waiting. One reading feeds both halves, so they stem from the same moment.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../core/base-page';
import { liveList } from '../../core/live-list';
import { MarkupPipe } from '../../core/text/texts';
import { QueueStatus } from '../../services/queue/queue-entry';
import { PasswordService } from '../../services/queue/queue.service';
import { PullRefresh } from '../../shared/list-faces/pull-refresh';
import { NetworkBanner } from '../../shared/network-banner/network-banner';
import { RunningBar } from '../../shared/running-bar/running-bar';

/** The numbers that wait and those that were called, for a screen in the store: to be read across the room. */
@Component({
  selector: 'passwords-page',
  templateUrl: './password-panel.html',
  styleUrl: './password-panel.css',
  imports: [IonContent, MarkupPipe, NetworkBanner, PullRefresh, RunningBar],
})
export class PasswordPanel extends BasePage {
  private readonly passwords = inject(PasswordService);
  /** The store's public id. */
  readonly storeId = input.required<string>();
  readonly type = input.required<string>();

  protected readonly list = liveList({
    // The inputs are read within the call, so a changed store or type counts from the next reading
    // on.
    read: () => this.passwords.getPasswords(this.storeId(), this.type()),
    every: 30_000,
    onError: (error) => this.treatError(error, 'Panel', undefined, true),
  });
  /**
   * `waiting` cuts this list into columns of five: 7 entries give 5 and 2, and from the eleventh
   * on they are left out of the columns.
   */
  protected readonly inQueueList = computed(() => this.having(true));
  protected readonly finishedList = computed(() => this.having(false));
  /** In two columns; the rest is counted. */
  protected readonly waiting = computed(() => [this.inQueueList().slice(0, 5), this.inQueueList().slice(5, 10)]);

  /**
   * A list not yet read gives an empty result. An entry without a status does not match the
   * waiting code and so falls into the other half.
   */
  private having(waits: boolean) {
    return (this.list.value() ?? []).filter(({ status }) => (status?.code === QueueStatus.IN_QUEUE.code) === waits);
  }

  ionViewWillEnter(): void {
    void this.list.load();
  }
}
