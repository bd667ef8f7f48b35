import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { AnalyticsService } from './analytics';
import { Attempts } from './attempts';
import { EventBus } from './event-bus';
import { Navigator } from './navigation/navigator';
import type { HandsBack, ParamsOf } from './navigation/page-contracts';
import type { PageName } from './navigation/page-names';
import { Busy } from './notices/busy';
import { Answer, Notices, Question } from './notices/notices';
import { Device } from './platform/device';
import { Outside } from './platform/outside';
import { UserService } from './session/user.service';
import { Markup } from './text/markup';
import { buildStarByRating } from './text/stars';
import { TextParams, Texts } from './text/texts';

/**
 * What nearly every page and dialog does the same way: waiting, asking, failing, moving on. Only for what the page
 * table lists: components within a page inject what they need (`Attempts`, `Navigator`…). A dialog names what it
 * hands back, and how it shows itself:
 * @example
 * export class ModalChangeTable extends BasePage<{ changed: true }> {
 *   static readonly dialog: DialogLook = { dismissible: false };
 * @example
 * protected remove(customer: Customer): Promise<void> {
 *   const removed = await this.confirm({ title: 'CUSTOMER.REMOVE', params: { name: customer.name }, action: () => this.customers.remove(customer.id) });
 *   if (removed) void this.list.reload();
 * }
 */
@Directive()
export abstract class BasePage<Result = void> implements HandsBack<Result> {
  declare readonly handsBack?: Result;
  protected readonly navigator = inject(Navigator);
  protected readonly notices = inject(Notices);
  protected readonly attempts = inject(Attempts);
  protected readonly busy = inject(Busy);
  protected readonly bus = inject(EventBus);
  protected readonly texts = inject(Texts);
  protected readonly device = inject(Device);
  protected readonly outside = inject(Outside);
  protected readonly userService = inject(UserService);
  protected readonly analyticsService = inject(AnalyticsService);
  protected readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  /** See `moveOn`. */
  private askedBefore?: number;

  treatError(error: unknown, context: string, title?: string, asToast = false): void {
    this.attempts.treatError(error, context, title, asToast);
  }

  treatPaymentError(error: unknown, context: string, title?: string): void {
    this.attempts.treatPaymentError(error, context, title);
  }

  protected showToast(message: string | Markup, duration?: number, params?: TextParams): void {
    this.notices.showToast(message, duration, params);
  }

  protected showOKAlert(title?: string, message?: string | Markup, cssClass?: string, event?: Event): Promise<void> {
    return this.notices.showOKAlert(title, message, cssClass, event);
  }

  /** Asks first; see `Attempts`. Yields whether it was done. */
  protected confirm(question: Omit<Question, 'action'> & { action?: () => unknown }): Promise<boolean> {
    return this.attempts.confirm(question);
  }

  /** As `confirm`, for questions with fields: yields the answer. */
  protected ask<A extends Answer>(question: Question<A>): Promise<{ answer: A } | undefined> {
    return this.attempts.ask(question);
  }

  /** Runs work under the loading overlay and shows its failure; yields false when it failed or said so itself. */
  protected attempt(work: () => Promise<unknown>, context?: string, title?: string): Promise<boolean> {
    this.askedBefore = this.navigator.asked;
    return this.attempts.run(work, context, title);
  }

  /** As `attempt`, for what only reads: the page can be left meanwhile, and nothing follows then. */
  protected attemptRead(work: () => Promise<unknown>, context?: string, title?: string): Promise<boolean> {
    return this.attempts.read(work, this.destroyRef, context, title);
  }

  /** Opens what comes after an `attempt`, unless another page was asked for meanwhile. */
  protected async moveOn(open: () => Promise<unknown>): Promise<void> {
    if (this.askedBefore === this.navigator.asked) {
      await open();
    }
  }

  /** Closes the dialog or popover that this page is in. */
  protected close(result?: Result): Promise<void> {
    return this.navigator.close(this.host.nativeElement, result);
  }

  /** Sets a page as root and marks its entry in the side menu. */
  protected goTo<Name extends PageName>(page: Name, params?: ParamsOf<Name>): Promise<void> {
    return this.navigator.goTo(page, params);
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
  protected isStoreDataComplete(): boolean {
    if (!this.userService.estabSelected()?.isDataIncomplete()) {
      return true;
    }
    const text = 'Para prosseguir, é preciso primeiro completar seus dados cadastrais como CNPJ e Endereço.';
    const options = { segment: 'general', scrollToElement: 'card-store-data' } as const;
    void this.notices.openAlert('Dados cadastrais incompletos', text, [
      { text: 'Agora não', role: 'cancel', handler: () => void this.goToHome() },
      { text: 'Resolver agora', handler: () => void this.goTo('StoreDetails', options) },
    ]);
    return false;
  }

  /** For calendars of a store that has no business hours yet. */
  protected offerBusinessHours(): void {
    void this.notices.openAlert('', 'TABLE_RESERVATION.BUSINESS_HOUR_NOT_FOUND', [
      { text: 'Agora não', role: 'cancel' },
      { text: 'Cadastrar agora', handler: () => void this.goTo('StoreDetails', { segment: 'business-hour' }) },
    ]);
  }

  /** A value of the address's query, as it stands there (not decoded). */
  protected getQueryParam(name: string): string | undefined {
    const query = location.href.split('?')[1] ?? '';
    return query
      .split('&')
      .map((pair) => pair.split('='))
      .find(([key]) => key === name)?.[1];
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
}
