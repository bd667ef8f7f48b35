/** Small preferences of this device, kept as texts. Both parts of a key empty mean "all". */
const keyOf = (key: string, suffix: string | number): string => `${key}${suffix}` || 'all';

export function getBoolPrefs(key: string, suffix: string | number = '', fallback = false): boolean {
  const stored = localStorage.getItem(keyOf(key, suffix));
  return stored === null ? fallback : stored === 'true';
}

export const getCustomPrefs = (key: string, suffix: string | number = ''): string | undefined =>
  localStorage.getItem(keyOf(key, suffix)) ?? undefined;

export const setPrefs = (key: string, value: unknown, suffix: string | number = ''): void =>
  localStorage.setItem(keyOf(key, suffix), String(value));
