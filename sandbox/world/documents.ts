const cnpjWeights = [6, 5, 4, 3, 2, 9, 8, 7, 6, 5, 4, 3, 2];
const cpfWeights = [11, 10, 9, 8, 7, 6, 5, 4, 3, 2];

/** A company number with valid check digits for a made-up company; the same `company` gives the same number. */
export const cnpj = (company: number): string => withCheckDigits(`${String(company).padStart(8, '7')}0001`, cnpjWeights);

/** The same for a person. */
export const cpf = (person: number): string => withCheckDigits(String(person).padStart(9, '7'), cpfWeights);

function withCheckDigits(digits: string, weights: number[]): string {
  for (const skipped of [1, 0]) {
    const sum = weights.slice(skipped).reduce((total, weight, index) => total + weight * Number(digits[index]), 0);
    digits += sum % 11 < 2 ? 0 : 11 - (sum % 11);
  }
  return digits;
}
