/*
 * Gathers two kinds of news on each visit: features the store hasn't set up, and the running
 * version while its notice wasn't dismissed. The features become highlights that lead to their
 * settings, the version a small section with its own buttons. Both are loaded independently, and
 * with neither to show, the component hides itself through its styles. The dismissal is kept in
 * the local config, whereas payment methods are cached by the store service.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { EventBus } from '../../core/event-bus';
import { latest } from '../../core/latest';
import { Navigator } from '../../core/navigation/navigator';
import { AppStore } from '../../core/platform/app-store';
import { UserService } from '../../core/session/user.service';
import { StoreService } from '../../services/store/store.service';
import { Highlight, HighlightSlides } from './highlights';
import { onVisit, Visit } from './visit';

/** What the store doesn't use yet, and what a new version brought. Nobody misses it when it can't be read. */
@Component({
  selector: 'home-news',
  template: `
    @if (highlights.value()?.length) {
      <highlight-slides [highlights]="highlights.value() ?? []" (configure)="configure($event)" />
    }
    @if (version(); as version) {
      <section>
        <p>
          <b>Já conferiu as novidades da última versão? 🥳 🎉</b>
          <br />
          Versão {{ version }}
        </p>
        <ion-button fill="outline" size="small" (click)="navigator.openModal('WhatsNew', { version })">Ver agora</ion-button>
        <ion-button fill="clear" size="small" (click)="hideInfoNews()">Já vi</ion-button>
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
    }
    :host:not(:has(*)) {
      display: none;
    }
    section {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--space-s);
      padding: var(--space-s) var(--space-m);
      border-radius: var(--radius-m);
      background: var(--green-soft);
    }
    p {
      flex: 1 1 240px;
      margin: 0;
      line-height: 1.5;
    }
  `,
  imports: [HighlightSlides, IonButton],
})
export class HomeNews {
  private readonly stores = inject(StoreService);
  private readonly users = inject(UserService);
  private readonly bus = inject(EventBus);
  private readonly appStore = inject(AppStore);
  protected readonly navigator = inject(Navigator);
  readonly visit = input.required<Visit>();

  /**
   * No error handler is given, unlike for the wallet in balance-row, so a failed reading isn't
   * reported from here.
   */
  protected readonly highlights = latest((storeId: number) => this.findHighlights(storeId));
  /** Set while its news were not seen. */
  protected readonly version = signal<string | undefined>(undefined);

  constructor() {
    onVisit(this.visit, (storeId) => {
      void this.highlights.load(storeId);
      void this.checkVersionShowNews();
    });
  }

  private async findHighlights(storeId: number): Promise<Highlight[]> {
    // The cache is asked first, and a hit saves the request. An empty list is a hit as well, since
    // only a missing value is falsy. If the request fails, nothing is saved and the next visit
    // asks again.
    let methods = this.stores.getPaymentMethodsInCache(storeId);
    if (!methods) {
      methods = await this.stores.getPaymentMethods(storeId);
      this.stores.savePaymentMethodsInCache(storeId, methods);
    }
    // Each spread adds one name or nothing, so the order is fixed with Pix first. A store with
    // neither news gets an empty list, and the slides aren't rendered at all.
    return [
      ...(this.stores.checkToShowPixNews(methods) ? (['PIX_ORDERS'] as const) : []),
      ...(this.users.checkIfHasNotification(['WHATSAPP_AUTO']) ? [] : (['WHATS_NEWS'] as const)),
    ];
  }

  protected configure(highlight: Highlight): void {
    if (highlight === 'PIX_ORDERS') {
      // Goes through the event bus with the segment to open, while the notification settings are
      // pushed directly.
      this.bus.publish('app:openMenuPage', { page: 'OrdersConfig', isSubmenu: true, options: { segment: 'payment' } });
    } else {
      void this.navigator.push('NotificationConfig');
    }
  }

  private async checkVersionShowNews(): Promise<void> {
    // Once dismissed, the version isn't even looked up. When no running version can be told, the
    // signal stays undefined and the section hidden.
    if (!this.users.localConfig.hideHomeNewsVersion) {
      this.version.set((await this.appStore.getRunning())?.version);
    }
  }

  protected hideInfoNews(): void {
    this.version.set(undefined);
    // A plain yes or no that doesn't record which version was dismissed. The signal above hides
    // the section now, this flag on later visits.
    this.users.updateLocalConfig({ hideHomeNewsVersion: true });
  }
}
