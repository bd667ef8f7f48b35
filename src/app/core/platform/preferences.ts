/** Under this name: the e-mail of the last sign-in on this device. */
export const LAST_USER = 'lastUserLogged';

/** What the browser refuses to keep lasts until the app is closed. */
const refused = new Map<string, string>();

/** The device's store for small texts, which works also where a browser allows none. */
export const textStore = {
  get(key: string): string | undefined {
    try {
      return refused.get(key) ?? localStorage.getItem(key) ?? undefined;
    } catch {
      return undefined;
    }
  },

  set(key: string, value: string): void {
    try {
      localStorage.setItem(key, value);
      refused.delete(key);
    } catch {
      refused.set(key, value);
    }
  },

  remove(key: string): void {
    refused.delete(key);
    try {
      localStorage.removeItem(key);
    } catch {
      // nothing is kept there
    }
  },

  /** Tells what another window of the console puts there. */
  follow(key: string, onChange: (value: string | undefined) => void): void {
    addEventListener('storage', (event) => {
      if (event.key === key) {
        onChange(event.newValue ?? undefined);
      }
    });
  },
};

/** A window's own small texts: they outlast its reloads, and other windows don't see them. */
export const windowStore = {
  get(key: string): string | undefined {
    try {
      return sessionStorage.getItem(key) ?? undefined;
    } catch {
      return undefined;
    }
  },

  /** Yields whether the browser keeps it. */
  set(key: string, value: string): boolean {
    try {
      sessionStorage.setItem(key, value);
      return true;
    } catch {
      return false;
    }
  },

  remove(key: string): void {
    try {
      sessionStorage.removeItem(key);
    } catch {
      // nothing is kept there
    }
  },
};

/** Both parts of a key empty mean "all". */
const keyOf = (key: string, suffix: string | number): string => `${key}${suffix}` || 'all';

export function getBoolPrefs(key: string, suffix: string | number = '', fallback = false): boolean {
  const stored = getCustomPrefs(key, suffix);
  return stored === undefined ? fallback : stored === 'true';
}

export const getCustomPrefs = (key: string, suffix: string | number = ''): string | undefined =>
  textStore.get(keyOf(key, suffix));

export const setPrefs = (key: string, value: unknown, suffix: string | number = ''): void =>
  textStore.set(keyOf(key, suffix), String(value));
