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
  protected readonly version = signal('');
  /** Only of the installed app. */
  protected readonly build = signal('');

  constructor() {
    super();
    addIcons({ chevronForward });
    void this.getVersion();
  }

  private async getVersion(): Promise<void> {
    if (!this.device.isNative) {
      this.version.set(AppSettings.APP_VERSION);
      return;
    }
    const installed = await this.store.getInstalled().catch(() => undefined);
    this.version.set(installed?.version ?? '');
    this.build.set(installed?.build ?? '');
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
    const version = this.device.isNative
      ? await this.store.getInstalledVersion().catch(() => undefined)
      : AppSettings.APP_VERSION;
    // without the installed version there is nothing to tell
    if (version) {
      await this.navigator.openModal('WhatsNew', { version, from: 'Menu' });
    }
  }
}
