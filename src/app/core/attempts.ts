import { DestroyRef, inject, Injectable } from '@angular/core';
import { findCardRefusal } from './card-refusal';
import { Navigator } from './navigation/navigator';
import { Busy } from './notices/busy';
import { Answer, Notices, Question } from './notices/notices';
import { ApiError } from './rest/api-error';
import { UserService } from './session/user.service';
import { AppSettings } from './settings';
import { Markup } from './text/markup';
import { Texts } from './text/texts';

/**
 * Doing things that may fail, and the only way that a failure reaches a person. Pages have it through `BasePage`;
 * components within a page, and the actions that several screens share, inject it.
 * @example
 * const removed = await this.attempts.confirm({ title: 'CUSTOMER.REMOVE', params: { name }, action: () => this.customers.remove(id) });
 */
@Injectable({ providedIn: 'root' })
export class Attempts {
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly busy = inject(Busy);
  private readonly texts = inject(Texts);
  private readonly users = inject(UserService);

  /** The failure shown last, where and when, as long as it keeps the same one from showing again. */
  private alreadyGetError?: { error: ApiError; context: string; at: number };

  /**
   * Shows a failure. The same message of the same page or action is not repeated within 3 seconds, unless somebody has
   * asked again since.
   * @param context the page's or action's name; with "Login" a 401 is a failure like any other
   */
  treatError(error: unknown, context: string, title?: string, asToast = false): void {
    const shown = this.isAskedAgain(error) ? undefined : this.alreadyGetError;
    if (!(error instanceof ApiError)) {
      this.showFailure('GENERAL.FAIL_OPERATION', title, asToast);
    } else if (error.status === 401 && context !== 'Login') {
      if (this.alreadyGetError?.error.status !== 401) {
        this.suppress(error, context, 3000);
        void this.navigator.setRoot('Login').then(() => this.notices.showToast('GENERAL.AUTHENTICATION_REQUIRED'));
      }
    } else if (error.status === AppSettings.ERRORS.OFFLINE) {
      // a page of many cards fails as one
      if (shown?.error.status !== error.status) {
        this.suppress(error, context, 3000);
        this.notices.showToast(error.message);
      }
    } else if (error.status === 502 || error.status === 503) {
      if (!this.alreadyGetError) {
        this.suppress(error, context, 5000);
        this.users.showModalMaintenance();
      }
    } else if (shown?.error.message !== error.message || shown.context !== context) {
      this.suppress(error, context, 3000);
      const message = new Markup(this.texts.toHtml(error.message, { value: error.refused }));
      this.showFailure(message, title, asToast);
    }
  }

  private isAskedAgain(error: unknown): boolean {
    return error instanceof ApiError && error.pressedAt > (this.alreadyGetError?.at ?? Infinity);
  }

  private suppress(error: ApiError, context: string, duration: number): void {
    const shown = { error, context, at: Date.now() };
    this.alreadyGetError = shown;
    setTimeout(() => {
      if (this.alreadyGetError === shown) {
        this.alreadyGetError = undefined;
      }
    }, duration);
  }

  private showFailure(message: string | Markup, title: string | undefined, asToast: boolean): void {
    if (asToast) {
      this.notices.showToast(message);
    } else {
      void this.notices.showOKAlert(title, message);
    }
  }

  /** A card refused by the payment gateway tells why by its code. */
  treatPaymentError(error: unknown, context: string, title?: string): void {
    if (error instanceof ApiError) {
      error.message = findCardRefusal(this.texts, (error.fullError as { code?: string } | undefined)?.code) ?? error.message;
    }
    this.treatError(error, context, title);
  }

  /** Runs work under the loading overlay and shows its failure; yields false when it failed or said so itself. */
  async run(work: () => Promise<unknown>, context = '', title?: string): Promise<boolean> {
    try {
      return (await this.busy.run(work)) !== false;
    } catch (error) {
      this.treatError(error, context, title);
      return false;
    }
  }

  /** As `run`, for what only reads: its page can be left meanwhile, and nothing follows then. */
  async read(work: () => Promise<unknown>, owner: DestroyRef, context = '', title?: string): Promise<boolean> {
    try {
      return (await this.busy.read(work, owner)) !== false;
    } catch (error) {
      this.treatError(error, context, title);
      return false;
    }
  }

  /**
   * Asks first. The action runs under the loading overlay; when it fails the failure shows and the alert stays
   * open for another try. Yields whether it was done.
   */
  async confirm(question: Omit<Question, 'action'> & { action?: () => unknown }): Promise<boolean> {
    return !!(await this.ask(question));
  }

  /** As `confirm`, for questions with fields: yields the answer. */
  ask<A extends Answer>(question: Question<A>): Promise<{ answer: A } | undefined> {
    const { action } = question;
    return this.notices.ask<A>({
      ...question,
      action: action && ((answer) => this.run(async () => action(answer), question.title)),
    });
  }
}
