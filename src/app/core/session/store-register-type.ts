/** How a new store is registered. */
export enum StoreRegisterType {
  /** The public sign-up. */
  DEFAULT,
  /** A branch of the selected store. */
  BRANCH,
  /** A store inside the selected place. */
  PLACE_STORE,
}
