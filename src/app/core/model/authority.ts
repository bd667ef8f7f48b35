/** The role of a user in a store or place. ADMIN's code is 0: compare codes, never test them for truth. */
export const Authority = {
  ADMIN: { code: 0, description: 'USER.ADMIN' },
  MANAGER: { code: 1, description: 'USER.MANAGER' },
  ATTENDANT: { code: 2, description: 'USER.ATTENDANT' },
  KITCHEN: { code: 3, description: 'USER.KITCHEN' },
  DELIVERYMAN: { code: 6, description: 'USER.DELIVERYMAN' },
} as const;
export type Authority = (typeof Authority)[keyof typeof Authority];

export const hasAuthority = (roles: readonly Authority[], role: Authority | undefined): boolean =>
  roles.some(({ code }) => code === role?.code);

export const MANAGERS: readonly Authority[] = [Authority.ADMIN, Authority.MANAGER];
export const FRONT_OF_HOUSE: readonly Authority[] = [...MANAGERS, Authority.ATTENDANT];
