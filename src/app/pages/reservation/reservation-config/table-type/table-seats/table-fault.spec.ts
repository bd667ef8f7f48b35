/*
 * Runs the table check with one field changed per case, so that the named check is the first to
 * fail.
 */
import { ReservationSector, SectorTableConfig } from '../../../../../services/reservation/reservation-hours';
import { findTableFault } from './table-fault';

const sectors = [new ReservationSector({ id: 1, name: '<i>Bar</i>' })];
/**
 * Sits exactly on both upper limits: one table or seat more is a fault.
 */
const table = { sectorId: 1, tableQuantity: 1000, seatQuantity: 100, reservationFee: 1 };

it.each([
  ['the most that is allowed', {}, undefined],
  ['no fee', { reservationFee: 0 }, undefined],
  ['a sector that is gone', { sectorId: 2 }, /Setor<\/b> não/],
  ['no tables', { tableQuantity: 0 }, /Qtde Mesas/],
  ['too many tables', { tableQuantity: 1001 }, /1000 \(mil\)/],
  ['no seats', { seatQuantity: null }, /Qtde Lugares/],
  ['too many seats', { seatQuantity: 101 }, /100 \(cem\)/],
  ['a fee of cents', { reservationFee: 0.5 }, /setor &lt;i&gt;Bar&lt;\/i&gt; com 100 lugares/],
])('%s', (_, changes, expected) => {
  // The fee check is on: 0 and 1 pass, 0.5 does not.
  const fault = findTableFault(new SectorTableConfig({ ...table, ...changes }), sectors, true)?.html;
  if (expected) {
    expect(fault).toMatch(expected);
  } else {
    expect(fault).toBeUndefined();
  }
});
