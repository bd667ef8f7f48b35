/*
 * Reads and changes the staff of whatever is selected, so that its callers need not know whether
 * that is a store or a place. The ids, the own role and the roles that can be granted are derived
 * from the session and follow a change of selection.
 */
import { computed, inject, Injectable } from '@angular/core';
import type { Authority } from '../../core/model/authority';
import { removeOnce } from '../../core/saving';
import type { StoreUser } from '../../services/staff/store-user';
import { UserPageService } from '../../services/staff/user-page.service';
import { UserService } from '../../core/session/user.service';

/** Who works at the selected store, else at the selected place. */
@Injectable({ providedIn: 'root' })
export class StaffUsers {
  private readonly users = inject(UserService);
  private readonly service = inject(UserPageService);

  private readonly storeId = computed(() => this.users.estabSelected()?.id);
  private readonly placeId = computed(() => this.users.placeSelected()?.id as number);
  /** The signed-in user's own role there. */
  readonly ownRole = computed(() => (this.users.estabSelected() ?? this.users.placeSelected())?.authority);
  readonly grantableRoles = computed((): readonly Authority[] =>
    this.service.getAuthorizationList(this.ownRole(), !this.storeId()),
  );

  isSelf(user: StoreUser): boolean {
    // Without the first check, a user without an id would equal a missing session user.
    return user.id !== undefined && user.id === this.users.user()?.userId;
  }

  list(): Promise<StoreUser[]> {
    const storeId = this.storeId();
    return storeId ? this.service.getStoreUser(storeId) : this.service.getPlaceUser(this.placeId());
  }

  create(user: StoreUser): Promise<unknown> {
    const storeId = this.storeId();
    return storeId ? this.service.saveStoreUser(user, storeId) : this.service.savePlaceUser(user, this.placeId());
  }

  update(user: StoreUser): Promise<unknown> {
    return this.service.updateUser(user, this.storeId(), this.placeId(), false);
  }

  remove({ id }: StoreUser): Promise<void> {
    // Taken once before the removal starts, so a repeated request goes to the same store. The list
    // is passed along as a way to see who is still there.
    const storeId = this.storeId();
    return removeOnce(
      id,
      (id) => (storeId ? this.service.removeStoreUser(id, storeId) : this.service.removePlaceUser(id, this.placeId())),
      () => this.list(),
    );
  }
}
