import { staff, type Access } from '../../access.ts';
import { refused } from '../../http/answers.ts';
import type { Call } from '../../http/call.ts';
import { ADMIN, ATTENDANT, MANAGER, type Authority } from '../../world/accounts.ts';
import { Menu, type MenuItem, type Product } from './menu.ts';

export const menuRoles: Authority[] = [ADMIN, MANAGER, ATTENDANT];

/** Staff who keep the menu that holds the item whose id is in `field`. */
export function menuStaff(type: MenuItem, field: string, ...roles: Authority[]): Access {
  const store = ({ world, input }: Call): number => world.use(Menu).storeOf(type, input.number(field));
  return staff({ store }, ...(roles.length > 0 ? roles : menuRoles));
}

/** The same for changes of a product and what belongs to it, which its creator may have kept to themself. */
export function productEditors(type: Exclude<MenuItem, 'CATEGORY'>, field: string, ...roles: Authority[]): Access {
  return (call) => {
    menuStaff(type, field, ...roles)(call);
    requireUnlocked(call, call.world.use(Menu).productOf(type, call.input.number(field)));
  };
}

export function requireUnlocked(call: Call, ...products: Product[]): void {
  if (products.some((product) => isLocked(call, product))) {
    throw refused('Este produto só pode ser alterado por quem o criou.');
  }
}

export const isLocked = ({ user }: Call, { onlyChangedByCreator, creatorId }: Product): boolean =>
  onlyChangedByCreator && creatorId !== undefined && creatorId !== user.id;
