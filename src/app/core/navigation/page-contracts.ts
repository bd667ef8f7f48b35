import type { InputSignalWithTransform } from '@angular/core';
import type { PageName } from './page-names';

/** Land in the page's inputs of the same names. */
export type PageParams = Record<string, unknown>;

/** What a dialog or popover yields to whoever opened it: a type alone, never a value. Pages say it as `BasePage<Result>`. */
export interface HandsBack<Result> {
  readonly handsBack?: Result;
}

/**
 * The page table adds itself here. So what a page takes and hands back stands in its class alone, its inputs and
 * its result, and whoever opens it is checked against them.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface PageContracts {}

type Table = PageContracts extends { pages: infer Pages } ? Pages : never;
type PageOf<Name extends PageName> = Name extends keyof Table
  ? Table[Name] extends { load: () => Promise<new (...args: never[]) => infer Page> }
    ? Page
    : never
  : never;

type Given<Field> = Field extends InputSignalWithTransform<infer _, infer Value> ? Value : never;
type Inputs<Page> = {
  [Name in keyof Page as [Given<Page[Name]>] extends [never] ? never : Name]?: Given<Page[Name]>;
};

/** What a page may be opened with. */
export type ParamsOf<Name extends PageName> = Name extends PageName
  ? [PageOf<Name>] extends [never]
    ? PageParams
    : Inputs<PageOf<Name>>
  : never;

/** What a dialog or popover hands back; closed without a result it yields nothing. */
export type ResultOf<Name extends PageName> = PageOf<Name> extends HandsBack<infer Result> ? Result : unknown;

/** How a dialog shows itself; said by its own class, as `static readonly dialog: DialogLook`. */
export interface DialogLook {
  /** `fitted`: a small one, as high as what it holds. `tall`: what height there is, for what is long to read. `wide`: the same, for two columns. */
  size?: 'fitted' | 'tall' | 'wide';
  /** Whether a tap beside it closes it; yes unless told otherwise. */
  dismissible?: boolean;
  /** Popovers have an arrow in the look of iOS only. */
  mode?: 'ios' | 'md';
  cssClass?: string;
}

/**
 * For pages that can do nothing without these parameters: an address alone doesn't open them.
 * @example static readonly accepts = requires('order');
 */
export const requires =
  (...names: string[]) =>
  (params: PageParams): boolean =>
    names.every((name) => !!params[name]);
