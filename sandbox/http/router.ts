import type { Access } from '../access.ts';
import type { Call } from './call.ts';

export type Handler = (call: Call) => unknown;

export interface Route {
  method: string;
  segments: string[];
  access: Access;
  handle: Handler;
}

/**
 * A route such as `route('GET v1/protected/stores/{storeId}', staff({ store: 'storeId' }), (call) => …)`.
 * Paths are relative to the API base; one that begins with "/" lies outside it.
 */
export function route(line: string, access: Access, handle: Handler): Route {
  const [method = '', path = ''] = line.split(' ');
  return { method, segments: split(path.startsWith('/') ? path : `/api/${path}`), access, handle };
}

const split = (path: string): string[] => path.split('/').filter((segment) => segment !== '');
const isParam = (segment: string): boolean => segment.startsWith('{');

/** Undoes percent-encoding; a text that is not validly encoded stays as it is. */
export function decodePart(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

export class Router {
  private readonly routes: Route[];

  constructor(routes: Route[]) {
    const seen = new Set<string>();
    for (const { method, segments } of routes) {
      const shape = [method, ...segments.map((segment) => (isParam(segment) ? '{}' : segment))].join('/');
      if (seen.has(shape)) throw new Error(`Two routes for ${method} /${segments.join('/')}`);
      seen.add(shape);
    }
    // Fixed words win over parameters: "stores/getStoreByPlace" before "stores/{id}".
    const params = (route: Route): number => route.segments.filter(isParam).length;
    this.routes = routes.toSorted((a, b) => params(a) - params(b));
  }

  find(method: string, path: string): { route: Route; params: Record<string, string> } | undefined {
    const segments = split(path);
    const route = this.routes.find(
      (candidate) =>
        candidate.method === method &&
        candidate.segments.length === segments.length &&
        candidate.segments.every((segment, index) => isParam(segment) || segment === segments[index]),
    );
    if (!route) return undefined;
    const params: Record<string, string> = {};
    route.segments.forEach((segment, index) => {
      if (isParam(segment)) params[segment.slice(1, -1)] = decodePart(segments[index] ?? '');
    });
    return { route, params };
  }
}
