/*
 * Checks the text and the amounts that a statement line gets from a received record. Codes come in
 * mixed case on purpose, since matching must ignore it, and a failed transfer reads as a reversal
 * only when its amount is positive.
 */
import { AccountStatement } from './account-statement';

it.each<[string, ConstructorParameters<typeof AccountStatement>[0]]>([
  ['Estorno por falha na transferência', { type: 'TRANSFER', amount: 50, movementObject: { type: 'TED', status: 'failed' } }],
  ['Transferência TED', { type: 'TRANSFER', amount: -50, movementObject: { type: 'ted', status: 'FAILED' } }],
  ['Transferência entre Contas', { type: 'TRANSFER', amount: 5, movementObject: { type: 'inter_recipient' } }],
  ['Serviços de gateway', { type: 'FEE_COLLECTION', movementObject: {} }],
  ['Disputa', { type: 'PAYABLE', movementObject: { type: 'chargeback', paymentMethod: 'PIX' } }],
  ['PIX (antecipação)', { type: 'PAYABLE', movementObject: { type: 'CREDIT', paymentMethod: 'pix', anticipationFee: 1 } }],
  ['Cartão de débito', { type: 'PAYABLE', movementObject: { paymentMethod: 'DEBIT_CARD', anticipationFee: 0 } }],
  ['-', { type: 'PAYABLE', movementObject: {} }],
  ['Estorno', { type: 'refund', paymentType: 'CREDIT_CARD' }],
  ['', { type: 'OTHER' }],
])('reads "%s"', (description, line) => {
  expect(new AccountStatement(line).description).toBe(description);
});

it.each([
  [10, 1, 10.99, 1.99],
  [-10, -1, -10.99, -1.99],
])('puts the fixed fee back on a card payment of %d', (amount, fee, fullAmount, fullFee) => {
  // The fee is put back only because there is no movementObject and the payment type is a credit
  // card.
  const line = new AccountStatement({ amount, fee, paymentType: 'credit_card' });
  // The 0.99 is added to amount and fee alike, so it cancels out in the total: 10.99 - 1.99 is
  // still 10 - 1.
  expect([line.amount, line.fee, line.total]).toEqual([fullAmount, fullFee, amount - fee]);
  expect(line.description).toBe('Cartão de Crédito');
});
