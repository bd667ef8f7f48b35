/*
 * Checks describeStatus and findStatusActions against one table, so the line shown and the actions
 * offered for a state are tested together. Each row gives a store, then the description, second
 * line, hinted action and list of actions expected of it.
 */
import { Status } from '../../core/model/status';
import { describeStatus, findStatusActions, StoreStatusAction } from './store-status';

const { PUBLISH, OPEN, KEEP_OPEN, PAUSE, UNPAUSE, CLOSE } = StoreStatusAction;
/**
 * A minute ahead, so still in the future when the rows run; that makes an opening or closing count
 * as done by hand.
 */
const later = Date.now() + 60_000;

describe('the status of a store', () => {
  it.each([
    [{ status: Status.DRAFT }, 'GENERAL.READY_TO_PUBLISH', undefined, PUBLISH, [PUBLISH]],
    [{ status: Status.PAUSED }, 'GENERAL.PAUSED', undefined, UNPAUSE, [UNPAUSE]],
    [{ status: Status.ACTIVE, openingStatus: 'OPEN' }, 'GENERAL.OPENED', 'horário automático', undefined, [CLOSE, PAUSE]],
    [
      { status: Status.ACTIVE, openingStatus: 'OPEN', nextClosingDate: later },
      'GENERAL.OPENED',
      'manualmente',
      undefined,
      [CLOSE, PAUSE],
    ],
    [
      { status: Status.ACTIVE, openingStatus: 'CLOSED', nextOpeningDate: later },
      'GENERAL.CLOSED',
      'manualmente',
      undefined,
      [OPEN],
    ],
    [
      { status: Status.ACTIVE, openingStatus: 'CLOSE_SOON', nextClosingDate: later },
      'GENERAL.CLOSE_SOON',
      'horário automático',
      KEEP_OPEN,
      [KEEP_OPEN, CLOSE, PAUSE],
    ],
    [{ status: Status.ACTIVE }, 'GENERAL.ACTIVE', undefined, undefined, []],
    [{ status: Status.SUSPEND }, 'GENERAL.SUSPEND', undefined, undefined, []],
  ])('%o', (store, description, subdescription, hint, actions) => {
    const line = describeStatus(store, true);
    // PUBLISH is 0, which toEqual tells apart from a missing hint.
    expect([line.description, line.subdescription, line.hint?.action]).toEqual([description, subdescription, hint]);
    expect(findStatusActions(store).map(({ action }) => action)).toEqual(actions);
    // The same store gives no hint in any row once it isn't ready.
    expect(describeStatus(store, false).hint).toBeUndefined();
  });
});
