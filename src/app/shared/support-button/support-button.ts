/*
 * Shows a round button that opens a WhatsApp chat through `Outside` and reports the click to the
 * analytics under the page's `category`. The two are independent: the report doesn't wait for the
 * chat and says nothing about whether it opened.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { AnalyticsEvent, AnalyticsService } from '../../core/analytics';
import { Outside } from '../../core/platform/outside';
import { AppSettings } from '../../core/settings';
import { startIcons } from '../../core/start-icons';

/**
 * The way to our support for those who aren't signed in, above whatever the page shows.
 * @example <support-button slot="fixed" category="Login" />
 */
@Component({
  selector: 'support-button',
  template: `
    <button type="button" aria-label="Falar com o suporte" (click)="sendWhatsApp()">
      <ion-icon name="start-whatsapp" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      right: calc(var(--space-m) + env(safe-area-inset-right));
      bottom: calc(var(--space-m) + env(safe-area-inset-bottom));
    }
    button {
      display: grid;
      place-items: center;
      width: var(--size, 56px);
      height: var(--size, 56px);
      border-radius: 50%;
      background: #1b8f4b;
      color: white;
      font-size: calc(var(--size, 56px) * 0.54);
      box-shadow: var(--shadow-2);
    }
  `,
  imports: [IonIcon],
})
export class SupportButton {
  private readonly outside = inject(Outside);
  private readonly analytics = inject(AnalyticsService);
  /** The page, for the usage data. */
  readonly category = input.required<string>();

  constructor() {
    // Has to register the icon that the template calls "start-whatsapp", as `ion-icon` looks it up
    // by that name.
    addIcons(startIcons);
  }

  protected sendWhatsApp(): void {
    // Not awaited, and a rejection is swallowed: the user gets no message from here, and no
    // unhandled rejection is left behind.
    this.outside.openWhatsApp(AppSettings.WHATSAPP_NUMBER, 'Olá, preciso de ajuda.').catch(() => undefined);
    // Sent right after the opening has begun, so a chat that fails to open later is counted too.
    this.analytics.event(AnalyticsEvent.SEND_WHATS_APP, this.category(), 'tavimor');
  }
}
