/*
 * Turns a store's status and opening into what the staff see and can do. describeStatus gives the
 * line for the status button and passes an active store on to describeOpening; findStatusActions
 * lists the actions for the same state from two tables. The results depend on the arguments alone,
 * apart from the clock that explain reads. Descriptions and titles are text keys, left to be
 * translated where they are shown.
 */
import { Status } from '../../core/model/status';
import { Establishment } from '../../core/session/establishment';
import { html, Markup } from '../../core/text/markup';

export enum StoreStatusAction {
  /**
   * Is 0, so an action has to be compared with undefined, not tested for truth.
   */
  PUBLISH,
  OPEN,
  KEEP_OPEN,
  PAUSE,
  UNPAUSE,
  CLOSE,
}

export interface StoreStatusLine {
  description: string;
  subdescription?: string;
  css: 'dark' | 'green' | 'primary' | 'red';
  icon?: string;
  /** What the staff might do next. */
  hint?: { description: Markup; btnLabel: string; action: StoreStatusAction };
}

/**
 * Just the fields read here, so a test can pass a plain object.
 */
type StoreState = Pick<Establishment, 'status' | 'openingStatus' | 'nextOpeningDate' | 'nextClosingDate'>;

const AUTOMATIC = 'horário automático';
/** Whether the hours or somebody's hand opened or closed it: what was done by hand has an end. */
const explain = (until: number | undefined): string => ((until ?? 0) > Date.now() ? 'manualmente' : AUTOMATIC);

/** @param ready nothing is left to set up; not known counts as no */
export function describeStatus(store: StoreState, ready: boolean): StoreStatusLine {
  // A store without a status takes its description from UNKNOWN.
  const status = store.status ?? Status.UNKNOWN;
  switch (status.code) {
    case 'DRAFT':
      return ready
        ? {
            description: 'GENERAL.READY_TO_PUBLISH',
            css: 'green',
            icon: 'checkmark',
            hint: {
              description: html`Seu estabelecimento está <b>pronto</b> para ser publicado! Gostaria de publicá-lo agora?`,
              btnLabel: 'GENERAL.PUBLISH',
              action: StoreStatusAction.PUBLISH,
            },
          }
        : { description: status.description, css: 'dark', icon: 'create' };
    // The opening counts only here: a paused store is described as paused whatever its
    // openingStatus.
    case 'ACTIVE':
      return describeOpening(store, ready);
    case 'PAUSED':
      return {
        description: status.description,
        css: 'primary',
        icon: 'pause',
        hint: ready
          ? {
              description: html`Seu estabelecimento encontra-se <b>PAUSADO</b> no momento e não está recebendo pedidos.`,
              btnLabel: 'GENERAL.UNPAUSE',
              action: StoreStatusAction.UNPAUSE,
            }
          : undefined,
      };
    case 'CANCELED':
      return { description: status.description, css: 'red', icon: 'close-circle' };
    default:
      return { description: status.description, css: 'dark' };
  }
}

function describeOpening(store: StoreState, ready: boolean): StoreStatusLine {
  const icon = 'radio-button-on';
  switch (store.openingStatus) {
    case 'OPEN':
      // With nextClosingDate a minute ahead, or Infinity as StatusChanges sets it, the second line
      // is 'manualmente'; with none, or one in the past, it is 'horário automático'.
      return { description: 'GENERAL.OPENED', subdescription: explain(store.nextClosingDate), css: 'green', icon };
    case 'CLOSED':
      return { description: 'GENERAL.CLOSED', subdescription: explain(store.nextOpeningDate), css: 'red', icon };
    case 'CLOSE_SOON':
      // The dates aren't looked at here: the second line names the automatic hours even with
      // nextClosingDate ahead.
      return {
        description: 'GENERAL.CLOSE_SOON',
        subdescription: AUTOMATIC,
        css: 'primary',
        icon,
        hint: ready
          ? {
              description: html`Seu estabelecimento irá fechar em breve.`,
              btnLabel: 'GENERAL.KEEP_OPEN',
              action: StoreStatusAction.KEEP_OPEN,
            }
          : undefined,
      };
    default:
      return { description: Status.ACTIVE.description, css: 'dark' };
  }
}

/**
 * Stands below the enum and above the tables, which use these names as soon as the module loads.
 */
const { PUBLISH, OPEN, KEEP_OPEN, PAUSE, UNPAUSE, CLOSE } = StoreStatusAction;

const TITLES: Readonly<Record<StoreStatusAction, string>> = {
  [PUBLISH]: 'GENERAL.PUBLISH',
  [OPEN]: 'GENERAL.OPEN',
  [KEEP_OPEN]: 'GENERAL.KEEP_OPEN',
  [PAUSE]: 'GENERAL.PAUSE',
  [UNPAUSE]: 'GENERAL.UNPAUSE',
  [CLOSE]: 'GENERAL.CLOSE_EARLY',
};

/**
 * Actions are offered in the order listed; an opening without an entry offers none.
 */
const BY_OPENING: Readonly<Record<string, readonly StoreStatusAction[]>> = {
  OPEN: [CLOSE, PAUSE],
  CLOSE_SOON: [KEEP_OPEN, CLOSE, PAUSE],
  CLOSED: [OPEN],
};
const BY_STATUS: Readonly<Record<string, readonly StoreStatusAction[]>> = { DRAFT: [PUBLISH], PAUSED: [UNPAUSE] };

/** What the managers can do about a store's status, with the names of it. */
export function findStatusActions({ status, openingStatus = '' }: StoreState): { action: StoreStatusAction; title: string }[] {
  // Only an active store is looked up by its opening, so a paused one offers UNPAUSE alone even if
  // its openingStatus is 'OPEN'.
  const actions = status?.code === 'ACTIVE' ? BY_OPENING[openingStatus] : BY_STATUS[status?.code ?? ''];
  return (actions ?? []).map((action) => ({ action, title: TITLES[action] }));
}
