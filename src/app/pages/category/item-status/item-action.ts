/*
 * Offers editing, a change of status and deletion in a popover and resolves to the chosen action,
 * or to `undefined` without one. It carries out nothing itself.
 */
import { PopoverOption } from '../../../core/model/popover-option';
import { Status } from '../../../core/model/status';
import type { Navigator } from '../../../core/navigation/navigator';

/**
 * Counts from 1, so that no action is falsy and could pass for no choice.
 */
export enum ItemAction {
  EDIT = 1,
  CHANGE_STATUS,
  DELETE,
}

/** The small menu of an item on phones, at the button that was pressed. */
export async function chooseItemAction(
  navigator: Navigator,
  { status }: { readonly status?: Status },
  event: Event,
): Promise<ItemAction | undefined> {
  // Decides only the label; the action returned is the same in both directions.
  const active = status?.code === Status.ACTIVE.code;
  const actionOptions = [
    new PopoverOption(ItemAction.EDIT, 'GENERAL.EDIT'),
    new PopoverOption(ItemAction.CHANGE_STATUS, active ? 'GENERAL.INACTIVATE' : 'GENERAL.ACTIVATE'),
    new PopoverOption(ItemAction.DELETE, 'GENERAL.DELETE'),
  ];
  return (await navigator.choose(event, { actionOptions }))?.id;
}
