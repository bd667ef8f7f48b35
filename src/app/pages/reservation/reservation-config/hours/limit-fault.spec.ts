/*
 * Runs findLimitFault through a table of typed texts: empty, not a number, negative, clashing with
 * the other limit, equal to it, and zero.
 */
import { findLimitFault, Limit } from './limit-fault';

/**
 * Both limits are set, so that each can clash with the other.
 */
const row = { minApprovalLimit: 4, approvalLimit: 6 };

it.each<[Limit, string, RegExp | undefined]>([
  ['minApprovalLimit', '', /Insira um valor/],
  ['minApprovalLimit', 'abc', /válido/],
  ['approvalLimit', '-2', /válido/],
  ['minApprovalLimit', '8', /menor que o valor máximo. O valor máximo atual é 6$/],
  ['approvalLimit', '3', /maior que o valor mínimo. O valor mínimo atual é 4$/],
  ['minApprovalLimit', '6', undefined],
  ['approvalLimit', '4', undefined],
  ['approvalLimit', '0', undefined],
])('%s of "%s"', (limit, typed, expected) => {
  const fault = findLimitFault(row, limit, typed);
  // Undefined in the table means that the text must be accepted.
  if (expected) {
    expect(fault).toMatch(expected);
  } else {
    expect(fault).toBeUndefined();
  }
});
