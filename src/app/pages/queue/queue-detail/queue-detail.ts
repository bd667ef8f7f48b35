/*
 * Shows a queue entry and runs the actions on it: calling, confirming, ending, undoing, editing
 * and writing to the customer. Actions pass through change, which on failure reads the entry again
 * and decides whether the request took effect after all. Results go two ways: into the model, for
 * whoever holds this component, and onto the bus, where the queue page moves or reloads its lists
 * and a surrounding dialog closes.
 */
import { Component, DestroyRef, inject, model } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import {
  arrowUp,
  call,
  checkmark,
  close,
  logoWhatsapp,
  man,
  megaphone,
  pencil,
  person,
  thumbsDown,
  ticket,
} from 'ionicons/icons';
import { Attempts } from '../../../core/attempts';
import { EventBus } from '../../../core/event-bus';
import { formatDate, formatTime, toDay } from '../../../core/local-date';
import { PopoverOption } from '../../../core/model/popover-option';
import { Navigator } from '../../../core/navigation/navigator';
import { Notices } from '../../../core/notices/notices';
import { mayHaveActed } from '../../../core/saving';
import { UserService } from '../../../core/session/user.service';
import { html } from '../../../core/text/markup';
import { MarkupPipe } from '../../../core/text/texts';
import { Today } from '../../../core/today';
import { CustomerContact } from '../../../services/customer/customer-contact';
import { QueueEntry, QueueStatus } from '../../../services/queue/queue-entry';
import type {} from '../../../services/queue/queue-topics';
import { QueueActionType, QueueService } from '../../../services/queue/queue.service';

/**
 * The status is the one the entry has after the action. It also serves to recognise an action that
 * took effect although its answer got lost.
 */
interface Action {
  status: QueueStatus;
  done: string;
  /** Asked first: title and text. */
  question?: [title: string, message: string];
}

/**
 * The record type demands an entry for each action type, so a new type won't compile until it is
 * described here. Actions without a question run at once.
 */
const ACTIONS: Readonly<Record<QueueActionType, Action>> = {
  CALL: { status: QueueStatus.NOTIFIED, done: 'O cliente foi chamado para comparecer' },
  CONFIRM: { status: QueueStatus.CONFIRMED, done: 'Ação realizada com sucesso' },
  NO_SHOW: {
    status: QueueStatus.NO_SHOW,
    done: 'Ação realizada com sucesso',
    question: ['QUEUE.NO_SHOW', 'QUEUE.NO_SHOW_MESSAGE'],
  },
  CANCEL: {
    status: QueueStatus.CANCELED_BY_STORE,
    done: 'Espera cancelada pelo estabelecimento',
    question: ['QUEUE.CANCEL_CUSTOMER_QUEUE', 'QUEUE.CANCEL_CUSTOMER_QUEUE_MESSAGE'],
  },
};

/** One entry of the waiting queue and all that can be done with it; the lists that hold it follow through the bus. */
@Component({
  selector: 'queue-detail',
  templateUrl: './queue-detail.html',
  styleUrl: './queue-detail.css',
  imports: [IonButton, IonIcon, MarkupPipe],
})
export class QueueDetail {
  private readonly service = inject(QueueService);
  private readonly navigator = inject(Navigator);
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly bus = inject(EventBus);
  private readonly users = inject(UserService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly today = inject(Today).start;
  protected readonly contact = inject(CustomerContact);

  readonly queue = model.required<QueueEntry>();
  protected readonly formatTime = formatTime;

  constructor() {
    addIcons({
      arrowUp,
      call,
      checkmark,
      close,
      logoWhatsapp,
      man,
      megaphone,
      pencil,
      person,
      thumbsDown,
      ticket,
    });
  }

  /**
   * Adds the date on other days, as in 03/12/2024 às 20:15; the square brackets keep the word
   * between date and time from being read as a format.
   */
  protected formatDate(date: Date): string {
    return toDay(date) === toDay(this.today()) ? formatTime(date) : formatDate(date, 'DD/MM/YYYY [às] HH:mm');
  }

  /** The records name icons as the older icon set did. */
  protected iconOf = (name: string | undefined): string | undefined => name?.replace('md-', '');

  protected async act(type: QueueActionType): Promise<void> {
    const { question } = ACTIONS[type];
    const { customer, quota } = this.queue();
    if (question) {
      const [title, message] = question;
      const params = { name: customer?.name, quota };
      // The request runs only from the confirmed dialog; name and quota fill the placeholders of
      // the question.
      await this.attempts.confirm({ title, message, params, danger: true, action: () => this.actionQueue(type) });
    } else {
      await this.attempts.run(() => this.actionQueue(type), 'Queue');
    }
  }

  private async actionQueue(type: QueueActionType): Promise<void> {
    const { status, done } = ACTIONS[type];
    const entry = this.queue();
    const uuid = entry.uuid as string;
    const { answer, now } = await this.change(
      () => this.service.actionQueue(uuid, type),
      (current) => current.status === status,
    );
    // After a lost answer the entry read anew is the better source; with an answer in hand, the
    // entry on screen just takes the new status.
    const item = now ?? entry.withStatus(status);
    this.show(item);
    // The lists hear of the action before the dialog is told to close, and the queue page then
    // also offers the customer the message for the new status.
    this.bus.publish('queue:action', { item, answer });
    this.bus.publish('queue:closeModalDetails');
    this.notices.showToast(done);
  }

  /**
   * Whatever the failure, the entry is then shown as it is by now: a colleague may have been quicker. A change whose
   * answer was lost counts when it was made.
   */
  private async change<T>(
    send: () => Promise<T>,
    isMade: (now: QueueEntry) => boolean,
  ): Promise<{ answer?: T; now?: QueueEntry }> {
    try {
      return { answer: await send() };
    } catch (error) {
      this.bus.publish('queue:refreshList');
      const storeId = this.users.estabSelected()?.id as number;
      // A failing lookup turns into undefined, so that the caller gets the error of the action
      // itself and not of this second request.
      const now = await this.service.findEntry(storeId, this.queue().uuid as string).catch(() => undefined);
      if (now) {
        this.show(now);
      }
      // Suppose a call times out: if the entry now reads NOTIFIED, the call counts as made and
      // returns without an answer; if it still reads IN_QUEUE, the error is thrown. An error that
      // rules out any effect is thrown even when the status fits, since another request must have
      // set it.
      if (now && mayHaveActed(error) && isMade(now)) {
        return { now };
      }
      throw error;
    }
  }

  /** The lists may have let go of the entry meanwhile. */
  private show(entry: QueueEntry): void {
    // Setting a model also emits its change, which a destroyed component should no longer do.
    if (!this.destroyRef.destroyed) {
      this.queue.set(entry);
    }
  }

  protected async showOptions(event: Event): Promise<void> {
    const code = this.queue().status?.code;
    // IN_QUEUE offers editing and resending, NOTIFIED offers these and undoing, and any other
    // status offers undoing alone.
    const active = code === 'IN_QUEUE' || code === 'NOTIFIED';
    const actionOptions = [
      ...(active ? [new PopoverOption(1, 'Alterar')] : []),
      ...(code === 'IN_QUEUE' ? [] : [new PopoverOption(2, 'Desfazer última ação')]),
      ...(active
        ? [new PopoverOption(3, code === 'IN_QUEUE' ? 'Reenviar link pelo WhatsApp' : 'Chamar novamente pelo WhatsApp')]
        : []),
    ];
    // When nothing is chosen the id is undefined and no case applies.
    switch ((await this.navigator.choose(event, { actionOptions }))?.id) {
      case 1:
        return this.showQueueModal();
      case 2:
        return this.showAlertRollback();
      case 3:
        return this.bus.publish('queue:sendInfoByWhatsApp', this.queue());
    }
  }

  protected async showWhatsOptions(event: Event): Promise<void> {
    const entry = this.queue();
    // A status that isn't listed here yields no text, which leaves the plain contact as the only
    // option.
    const again: Partial<Record<QueueStatus['code'], string>> = {
      IN_QUEUE: 'Reenviar link pelo WhatsApp manual',
      NOTIFIED: 'Chamar novamente pelo WhatsApp',
    };
    const text = entry.status && again[entry.status.code];
    const actionOptions = [
      new PopoverOption(1, 'Entrar em contato pelo WhatsApp'),
      ...(text ? [new PopoverOption(2, text)] : []),
    ];
    const chosen = await this.navigator.choose(event, { actionOptions });
    if (chosen?.id === 1) {
      await this.contact.callWhatsApp(entry.customer ?? {});
    } else if (chosen) {
      this.bus.publish('queue:sendInfoByWhatsApp', entry);
    }
  }

  private async showAlertRollback(): Promise<void> {
    const entry = this.queue();
    const { customer, quota, events } = entry;
    // The last event names the action to be undone; without a label the question simply leaves the
    // name out.
    const label = events?.at(-1)?.label;
    const action = label ? html` <b>"${label}"</b>` : '';
    await this.attempts.confirm({
      title: 'Desfazer ação',
      message: html`Tem certeza que deseja desfazer a última ação${action} para o cliente <b>${customer?.name}, ${quota} pessoas</b>?`,
      accept: 'Desfazer',
      closeFirst: true,
      // Hands over the entry as it was when the question was asked, because its number of events
      // is what the undoing is measured against.
      action: () => this.rollbackStatus(entry),
    });
  }

  /** Each undoing goes one step further back: none may start from what was on screen before a lost answer. */
  private async rollbackStatus({ uuid, events }: QueueEntry): Promise<void> {
    try {
      // The status after undoing isn't known beforehand, so the count of events decides: with
      // three events held, finding two means it was undone, finding three means it wasn't.
      await this.change(
        () => this.service.rollbackStatus(uuid as string),
        (now) => (now.events?.length ?? 0) < (events?.length ?? 0),
      );
    } catch (error) {
      // Closes the dialog when the step may have been undone unnoticed, since another tap could
      // then undo one more. Other errors leave it open for a new try.
      if (mayHaveActed(error)) {
        this.bus.publish('queue:closeModalDetails');
      }
      throw error;
    }
    // Asks for a reload in place of 'queue:action', so the entry gets its list from fresh data and
    // no message to the customer is started.
    this.bus.publish('queue:refreshList');
    this.bus.publish('queue:closeModalDetails');
  }

  private async showQueueModal(): Promise<void> {
    // A dismissed dialog yields no result, and nothing changes here. After saving, the entry is
    // shown at once without waiting for the lists.
    const result = await this.navigator.openModal('ModalSaveQueue', { queue: this.queue() });
    if (result) {
      this.bus.publish('queue:refreshList');
      this.show(result.queue);
    }
  }
}
