import type { Establishment } from '../../core/session/establishment';

/** The place that delivers for a store bound to it, and may take its payments too; nothing where the store does so itself. */
export const findManagingPlace = ({ place, placeManagementsType }: Establishment): Establishment['place'] =>
  placeManagementsType && placeManagementsType !== 'UNINFORMED' ? place : undefined;
