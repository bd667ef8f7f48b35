import { Injectable, Pipe, PipeTransform, inject } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';
import { AppSettings } from '../settings';
import { escapeHtml, Markup } from './markup';

export type TextParams = Readonly<Record<string, unknown>>;
interface Entries {
  readonly [key: string]: string | Entries;
}

const fill = (text: string, params: TextParams | undefined, render: (value: unknown) => string): string =>
  params
    ? text.replace(/{{\s*(\w+)\s*}}/g, (placeholder, name: string) => (name in params ? render(params[name]) : placeholder))
    : text;

/** The language file. It is read before the first page shows, so every look-up is at once. */
@Injectable({ providedIn: 'root' })
export class Texts {
  private entries: Entries = {};

  async load(): Promise<void> {
    const address = `./assets/i18n/pt.json?version=${AppSettings.APP_VERSION}`;
    const answer = await fetch(address, { signal: AbortSignal.timeout(30_000) });
    if (!answer.ok) {
      // its body may read as a language file without a text
      throw new Error(`The texts answered ${answer.status}.`);
    }
    this.entries = (await answer.json()) as Entries;
  }

  /** For tests. */
  use(entries: Entries): void {
    this.entries = entries;
  }

  private find(key: string): string | undefined {
    const found = key
      .split('.')
      .reduce<string | Entries | undefined>((at, part) => (typeof at === 'object' ? at[part] : undefined), this.entries);
    return typeof found === 'string' ? found : undefined;
  }

  has(key: string): boolean {
    return this.find(key) !== undefined;
  }

  /** The text of a key; a text that is no key comes back unchanged. For places that show plain text. */
  translate(key: string, params?: TextParams): string {
    return fill(this.find(key) ?? key, params, (value) => String(value ?? ''));
  }

  /** The same, for places that render markup: only the language file's text and `Markup` may hold any. */
  toHtml(text: string | Markup, params?: TextParams): string {
    if (text instanceof Markup) {
      return text.html;
    }
    const found = this.find(text);
    const render = (value: unknown) => (value instanceof Markup ? value.html : escapeHtml(value));
    return fill(found ?? escapeHtml(text), params, render);
  }
}

/** `{{ 'LOGIN.LOGIN' | translate }}` */
@Pipe({ name: 'translate' })
export class TranslatePipe implements PipeTransform {
  private readonly texts = inject(Texts);

  transform(key: string | undefined, params?: TextParams): string {
    return key ? this.texts.translate(key, params) : '';
  }
}

/** `<p [innerHTML]="'ORDERS.HINT' | markup: { name: customer.name }"></p>` */
@Pipe({ name: 'markup' })
export class MarkupPipe implements PipeTransform {
  private readonly texts = inject(Texts);
  private readonly sanitizer = inject(DomSanitizer);

  transform(text: string | Markup | undefined, params?: TextParams): SafeHtml {
    // safe by construction: see `Texts.toHtml`
    return text ? this.sanitizer.bypassSecurityTrustHtml(this.texts.toHtml(text, params)) : '';
  }
}
