/** What can be done with a product in the list, besides opening it. */
export enum ProductOptionAction {
  DUPLICATE,
  CHANGE_CATEGORY,
  CHANGE_MENU_AVAILABILITY,
  CHANGE_STATUS,
  DELETE,
}
