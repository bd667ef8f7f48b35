import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { AnalyticsService } from './analytics';
import { EventBus } from './event-bus';
import { Navigator, PageParams } from './navigation/navigator';
import type { PageName } from './navigation/page-names';
import { Busy } from './notices/busy';
import { Answer, Notices, Question } from './notices/notices';
import { Device } from './platform/device';
import { Outside } from './platform/outside';
import { ApiError } from './rest/api-error';
import { Picture } from './session/establishment';
import { UserService } from './session/user.service';
import { AppSettings } from './settings';
import { html, Markup } from './text/markup';
import { buildStarByRating } from './text/stars';
import { TextParams, Texts } from './text/texts';

/**
 * What nearly every page and dialog does the same way: waiting, asking, failing, moving on.
 * @example
 * protected remove(customer: Customer): Promise<void> {
 *   const removed = await this.confirm({ title: 'CUSTOMER.REMOVE', params: { name: customer.name }, action: () => this.customers.remove(customer.id) });
 *   if (removed) void this.list.reload();
 * }
 */
@Directive()
export abstract class BasePage {
  protected readonly navigator = inject(Navigator);
  protected readonly notices = inject(Notices);
  protected readonly busy = inject(Busy);
  protected readonly bus = inject(EventBus);
  protected readonly texts = inject(Texts);
  protected readonly device = inject(Device);
  protected readonly outside = inject(Outside);
  protected readonly userService = inject(UserService);
  protected readonly analyticsService = inject(AnalyticsService);
  protected readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  /** The failure shown last, as long as it keeps the same one from showing again. */
  private alreadyGetError?: ApiError;

  /**
   * Shows a failure. The same message is not repeated within 3 seconds.
   * @param context the page's or action's name; with "Login" a 401 is a failure like any other
   */
  treatError(error: unknown, context: string, title?: string, asToast = false): void {
    if (!(error instanceof ApiError)) {
      this.showFailure('GENERAL.FAIL_OPERATION', title, asToast);
    } else if (error.status === 401 && context !== 'Login') {
      if (!this.alreadyGetError) {
        this.alreadyGetError = error;
        void this.navigator.setRoot('Login').then(() => this.showToast('GENERAL.AUTHENTICATION_REQUIRED'));
      }
    } else if (error.status === AppSettings.ERRORS.OFFLINE) {
      this.showToast(error.message);
    } else if (error.status === 502 || error.status === 503) {
      if (!this.alreadyGetError) {
        this.suppress(error, 5000);
        this.userService.showModalMaintenance();
      }
    } else if (this.alreadyGetError?.message !== error.message) {
      this.suppress(error, 3000);
      this.showFailure(error.message, title, asToast);
    }
  }

  private suppress(error: ApiError, duration: number): void {
    this.alreadyGetError = error;
    setTimeout(() => (this.alreadyGetError = undefined), duration);
  }

  private showFailure(message: string, title: string | undefined, asToast: boolean): void {
    if (asToast) {
      this.showToast(message);
    } else {
      void this.showOKAlert(title, message);
    }
  }

  /** A card refused by the payment gateway tells why by its code. */
  treatPaymentError(error: unknown, context: string, title?: string): void {
    const code = error instanceof ApiError ? (error.fullError as { code?: string } | undefined)?.code : undefined;
    const key = `PAYMENT.LR_ERRORS.${code}`;
    if (error instanceof ApiError && code && this.texts.has(key)) {
      error.message = key;
    }
    this.treatError(error, context, title);
  }

  protected showToast(message: string | Markup, duration?: number, params?: TextParams): void {
    this.notices.showToast(message, duration, params);
  }

  protected showOKAlert(title?: string, message?: string | Markup, cssClass?: string, event?: Event): Promise<void> {
    return this.notices.showOKAlert(title, message, cssClass, event);
  }

  /**
   * Asks first. The action runs under the loading overlay; when it fails the failure shows and the alert stays
   * open for another try. Yields whether it was done.
   */
  protected async confirm(question: Omit<Question, 'action'> & { action?: () => unknown }): Promise<boolean> {
    return !!(await this.ask(question));
  }

  /** As `confirm`, for questions with fields: yields the answer. */
  protected ask<A extends Answer>(question: Question<A>): Promise<{ answer: A } | undefined> {
    const { action } = question;
    return this.notices.ask<A>({
      ...question,
      action: action && ((answer) => this.attempt(async () => action(answer), question.title)),
    });
  }

  /** Runs work under the loading overlay and shows its failure; yields false when it failed or said so itself. */
  protected async attempt(work: () => Promise<unknown>, context = '', title?: string): Promise<boolean> {
    try {
      return (await this.busy.run(work)) !== false;
    } catch (error) {
      this.treatError(error, context, title);
      return false;
    }
  }

  /** Closes the dialog or popover that this page is in. */
  protected close(result?: unknown): Promise<void> {
    return this.navigator.close(this.host.nativeElement, result);
  }

  /** Sets a page as root and marks its entry in the side menu. */
  protected async goTo(page: PageName, params?: PageParams): Promise<void> {
    if (await this.navigator.setRoot(page, params)) {
      this.bus.publish('changeMenuPage', page);
    }
  }

  goToHome(): Promise<void> {
    return this.navigator.goHome();
  }

  /** @param message shown there as a toast */
  protected goLoginPage(message?: string): Promise<boolean> {
    return this.navigator.setRoot('Login', { message });
  }

  protected goEstablishmentRegistrationPage(): Promise<boolean> {
    return this.navigator.push('StoreRegistration');
  }

  /** Whether the selected store may use pages that need its company data; else offers to complete them. */
  protected isStoreDataComplete(message?: string): boolean {
    if (!this.userService.estabSelected()?.isDataIncomplete()) {
      return true;
    }
    const text = message ?? 'Para prosseguir, é preciso primeiro completar seus dados cadastrais como CNPJ e Endereço.';
    const options = { segment: 'general', scrollToElement: 'card-store-data' };
    void this.notices.openAlert('Dados cadastrais incompletos', text, [
      { text: 'Agora não', role: 'cancel', handler: () => void this.goToHome() },
      { text: 'Resolver agora', handler: () => void this.goTo('StoreDetails', options) },
    ]);
    return false;
  }

  /** A value of the address's query, as it stands there (not decoded). */
  protected getQueryParam(name: string): string | undefined {
    const query = location.href.split('?')[1] ?? '';
    return query
      .split('&')
      .map((pair) => pair.split('='))
      .find(([key]) => key === name)?.[1];
  }

  protected loadPhoto(photo: Picture | undefined, fallback = 'assets/img/ic_camera.png'): string {
    return photo?.name || fallback;
  }

  /** For `keydown`: refuses a second blank beside another. */
  protected preventTypeTwoSpace(event: KeyboardEvent): boolean {
    const field = event.target as HTMLInputElement;
    const caret = field.selectionStart ?? 0;
    return !(event.key === ' ' && (field.value[caret - 1] === ' ' || field.value[caret] === ' '));
  }

  protected openWhatsApp(phone: string, text: string): void {
    this.outside.openWhatsApp(phone, text).catch(() => undefined);
  }

  protected openBrowser(address: string): void {
    this.outside.openBrowser(address).catch(() => undefined);
  }

  protected readonly buildStarByRating = buildStarByRating;

  /** Shares a link; the way it went otherwise shows as an alert. */
  protected async shareLink(link: string, title: string): Promise<void> {
    try {
      await this.outside.shareLink(link, title);
    } catch (error) {
      const markup = error instanceof Error && 'markup' in error ? (error.markup as Markup) : undefined;
      await this.showOKAlert('', markup ?? html`Ocorreu um erro ao compartilhar o link`);
    }
  }
}
