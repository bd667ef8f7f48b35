/*
 * Keeps settings as text under an owner and a key. `value` and `save` both search through `of`, so
 * they agree on which record belongs to an owner.
 */
import type { Owner } from '../world/accounts.ts';
import { Table } from '../world/table.ts';

export interface Param {
  id: number;
  type: 'STORE' | 'PLACE';
  referenceId: number;
  key: string;
  value: string;
}

/**
 * Maps the key under which a channel is saved to the name shown in a store's `notificationParams`.
 */
export const channels: Record<string, string> = {
  SMS_NOTIFICATION: 'SMS',
  WHATSAPP_NOTIFICATION_AUTO: 'WHATSAPP_AUTO',
  WHATSAPP_NOTIFICATION_MANUAL: 'WHATSAPP_MANUAL',
};

/** Single settings of a store or place, kept as text. */
export class Params {
  private readonly params = new Table<Param>(601);

  of(owner: Owner): Param[] {
    const { type, referenceId } = reference(owner);
    // The type must match too, since a store and a place can share the same number.
    return this.params.filter((param) => param.type === type && param.referenceId === referenceId);
  }

  value(owner: Owner, key: string): string | undefined {
    return this.of(owner).find((param) => param.key === key)?.value;
  }

  /**
   * Changes an existing record in place, so its id stays and an owner has one record for each key.
   */
  save(owner: Owner, key: string, value: string): Param {
    const param = this.of(owner).find((candidate) => candidate.key === key);
    if (!param) return this.params.add({ ...reference(owner), key, value });
    param.value = value;
    return param;
  }
}

const reference = (owner: Owner): Pick<Param, 'type' | 'referenceId'> =>
  'store' in owner ? { type: 'STORE', referenceId: owner.store } : { type: 'PLACE', referenceId: owner.place };
