/*
 * Shows which version is running and leads to the terms, the privacy page and the news. The
 * version is asked for as soon as the page is created and fills two signals when it arrives. Both
 * sites go through one method, which reports the address to analytics and then opens the browser.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { AnalyticsEvent } from '../../core/analytics';
import { BasePage } from '../../core/base-page';
import { AppStore } from '../../core/platform/app-store';
import { AppSettings } from '../../core/settings';
import { TranslatePipe } from '../../core/text/texts';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';

/** The terms, and which version runs. */
@Component({
  selector: 'settings-page',
  templateUrl: './settings.html',
  styleUrl: './settings.css',
  imports: [IonContent, IonIcon, PageHeader, PageSheet, TranslatePipe],
})
export class Settings extends BasePage {
  private readonly store = inject(AppStore);
  /**
   * Empty until the answer is there, and still empty if no running version is found.
   */
  protected readonly version = signal('');
  /** Only of the installed app. */
  protected readonly build = signal('');

  constructor() {
    super();
    addIcons({ chevronForward });
    // Not awaited, as a constructor can't wait; the page shows up first and the signals fill in
    // later.
    void this.getVersion();
  }

  private async getVersion(): Promise<void> {
    const running = await this.store.getRunning();
    this.version.set(running?.version ?? '');
    this.build.set(running?.build ?? '');
  }

  protected openTerms(): void {
    this.openSite(AppSettings.WEBSITE.TERMS);
  }

  protected openPrivacy(): void {
    this.openSite(AppSettings.WEBSITE.PRIVACY);
  }

  private openSite(address: string): void {
    this.analyticsService.event(AnalyticsEvent.OPEN_SITE, 'Settings', address);
    this.openBrowser(address);
  }

  protected async showNews(): Promise<void> {
    // Asked anew rather than taken from the signal, whose empty text could also mean that the
    // first answer is still on its way.
    const running = await this.store.getRunning();
    // without the installed version there is nothing to tell
    if (running) {
      await this.navigator.openModal('WhatsNew', { version: running.version, from: 'Menu' });
    }
  }
}
