import { Component, inject, input } from '@angular/core';
import { AnalyticsEvent, AnalyticsService } from '../../core/analytics';
import { Outside } from '../../core/platform/outside';
import { AppSettings } from '../../core/settings';

/**
 * The end of a sentence about what somebody agrees to.
 * @example Estou de acordo com os <terms-links category="Register" />
 */
@Component({
  selector: 'terms-links',
  template: `
    <button type="button" (click)="openSite(website.TERMS)">Termos de uso</button> e
    <button type="button" (click)="openSite(website.PRIVACY)">Política de Privacidade</button>.
  `,
  styles: `
    button {
      padding: 0;
      color: var(--primary-text);
      text-decoration: underline;
    }
  `,
})
export class TermsLinks {
  private readonly outside = inject(Outside);
  private readonly analytics = inject(AnalyticsService);
  /** The page, for the usage data. */
  readonly category = input.required<string>();
  protected readonly website = AppSettings.WEBSITE;

  protected openSite(address: string): void {
    this.analytics.event(AnalyticsEvent.OPEN_SITE, this.category(), address);
    this.outside.openBrowser(address).catch(() => undefined);
  }
}
