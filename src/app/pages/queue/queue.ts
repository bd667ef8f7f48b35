/*
 * Runs the queue page: it loads the store's settings, then the lists of a QueueBoard, and calls
 * the next customer. Other components report through the bus: an action moves its entry between
 * the lists, a refresh reads them again, and a message request opens WhatsApp. Settings come
 * first, as the lists are read on entering only once there are some. Answers of the service also
 * update the communication status, which is passed on to the dialog for new entries.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, cloudOfflineOutline, megaphone, peopleOutline, settingsOutline } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { checkCommunicationStatus, CommunicationStatus } from '../../core/model/communication';
import { pageList } from '../../core/page-list';
import { mayHaveActed } from '../../core/saving';
import { ScreenWidth } from '../../core/screen-width';
import { TranslatePipe } from '../../core/text/texts';
import { CustomerContact } from '../../services/customer/customer-contact';
import { QueueEntry, QueueStatus } from '../../services/queue/queue-entry';
import { QueueSettings } from '../../services/queue/queue-settings';
import type {} from '../../services/queue/queue-topics';
import { QueueAnswer, QueueService } from '../../services/queue/queue.service';
import { EmptyState } from '../../shared/empty-state/empty-state';
import { HintBox } from '../../shared/hint-box/hint-box';
import { ListFaces } from '../../shared/list-faces/list-faces';
import { PullRefresh } from '../../shared/list-faces/pull-refresh';
import { NetworkBanner } from '../../shared/network-banner/network-banner';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { TabBar } from '../../shared/tab-bar/tab-bar';
import { FinishedEntries } from './finished-entries';
import { QueueBoard } from './queue-board';
import { QueueDetail } from './queue-detail/queue-detail';
import { QueueItem } from './queue-item';
import { findQueueMessage } from './queue-message';

type Segment = 'queue' | 'finished';

/** Runs the waiting queue: who is next, who was called, who came. */
@Component({
  selector: 'queue-page',
  templateUrl: './queue.html',
  styleUrl: './queue.css',
  imports: [
    EmptyState,
    FinishedEntries,
    HintBox,
    IonButton,
    IonContent,
    IonIcon,
    ListFaces,
    NetworkBanner,
    PageHeader,
    PageSheet,
    PullRefresh,
    QueueDetail,
    QueueItem,
    TabBar,
    TranslatePipe,
  ],
})
export class Queue extends BasePage {
  private readonly queue = inject(QueueService);
  private readonly contact = inject(CustomerContact);
  private readonly content = viewChild(IonContent);
  private readonly store = this.userService.estabSelected();
  private readonly storeId = this.store?.id as number;

  /** Nothing can be done before the store has settings. */
  protected readonly config = pageList(
    async (): Promise<QueueSettings | null> => {
      const received = await this.queue.getQueueConfig(this.storeId);
      // An empty answer keeps the settings read before; null remains only if there never were any.
      return received ? new QueueSettings(received) : (this.config.value() ?? null);
    },
    (error) => this.treatError(error, 'Queue'),
  );
  /**
   * Stands in a field because QueueBoard calls inject itself, and below storeId, which it receives
   * right here.
   */
  protected readonly board = new QueueBoard(this.storeId, (error) => {
    // what is being done tells of its own failure, and "try again" would be about that
    if (!this.busy.active()) {
      this.treatError(error, 'Queue', undefined, true);
    }
  });

  protected readonly segment = signal<Segment>('queue');
  /**
   * The count covers those who still wait; customers already called aren't part of it.
   */
  protected readonly tabs = computed(() => [
    { value: 'queue' as const, title: this.texts.translate('QUEUE.IN_QUEUE_TAB'), count: this.board.inQueue().length },
    { value: 'finished' as const, title: this.texts.translate('QUEUE.FINISHED_TAB') },
  ]);
  /** Customers get no text messages for lack of balance. */
  protected readonly communicationStatus = signal<CommunicationStatus | undefined>(this.userService.findLowSmsBalance());
  /** Narrow screens show an entry in a dialog in place of the pane. */
  protected readonly narrow = inject(ScreenWidth).below(768);

  constructor() {
    super();
    addIcons({ add, cloudOfflineOutline, megaphone, peopleOutline, settingsOutline });
    // These listeners last until the page is destroyed and not just while it is in view, so a
    // dialog on top of it still reaches the lists.
    this.bus.on('queue:action', ({ item, answer }) => this.follow(item, answer), this.destroyRef);
    this.bus.on('queue:refreshList', () => void this.board.refresh(), this.destroyRef);
    this.bus.on('queue:sendInfoByWhatsApp', (entry) => void this.sendMessageByWhatsApp(entry, true), this.destroyRef);
  }

  /**
   * Also runs on the way back from the settings page, which is how newly saved settings get here.
   */
  ionViewWillEnter(): void {
    if (this.isStoreDataComplete()) {
      void this.load();
    }
  }

  protected async load(): Promise<void> {
    await this.config.load();
    if (this.config.value()) {
      await this.board.refresh();
    }
  }

  protected openConfig(): void {
    void this.navigator.push('QueueConfig');
  }

  protected changeSegment(segment: Segment): void {
    this.segment.set(segment);
    void this.content()?.scrollToTop();
    // The finished entries are read at each switch to their tab; the active ones are kept up by
    // the board's live list.
    if (segment === 'finished') {
      void this.board.finished.load();
    }
  }

  /** Under the overlay: a second tap must not call two customers. */
  protected async callNext(): Promise<void> {
    try {
      const called = await this.busy.run(() => this.callFirst());
      // Returns without another reload, because callFirst has already read the lists before it
      // gives this result.
      if (called === 'unknown') {
        void this.showOKAlert(
          'Não foi possível confirmar a chamada',
          'A resposta não chegou, e o próximo cliente pode já ter sido chamado. Atualize a lista e confira antes de chamar novamente.',
        );
        return;
      }
      if (called) {
        this.showToast('O próximo da fila foi chamado!');
        this.noteCommunication(called);
        const entry = new QueueEntry(called);
        // The board puts every status but NOTIFIED among the finished, so an answer with another
        // status must not be moved; the reload below sorts it out.
        if (entry.status === QueueStatus.NOTIFIED) {
          this.board.move(entry);
        }
      }
      await this.board.refreshActive();
    } catch (error) {
      this.treatError(error, 'Queue', undefined, true);
    }
  }

  /**
   * When the answer got lost the lists tell who was called, before anybody tries again. Only who still waits there was
   * surely not called.
   */
  private async callFirst(): Promise<QueueAnswer | 'unknown' | undefined> {
    // Noted before the request, because the reload after a failure replaces the lists.
    const first = this.board.inQueue().at(0);
    const isFirst = ({ uuid }: QueueEntry) => uuid === first?.uuid;
    try {
      return await this.queue.callNext(this.storeId, 'STORE');
    } catch (error) {
      const entries = await this.board.refreshActive();
      // Say Ana was first. If she still waits, the error is thrown and calling again is fine; if
      // she is among the notified, she is returned as the one called. If she is in neither list,
      // or the lists couldn't be read, the result is 'unknown'. An error that rules out any effect
      // is thrown in each case.
      if (!mayHaveActed(error) || entries?.inQueue.some(isFirst)) {
        throw error;
      }
      return entries?.notified.find(isFirst) ?? 'unknown';
    }
  }

  protected async showQueueModal(): Promise<void> {
    const result = await this.navigator.openModal('ModalSaveQueue', { communicationStatus: this.communicationStatus() });
    if (result) {
      this.noteCommunication(result.confirmationResponse);
      // Both start together, so the message doesn't wait for the lists.
      await Promise.all([this.board.refreshActive(), this.sendMessageByWhatsApp(result.queue)]);
    }
  }

  /**
   * The move comes first, so the lists change at once without a reload. The answer is undefined
   * when it got lost and the action was recognised by its status.
   */
  private follow(entry: QueueEntry, answer: QueueAnswer | undefined): void {
    this.board.move(entry);
    this.noteCommunication(answer);
    void this.sendMessageByWhatsApp(entry);
  }

  private noteCommunication(answer: QueueAnswer | undefined): void {
    this.communicationStatus.set(checkCommunicationStatus(answer, this.store?.notificationParams));
  }

  /** @param forced also when the store doesn't send such texts by hand */
  private async sendMessageByWhatsApp(entry: QueueEntry, forced = false): Promise<void> {
    // Unforced, the customer needs a phone and the store the manual WhatsApp notification; a
    // request from the detail skips both checks. A message is needed either way: a confirmed entry
    // has none, so nothing is written for it.
    const wanted = forced || (entry.customer?.phone && this.userService.checkIfHasNotification(['WHATSAPP_MANUAL']));
    const message = findQueueMessage(entry, this.store?.tradeName, this.config.value()?.toleranceTime);
    if (wanted && message) {
      await this.contact.write(entry.customer ?? {}, this.texts.translate(message.key, message.params));
    }
  }

  protected selectItem(entry: QueueEntry): void {
    // Set at any width; below 768 the dialog opens in addition.
    this.board.selected.set(entry);
    if (this.narrow()) {
      this.showDetail(entry);
    }
  }

  protected showDetail(queue: QueueEntry): void {
    // The result isn't awaited, since the detail inside reports its actions through the bus.
    void this.navigator.openModal('ModalQueueDetail', { queue });
  }
}
