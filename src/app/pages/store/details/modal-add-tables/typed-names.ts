/** As sectors and identifications are typed: in capitals, never two blanks in a row. */
export const toCapitals = (typed: string): string => typed.toUpperCase().replace(/ {2,}/g, ' ');

/** Refuses a text of blanks too. */
export const notBlank =
  (message: string) =>
  ({ value }: { value: () => string }) =>
    value().trim() ? undefined : { kind: 'required', message };
