/*
 * Runs findMissingSettings() on stores with different settings and checks both the segment and the
 * message.
 */
import { Establishment } from '../../core/session/establishment';
import { findMissingSettings } from './missing-settings';

describe('findMissingSettings', () => {
  // The full stop right after "recebe" keeps this from matching the longer text about payment.
  const kinds = /os tipos de pedidos de recebe\. Deseja/;
  const kindsAndPayment = /os tipos de pedidos de recebe, <b>além das formas de pagamento<\/b>\. Deseja/;
  it.each([
    [{ offerPickup: true, allowPayLater: true }, undefined, undefined],
    [{ allowPayLater: true }, kinds, undefined],
    [{}, kindsAndPayment, undefined],
    [{ acceptDelivery: true }, /primeiro definir as formas de pagamento\. Deseja/, 'payment'],
  ])('of a store with %o', (settings, message, segment) => {
    const missing = findMissingSettings(new Establishment(settings));
    expect(missing?.segment).toBe(segment);
    // No result becomes '', which /^$/ accepts.
    expect(missing?.message.html ?? '').toMatch(message ?? /^$/);
  });
});
