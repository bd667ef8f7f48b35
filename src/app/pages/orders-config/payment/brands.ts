/*
 * Holds the rules for the brands of a payment method. The available brands are the buttons with
 * their state, while brands lists the names taken; taking, dropping and adding change both
 * together, in a copy. Adding checks nothing itself, so findBrandFault has to come first.
 */
import { html, Markup } from '../../../core/text/markup';
import type { AcceptedPaymentMethod } from '../../../services/store/payment-methods';

const isSame = (a: string, b: string): boolean => a.toLowerCase() === b.toLowerCase();

/** Takes a brand, or takes it no more, in whatever case it was stored. */
export function selectBrand(method: AcceptedPaymentMethod, name: string): AcceptedPaymentMethod {
  // Turns the state of the button with exactly this name around; a name without a button counts as
  // not taken.
  const accepted = !method.brandsAvailable.find((brand) => brand.name === name)?.accepted;
  // Removes every spelling: with visa and VISA stored, dropping Visa leaves neither, and taking it
  // again adds it once.
  const others = method.brands.filter((brand) => !isSame(brand, name));
  return {
    ...method,
    brandsAvailable: method.brandsAvailable.map((brand) => (brand.name === name ? { name, accepted } : brand)),
    brands: accepted ? [...others, name] : others,
  };
}

/** Why a typed brand can't be added; nothing when it can. */
export function findBrandFault({ brandsAvailable }: AcceptedPaymentMethod, typed: string): string | Markup | undefined {
  if (!typed.trim()) {
    return 'Informe uma bandeira válida.';
  }
  if (typed.length > 20) {
    return 'A bandeira deve ter no máximo 20 caracteres.';
  }
  return brandsAvailable.some(({ name }) => isSame(name, typed.trim()))
    ? html`A bandeira ${typed} já existe. Selecione a bandeira ou digite o nome de uma nova bandeira.`
    : undefined;
}

export const addBrand = (method: AcceptedPaymentMethod, name: string): AcceptedPaymentMethod => ({
  ...method,
  brandsAvailable: [...method.brandsAvailable, { name, accepted: true }],
  brands: [...method.brands, name],
});
