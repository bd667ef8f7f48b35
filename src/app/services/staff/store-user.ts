/*
 * Builds a staff user from a received record, with status and authority turned into enum members,
 * and writes it back as the bodies that requests send.
 */
import { Authority } from '../../core/model/authority';
import { Received, toMember } from '../../core/model/record-enum';
import { UserStatus } from '../../core/model/status';

/** A staff user of a store or place. */
export class StoreUser {
  id?: number;
  name?: string;
  /** The e-mail address that signs in. */
  username?: string;
  status?: UserStatus;
  authority?: Authority;

  constructor(received?: Received<StoreUser>) {
    Object.assign(this, received);
    this.username ||= '';
    this.status = toMember(this.status, UserStatus);
    this.authority = toMember(this.authority, Authority);
  }

  toJson(nameOnly: boolean): object {
    // Status is sent in neither form, so a change to it stays on this object.
    const { id, name, username, authority } = this;
    return nameOnly ? { id, name } : { id, name, username, authority: authority?.code };
  }

  toUserPlaceJson(nameOnly: boolean): object {
    return { user: this.toJson(nameOnly) };
  }
}
