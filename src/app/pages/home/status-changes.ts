/*
 * Carries out a change of a store's status, from the question to the toast. run() looks the action
 * up in CHANGES, asks first if the entry has a question, and lets Attempts call change(). change()
 * sends the request, puts the accepted state into the shared estabSelected signal and then reads
 * the user anew; SetUp calls it directly, without question or toast. ACCEPTED serves twice: as the
 * state to show after a change and as the one isChanged() looks for.
 */
import { inject, Injectable } from '@angular/core';
import { Attempts } from '../../core/attempts';
import { hasAuthority, MANAGERS } from '../../core/model/authority';
import { Status } from '../../core/model/status';
import { Notices } from '../../core/notices/notices';
import { sendOrFind } from '../../core/saving';
import { Establishment } from '../../core/session/establishment';
import { UserService } from '../../core/session/user.service';
import { StoreService } from '../../services/store/store.service';
import { StoreStatusAction } from './store-status';

interface Change {
  /** Asked first. */
  question?: { title: string; message: string };
  /**
   * ACTIVE and PAUSED concern the store's status, OPEN and CLOSE its opening; change() picks the
   * request by this.
   */
  to: 'ACTIVE' | 'PAUSED' | 'OPEN' | 'CLOSE';
  done: string;
}

/**
 * Two actions may send the same: OPEN and KEEP_OPEN both ask for OPEN, PUBLISH and UNPAUSE both
 * for ACTIVE. They differ in what the user is asked or told.
 */
const CHANGES: Readonly<Record<StoreStatusAction, Change>> = {
  [StoreStatusAction.PUBLISH]: {
    question: { title: 'GENERAL.PUBLISH', message: 'GENERAL.PUBLISH_MESSAGE' },
    to: 'ACTIVE',
    done: 'Estabelecimento publicado com sucesso!',
  },
  [StoreStatusAction.OPEN]: { to: 'OPEN', done: 'Estabelecimento aberto!' },
  [StoreStatusAction.KEEP_OPEN]: {
    question: { title: 'GENERAL.KEEP_OPEN', message: 'GENERAL.KEEP_OPEN_MESSAGE' },
    to: 'OPEN',
    done: 'Estabelecimento aberto!',
  },
  [StoreStatusAction.PAUSE]: {
    question: { title: 'GENERAL.PAUSE', message: 'GENERAL.PAUSE_MESSAGE' },
    to: 'PAUSED',
    done: 'O funcionamento do seu estabelecimento foi pausado.',
  },
  [StoreStatusAction.UNPAUSE]: { to: 'ACTIVE', done: 'Estabelecimento ativado com sucesso.' },
  [StoreStatusAction.CLOSE]: {
    question: { title: 'GENERAL.CLOSE_STORE', message: 'GENERAL.CLOSE_MESSAGE' },
    to: 'CLOSE',
    done: 'Seu estabelecimento foi fechado.',
  },
};

/** How the store stands from then on. What was done by hand has an end, which only the platform knows. */
const ACCEPTED: Readonly<Record<Change['to'], Partial<Establishment>>> = {
  ACTIVE: { status: Status.ACTIVE },
  PAUSED: { status: Status.PAUSED },
  OPEN: { openingStatus: 'OPEN', nextClosingDate: Infinity },
  CLOSE: { openingStatus: 'CLOSED', nextOpeningDate: Infinity },
};

/** Publishes, opens, pauses and closes the selected store. */
@Injectable({ providedIn: 'root' })
export class StatusChanges {
  private readonly users = inject(UserService);
  private readonly stores = inject(StoreService);
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);

  async run(storeId: number, action: StoreStatusAction): Promise<void> {
    // Comes before the question, so others learn whom to ask instead of confirming in vain.
    if (action === StoreStatusAction.PUBLISH && !hasAuthority(MANAGERS, this.users.estabSelected()?.authority)) {
      await this.notices.showOKAlert('', 'Para publicar, por gentileza, peça ao Gerente ou Administrador.');
      return;
    }
    const { question, to, done } = CHANGES[action];
    const change = () => this.change(storeId, to);
    const changed = question
      ? await this.attempts.confirm({ ...question, accept: question.title, action: change })
      : await this.attempts.run(change, 'StatusChanges');
    if (changed) {
      this.notices.showToast(done);
    }
  }

  /** The store's record is read again with it; when that fails, it shows what was accepted. */
  async change(storeId: number, to: Change['to']): Promise<void> {
    await sendOrFind(
      () => (to === 'OPEN' || to === 'CLOSE' ? this.stores.openClose(storeId, to) : this.stores.changeStatus(storeId, to)),
      () => this.isChanged(storeId, to),
    );
    // A new Establishment is needed, as a signal compares by identity and wouldn't report one
    // changed in place. If another store has been selected meanwhile, it stays as it is.
    this.users.estabSelected.update((store) =>
      store?.id === storeId ? Object.assign(new Establishment(store), ACCEPTED[to]) : store,
    );
    await this.users.loadUser(true);
  }

  private async isChanged(storeId: number, to: Change['to']): Promise<boolean> {
    // Has to finish before estabSelected is read, or the old record would be judged.
    await this.users.loadUser(true);
    const [store, { status, openingStatus }] = [this.users.estabSelected(), ACCEPTED[to]];
    // Codes are compared, as a freshly read status may be another object. CLOSE has no status in
    // ACCEPTED, so there openingStatus has to be 'CLOSED'.
    return store?.id === storeId && (status ? store.status?.code === status.code : store.openingStatus === openingStatus);
  }
}
