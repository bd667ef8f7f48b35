import { html, Markup } from '../../../../../core/text/markup';
import type { ReservationSector, SectorTableConfig } from '../../../../../services/reservation/reservation-hours';
import { isFeeTooSmall, SMALL_FEE } from '../../hours/reservation-week';

const MOST_TABLES = 1000;
const MOST_SEATS = 100;

/** The first fault of the tables, as text for the staff. */
export function findTableFault(
  tables: readonly SectorTableConfig[],
  sectors: readonly ReservationSector[],
  withFee: boolean,
): Markup | undefined {
  for (const table of tables) {
    const sector = sectors.find(({ id }) => id === table.sectorId);
    if (!sector) {
      return html`<b>Setor</b> não pode estar vazio`;
    }
    if (!table.tableQuantity) {
      return html`<b>Qtde Mesas</b> não pode estar vazio`;
    }
    if (table.tableQuantity > MOST_TABLES) {
      return html`A quantidade de mesas não pode ser maior que <b>1000 (mil)</b>`;
    }
    if (!table.seatQuantity) {
      return html`<b>Qtde Lugares</b> não pode estar vazio`;
    }
    if (table.seatQuantity > MOST_SEATS) {
      return html`A quantidade de lugares por mesa não pode ser maior que <b>100 (cem)</b>`;
    }
    if (withFee && isFeeTooSmall(table)) {
      return html`Taxa de reserva inválida para setor ${sector.name} com ${table.seatQuantity} lugares. ${SMALL_FEE}`;
    }
  }
  return undefined;
}
