import { InjectionToken, Type } from '@angular/core';
import { Authority } from '../model/authority';
import type { PageName } from './page-names';

export interface PageEntry {
  /** The page's hash route; without one, its name in lower case with "-" before each inner capital. */
  segment?: string;
  /** When its code is loaded: in the background after the sign-in, after those, or (without one) when it is opened. */
  priority?: 'high' | 'low';
  /** Without one: any signed-in user. */
  access?: 'everyone' | readonly Authority[];
  /** What must be selected, else the way leads home. Without one: what gives the user a role, where the page asks for one. */
  worksFor?: 'store' | 'place' | 'either';
  /** Tells those it stays closed to whom to turn to. */
  refusal?: string;
  load?: () => Promise<Type<unknown>>;
}
export type PageTable = Readonly<Record<PageName, PageEntry>>;

export const PAGE_TABLE = new InjectionToken<PageTable>('page table');

const segmentOf = (name: PageName, { segment }: PageEntry): string =>
  segment ?? name.replace(/(?!^)[A-Z]/g, (capital) => `-${capital}`).toLowerCase();

export interface Route {
  name: PageName;
  params: Record<string, string>;
}

/** The page that a hash ("#/panel/abc/QUEUE?x=1") leads to. */
export function findRoute(table: PageTable, hash: string): Route | undefined {
  const given = hash
    .replace(/^#?\/?/, '')
    .split('?')[0]
    .split('/');
  for (const [name, entry] of Object.entries(table) as [PageName, PageEntry][]) {
    const parts = segmentOf(name, entry).split('/');
    if (
      parts.length === given.length &&
      parts.every((part, index) => (part.startsWith(':') ? given[index] : part === given[index]))
    ) {
      const params = parts.flatMap((part, index) => (part.startsWith(':') ? [[part.slice(1), decode(given[index])]] : []));
      return { name, params: Object.fromEntries(params) as Record<string, string> };
    }
  }
  return undefined;
}

export function buildHash(table: PageTable, name: PageName, params: Record<string, unknown> | undefined): string {
  const segment = segmentOf(name, table[name]);
  return '#/' + segment.replace(/:(\w+)/g, (_, key: string) => encodeURIComponent(String(params?.[key] ?? '')));
}

/** The text itself when it is not well encoded. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
