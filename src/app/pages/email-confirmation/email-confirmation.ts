/*
 * Handles the links from e-mails that set a first password, reset one or activate an account. The
 * type of link selects the texts, and the token is taken from the address. Shortly after the page
 * is entered the link is checked: an activation is carried out right then, while for a password
 * the token is only verified and the form does the rest. Both ways end in `savedSuccess`; a link
 * that fails leads through an alert to the login.
 */
import { Component, inject, computed, input, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircleOutline } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { decode } from '../../core/navigation/page-table';
import { ApiError } from '../../core/rest/api-error';
import { Environment } from '../../core/settings';
import { TranslatePipe } from '../../core/text/texts';
import { AccountService, PasswordLinkType } from '../../services/account/account.service';
import { HintBox } from '../../shared/hint-box/hint-box';
import { NewPassword } from '../../shared/new-password/new-password';
import { newPasswordRules, PasswordForm } from '../../shared/new-password/password-form';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { TakeFocus } from '../../shared/take-focus';
import { TermsLinks } from '../../shared/terms-links/terms-links';

/**
 * Shared by the types that create a password; the activation copies it and replaces what differs.
 */
const FIRST_PASSWORD = {
  title: 'EMAIL_CONFIRMATION.TITLE_NEW_PASSWORD',
  subtitle: 'EMAIL_CONFIRMATION.SUBTITLE_NEW_PASSWORD',
  successMessage: 'EMAIL_CONFIRMATION.PASSWORD_CREATED',
  hasTerms: true,
};

/** What the links in our e-mails are for. */
const VALID_TYPE = new Map<string | undefined, typeof FIRST_PASSWORD>([
  [
    'reset',
    {
      title: 'EMAIL_CONFIRMATION.TITLE_RESET_PASSWORD',
      subtitle: 'EMAIL_CONFIRMATION.SUBTITLE_RESET_PASSWORD',
      successMessage: 'EMAIL_CONFIRMATION.PASSWORD_RESET',
      hasTerms: false,
    },
  ],
  ['new', FIRST_PASSWORD],
  ['newEstablishmentUser', FIRST_PASSWORD],
  ['activeAccount', { ...FIRST_PASSWORD, subtitle: '', successMessage: 'EMAIL_CONFIRMATION.ACCOUNT_ACTIVED', hasTerms: false }],
]);

/** The page of the links in our e-mails: "#/password/reset?token=…&isCustomer=true". */
@Component({
  selector: 'email-confirmation-page',
  templateUrl: './email-confirmation.html',
  styleUrls: ['../../shared/account-card.css', './email-confirmation.css'],
  imports: [HintBox, IonButton, IonContent, IonIcon, NewPassword, PageHeader, PageSheet, TakeFocus, TermsLinks, TranslatePipe],
})
export class EmailConfirmation extends BasePage {
  private readonly accounts = inject(AccountService);
  readonly type = input<string>();
  /** Tokens may hold "=" and encoded signs; the server wants them as they were made. */
  private readonly token = decode(/[?&]token=([^&]*)/.exec(location.hash)?.[1] ?? '');
  /**
   * The value must be exactly "true": "isCustomer=true&x=1" counts, "isCustomer=trues" does not.
   */
  private readonly linkOfCustomer = /[?&]isCustomer=true(&|$)/.test(location.hash);

  /**
   * Undefined for a type that is not in the map, which `checkLink` treats like an invalid link.
   */
  protected readonly link = computed(() => VALID_TYPE.get(this.type()));
  protected readonly isActivation = computed(() => this.type() === 'activeAccount');
  /**
   * An activation counts as a customer's even when its link lacks the flag.
   */
  protected readonly isCustomer = computed(() => this.linkOfCustomer || this.isActivation());
  protected readonly passwordForm = signal(new PasswordForm());
  protected readonly form = form(this.passwordForm, newPasswordRules);
  protected readonly formSubmit = signal(false);
  protected readonly savedSuccess = signal(false);
  /**
   * The pending check of the link, kept so that leaving the page or saving a password can call it
   * off.
   */
  private entryCheck?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    addIcons({ checkmarkCircleOutline });
    // Leaving before the check has started must not send its request; clearing a timer that was
    // never set does nothing.
    this.destroyRef.onDestroy(() => clearTimeout(this.entryCheck));
  }

  ionViewDidEnter(): void {
    this.entryCheck = setTimeout(() => void this.checkLink(), 700);
  }

  private async checkLink(): Promise<void> {
    // Both are known without the server, so an unknown type or an empty token costs no request.
    if (!this.link() || !this.token) {
      this.invalidToken();
      return;
    }
    try {
      // A rejected request of either kind ends in the catch below, so the two methods need no
      // error handling of their own.
      await (this.isActivation() ? this.activeAccount() : this.verifyToken());
    } catch {
      // The answer may come after the user has left, and an alert would then appear over some
      // other page.
      if (!this.destroyRef.destroyed) {
        this.invalidToken();
      }
    }
  }

  private async verifyToken(): Promise<void> {
    await this.busy.run(() => this.accounts.verifyPasswordToken(this.token));
  }

  private async activeAccount(): Promise<void> {
    await this.busy.run(() => this.accounts.activeAccount(this.token));
    // Reached only when the request succeeded, as a failure leaves the method at the line before.
    this.savedSuccess.set(true);
  }

  private invalidToken(): void {
    const message =
      'Desculpe, mas este link parece inválido. Tente novamente, ou em caso de dúvidas entre em contato com o suporte.';
    // The alert's button is the way on from a bad link: it goes to the login that fits the kind of
    // user.
    void this.notices.openAlert(undefined, message, [{ text: 'Ok', handler: () => this.goLogin() }]);
  }

  /** Customers have an app of their own. */
  protected goLogin(): void {
    if (this.isCustomer()) {
      this.openBrowser(Environment.consumerWebApp);
    } else {
      void this.goLoginPage();
    }
  }

  protected async savePassword(): Promise<void> {
    // Set before the validity is looked at, so that a refused try is remembered as a try too.
    this.formSubmit.set(true);
    if (this.form().invalid()) {
      return;
    }
    // a link works once: checked after the saving it would seem invalid
    clearTimeout(this.entryCheck);
    const { newPassword } = this.passwordForm();
    try {
      await this.busy.run(() =>
        this.accounts.savePassword(this.type() as PasswordLinkType, this.isCustomer(), this.token, newPassword),
      );
      // Not reached after a failure: the form keeps its values, and the user can submit again.
      this.savedSuccess.set(true);
    } catch (error) {
      // An `ApiError` brings a message of its own; for anything else a general text is shown.
      void this.showOKAlert('', error instanceof ApiError ? error.message : 'GENERAL.FAIL_OPERATION');
    }
  }
}
