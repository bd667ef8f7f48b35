import type { entries } from './pages';

/** So that whoever opens a page is checked against its class. In a file of its own: tests of single files read it too. */
declare module '../core/navigation/page-contracts' {
  interface PageContracts {
    pages: typeof entries;
  }
}
