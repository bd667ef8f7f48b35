import { Injectable } from '@angular/core';
import { loadScript } from './platform/load-script';
import { AppSettings, Environment, isProduction } from './settings';

export const AnalyticsEvent = {
  START_REGISTRATION: 'start_registration',
  OPEN_PAGE_MENU: 'open_page_menu',
  OPEN_SITE: 'open_site',
  SELECT_STORE: 'select_store',
  SELECT_PLACE: 'select_place',
  SEND_WHATS_APP: 'send_whats_app',
  SEND_EMAIL: 'send_email',
  SEE_WHATS_NEWS: 'see_whats_news',
  PRINT_ORDER: 'print_order',
  SEE_TIPS: 'see_tips',
  SELECT_ITEM_TIPS: 'select_item_tips',
  SELECT_TIP_AS_USEFUL: 'select_tip_as_useful',
  SELECT_TIP_AS_USELESS: 'select_tip_as_useless',
  SELECT_QUESTION: 'select_question',
} as const;
export type AnalyticsEvent = (typeof AnalyticsEvent)[keyof typeof AnalyticsEvent];

type Gtag = (...call: unknown[]) => void;
declare global {
  interface Window {
    dataLayer?: unknown[];
  }
}

/** The page's address for the tag. A query may carry a live token, so it stays here. */
function address(): { page_path: string; page_location: string } {
  const path = `/${location.hash.split('?')[0]}`;
  return { page_path: path, page_location: location.origin + path };
}

/** Usage data. It never disturbs the app: nothing waits for it and its failures are its own. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly seen = new WeakSet<EventTarget>();

  /** Hits queue up until the tag's script runs. It reads the `arguments` object, not a list. */
  private readonly gtag: Gtag = function () {
    // eslint-disable-next-line prefer-rest-params
    (window.dataLayer ??= []).push(arguments);
  };

  init(): void {
    this.listenPageChange();
    if (!Environment.analyticsScript) {
      return;
    }
    loadScript(`${Environment.analyticsScript}?id=${Environment.gaId}`).catch(() => undefined);
    this.gtag('js', new Date());
    this.gtag('config', Environment.gaId, { send_page_view: false, ...address() });
    if (isProduction()) {
      this.gtag('config', Environment.registerFinishedConversionTag, address());
    }
  }

  event(name: AnalyticsEvent, category: string | undefined, label?: string, value?: number): void {
    this.gtag('event', name, { event_category: category, event_label: label ?? '', value: value || 1 });
  }

  /** Reports a finished store sign-up; in production only. */
  registerConversionEvent(): void {
    if (isProduction()) {
      const page = `${AppSettings.WEBSITE.APP_WEB}#/establishment-registration`;
      this.gtag('event', 'conversion', { send_to: AppSettings.GA_TAG_CONVERSION_VALUE, page_location: page });
    }
  }

  trackView(viewed = address()): void {
    this.gtag('config', Environment.gaId, viewed);
  }

  /** One view for each page object: coming back to a page counts no second time. */
  listenPageChange(): void {
    const count = ({ target }: Event) => {
      if (target instanceof HTMLElement && !target.closest('ion-modal, ion-popover') && !this.seen.has(target)) {
        this.seen.add(target);
        // the next page may be open by then
        const viewed = address();
        setTimeout(() => this.trackView(viewed), 500);
      }
    };
    // these events don't rise from their page
    document.addEventListener('ionViewDidEnter', count, { capture: true });
  }
}
