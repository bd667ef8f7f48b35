type Values = Readonly<Record<string, unknown>>;

const encodeText = (value: unknown): string => encodeURIComponent(String(value));
const isGiven = (value: unknown): boolean => value !== null && value !== undefined;

/** Fills each `{name}` of a template, lists with commas between; those without a value stay. */
export function buildUrlPathParams(values: Values, template: string): string;
export function buildUrlPathParams(values: Values | undefined, template: string): string | undefined;
export function buildUrlPathParams(values: Values | undefined, template: string): string | undefined {
  if (!values) {
    return undefined;
  }
  return Object.entries(values)
    .filter(([, value]) => isGiven(value))
    .reduce((url, [name, value]) => url.replace(`{${name}}`, () => [value].flat().map(encodeText).join(',')), template);
}

/** A query (without "?") of the fields that have a value. */
export function buildUrlParams(values: Values): string;
export function buildUrlParams(values: Values | undefined): string | undefined;
export function buildUrlParams(values: Values | undefined): string | undefined {
  if (!values) {
    return undefined;
  }
  const given = Object.entries(values).filter(([, value]) => isGiven(value));
  return new URLSearchParams(given.map(([name, value]) => [name, String(value)])).toString();
}
