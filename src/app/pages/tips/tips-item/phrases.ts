/*
 * Renders a list of phrases as one run of text, in which links to pages and sites are buttons. The
 * template picks the form of each phrase by its shape, and a tap goes either to the app's own
 * navigation or to the browser.
 */
import { Component, inject, input } from '@angular/core';
import { AnalyticsEvent, AnalyticsService } from '../../../core/analytics';
import { Navigator } from '../../../core/navigation/navigator';
import type { PageName } from '../../../core/navigation/page-names';
import { Outside } from '../../../core/platform/outside';
import type { Phrase } from '../tip-article';

/** The running text of an article, with its links. */
@Component({
  selector: 'tip-phrases',
  template: `
    @for (phrase of phrases(); track $index) {@if (isPlain(phrase)) {{{ phrase }}} @else if ('bold' in phrase) {<b>{{ phrase.bold }}</b>} @else if ('site' in phrase) {<button type="button" (click)="openSite(phrase.site)">{{ phrase.text }}</button>} @else {<button type="button" (click)="openPage(phrase.page, phrase.params)">{{ phrase.text }}</button>}}
  `,
  styles: `
    button {
      padding: 0;
      color: var(--primary-text);
      font-weight: 600;
      text-decoration: underline;
    }
  `,
})
export class Phrases {
  private readonly navigator = inject(Navigator);
  private readonly outside = inject(Outside);
  private readonly analytics = inject(AnalyticsService);
  readonly phrases = input.required<readonly Phrase[]>();
  /**
   * Has to be asked first in the template, since the in operator throws on a string.
   */
  protected readonly isPlain = (phrase: Phrase): phrase is string => typeof phrase === 'string';

  protected openPage(page: PageName, params: Record<string, unknown>): void {
    void this.navigator.push(page, params);
  }

  protected openSite(address: string): void {
    // Counted before opening, so a tap is recorded even if the browser fails to open; that failure
    // is swallowed.
    this.analytics.event(AnalyticsEvent.OPEN_SITE, 'Tips', address);
    this.outside.openBrowser(address).catch(() => undefined);
  }
}
