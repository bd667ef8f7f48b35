/** Without accents and in lower case, for searches and links. */
export const simplify = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();

export const capitalizeFirst = (text: string | undefined): string => (text ? text[0].toUpperCase() + text.slice(1) : '');

/** The number a text reads as, else the value unchanged; an empty text is 0. */
export function getNumericValueIfPossible<T>(value: T): T | number {
  return typeof value === 'string' && !Number.isNaN(Number(value)) ? Number(value) : value;
}

/** The id of a created item. */
export const getIdFromLocationPath = (location: string | undefined): string | undefined =>
  location ? location.slice(location.lastIndexOf('/') + 1) : undefined;

let money: Intl.NumberFormat | undefined;

/** "1.234,50", where the currency is told elsewhere. */
export function formatAmount(value: number | null | undefined): string {
  // made when first needed: a browser's first formatter takes it longer than the rest of the main script
  money ??= new Intl.NumberFormat('pt-BR', { minimumFractionDigits: 2, maximumFractionDigits: 2 });
  return money.format(value ?? 0);
}

/** The same, but empty for an amount that isn't known. */
export const formatKnownAmount = (value: number | null | undefined): string =>
  typeof value === 'number' ? formatAmount(value) : '';

/** "R$ 1.234,50" */
export const formatMoney = (value: number | null | undefined): string => `R$ ${formatAmount(value)}`;
