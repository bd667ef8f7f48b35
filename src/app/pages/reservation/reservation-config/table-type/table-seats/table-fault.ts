/*
 * Checks one table row and returns the first fault found as markup, or undefined if there is none.
 * The sector comes first, since the fee message needs its name.
 */
import { html, Markup } from '../../../../../core/text/markup';
import type { ReservationSector, SectorTableConfig } from '../../../../../services/reservation/reservation-hours';
import { isFeeTooSmall, SMALL_FEE } from '../../hours/reservation-week';

/**
 * Both limits are inclusive, and the messages below spell them out, so number and text must change
 * together.
 */
const MOST_TABLES = 1000;
const MOST_SEATS = 100;

/** Why a table can't be saved, as text for the staff. */
export function findTableFault(
  { sectorId, tableQuantity, seatQuantity, reservationFee }: SectorTableConfig,
  sectors: readonly ReservationSector[],
  withFee: boolean,
): Markup | undefined {
  const sector = sectors.find(({ id }) => id === sectorId);
  if (!sector) {
    return html`<b>Setor</b> não pode estar vazio`;
  }
  // Catches null as well as 0.
  if (!tableQuantity) {
    return html`<b>Qtde Mesas</b> não pode estar vazio`;
  }
  if (tableQuantity > MOST_TABLES) {
    return html`A quantidade de mesas não pode ser maior que <b>1000 (mil)</b>`;
  }
  if (!seatQuantity) {
    return html`<b>Qtde Lugares</b> não pode estar vazio`;
  }
  if (seatQuantity > MOST_SEATS) {
    return html`A quantidade de lugares por mesa não pode ser maior que <b>100 (cem)</b>`;
  }
  // The fee counts only when the caller asks for it.
  return withFee && isFeeTooSmall({ reservationFee })
    ? html`Taxa de reserva inválida para setor ${sector.name} com ${seatQuantity} lugares. ${SMALL_FEE}`
    : undefined;
}
