import { inject, Injectable } from '@angular/core';
import { Attempts } from '../../core/attempts';
import { latest } from '../../core/latest';
import { Busy } from '../../core/notices/busy';
import { Notices } from '../../core/notices/notices';
import { windowStore } from '../../core/platform/preferences';
import { ApiError } from '../../core/rest/api-error';
import { UserService } from '../../core/session/user.service';
import { StorePendency } from '../../services/store/store-pendency';
import { StoreService } from '../../services/store/store.service';
import { StatusChanges } from './status-changes';

/** What the selected store still has to set up. Belongs to the page that provides it. */
@Injectable()
export class SetUp {
  private readonly users = inject(UserService);
  private readonly stores = inject(StoreService);
  private readonly changes = inject(StatusChanges);
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly busy = inject(Busy);
  private pausing = false;

  /** Its failures stay silent: the list is kept, and without one the store can't be published. */
  readonly pendencies = latest((storeId: number) => this.stores.checkPendencies(storeId));

  /** A store that takes orders can't go on with something missing. */
  async pauseIncomplete(storeId: number): Promise<void> {
    const refused = `automaticPauseRefused-${this.users.user()?.userId}-${storeId}`;
    if (this.pausing || windowStore.get(refused)) {
      return;
    }
    this.pausing = true;
    // a refusal may load the whole app anew, and the next try would do so again
    windowStore.set(refused, 'true');
    try {
      await this.busy.run(() => this.changes.change(storeId, 'PAUSED'));
      windowStore.remove(refused);
      await this.notices.showOKAlert(
        'Pendências',
        'Foram encontradas algumas pendências no seu estabelecimento. Para sua comodidade, ele será pausado automaticamente para evitar problemas operacionais. Resolva os problemas listados e publique novamente.',
      );
    } catch (error) {
      if (!(error instanceof ApiError && error.status === 403)) {
        windowStore.remove(refused);
      }
    } finally {
      this.pausing = false;
    }
  }

  /** Yields whether an optional one was put aside. */
  ignore(storeId: number, pendency: StorePendency): Promise<boolean> {
    const { code } = pendency.pendingType;
    return this.attempts.confirm({
      title: `PENDENCY.${code}`,
      message: `PENDENCY.IGNORE_${code}_PENDENCY_MESSAGE`,
      accept: 'Ignorar',
      action: () => this.stores.updatePendencyStore(storeId, pendency),
    });
  }
}
