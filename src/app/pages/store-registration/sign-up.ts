import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent, AnalyticsService } from '../../core/analytics';
import { formatDate } from '../../core/local-date';
import { mayHaveActed } from '../../core/saving';
import { Establishment } from '../../core/session/establishment';
import { UserService } from '../../core/session/user.service';
import { explainInUse, isEmailInUse } from '../../services/store/registration-refusal';
import { StoreService } from '../../services/store/store.service';
import type { SignUpDraft } from './sign-up-draft';

/**
 * What one sign-up asks of the platform. A registration whose answer got lost is not lost itself: the next step then
 * finds the e-mail in use, by this very visitor.
 */
@Injectable()
export class SignUp {
  private readonly stores = inject(StoreService);
  private readonly users = inject(UserService);
  private readonly analytics = inject(AnalyticsService);
  /** The contact data that the sales team has already. */
  private preStoreCompare?: string;
  /** What the registration was sent with. */
  private sent?: { draft: SignUpDraft; password: string };

  /** A lead for the sales team. The visitor neither waits for it nor hears of its failure. */
  async sendPreStore({ tradeName, contactName, contactMobilePhone, contactEmail, howKnow }: SignUpDraft): Promise<void> {
    const key = tradeName + contactName + contactMobilePhone + contactEmail;
    if (key === this.preStoreCompare) {
      return;
    }
    try {
      await this.stores.preregister(tradeName, contactName, contactMobilePhone, contactEmail, howKnow);
    } catch {
      return;
    }
    this.preStoreCompare = key;
    this.analytics.event(AnalyticsEvent.START_REGISTRATION, 'Cadastro', formatDate(new Date(), 'DD/MM/YYYY HH:mm'));
  }

  /** Has the code e-mailed. Yields whether the store turned out to be registered already. */
  async sendEmailCode({ contactName, contactEmail }: SignUpDraft): Promise<boolean> {
    try {
      await this.stores.validateEmail(contactEmail);
    } catch (error) {
      if (this.isOwn(error, contactEmail)) {
        return true;
      }
      throw error;
    }
    await this.stores.sendEmailVerificationCode(contactName, contactEmail);
    this.analytics.event(AnalyticsEvent.START_REGISTRATION, 'Enviado código email');
    return false;
  }

  async register(draft: SignUpDraft, password: string, captchaToken?: string): Promise<void> {
    const { emailValidationCode, ...details } = draft;
    try {
      await this.stores.registerNewStore(new Establishment(details), password, emailValidationCode, captchaToken);
    } catch (error) {
      if (this.isOwn(error, draft.contactEmail)) {
        return;
      }
      if (mayHaveActed(error)) {
        this.sent = { draft, password };
      }
      throw explainInUse(error, 'PUBLIC');
    }
    this.sent = { draft, password };
  }

  private isOwn(error: unknown, email: string): boolean {
    return isEmailInUse(error) && this.sent?.draft.contactEmail === email;
  }

  /** The store as it was registered, when something else has been typed since: that is not stored. */
  findUnsaved(draft: SignUpDraft, password: string): SignUpDraft | undefined {
    const { sent } = this;
    const toText = (typed: SignUpDraft) => JSON.stringify({ ...typed, emailValidationCode: '', howKnow: '' });
    return sent && (sent.password !== password || toText(sent.draft) !== toText(draft)) ? sent.draft : undefined;
  }

  /** Signs the new owner in, and yields the e-mail. */
  async signIn(): Promise<string> {
    const { draft, password } = this.sent ?? { draft: { contactEmail: '' }, password: '' };
    await this.users.login(draft.contactEmail, password);
    return draft.contactEmail;
  }
}
