/*
 * Signs a user in with e-mail and password and announces it on the bus. Each entry to the page
 * first removes the current user, then fills in the last one that signed in. login() checks the
 * form, calls the user service and publishes 'user:login' only once that has succeeded; an invalid
 * form or a failure returns before that.
 */
import { Component, input, signal } from '@angular/core';
import { email, form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { BasePage } from '../../core/base-page';
import { LAST_USER, textStore } from '../../core/platform/preferences';
import { ApiError } from '../../core/rest/api-error';
import { Environment } from '../../core/settings';
import { TranslatePipe } from '../../core/text/texts';
import { startIcons } from '../../core/start-icons';
import { SupportButton } from '../../shared/support-button/support-button';
import { TextField } from '../../shared/fields/text-field/text-field';

@Component({
  selector: 'login-page',
  templateUrl: './login.html',
  styleUrl: './login.css',
  imports: [IonButton, IonContent, IonIcon, SupportButton, TextField, TranslatePipe],
})
export class Login extends BasePage {
  /** Shown once, as a toast. */
  readonly message = input<string>();
  protected readonly loginForm = signal({ user: '', password: '' });
  protected readonly form = form(this.loginForm, (path) => {
    required(path.user, { message: 'LOGIN.EMAIL_MANDATORY' });
    email(path.user, { message: 'LOGIN.INVALID_EMAIL' });
    required(path.password, { message: 'LOGIN.INVALID_PASSWORD' });
  });
  protected readonly formSubmit = signal(false);
  protected readonly showPassword = signal(false);
  protected readonly inBrowser = !this.device.isNative;
  protected readonly appStores = Environment.appStores;
  /**
   * Ionic can keep a page and enter it again, as on the way back from ForgotPassword; without this
   * the message would be shown each time.
   */
  private greeted = false;

  constructor() {
    super();
    addIcons(startIcons);
  }

  ionViewWillEnter(): void {
    void this.userService.removeUser();
    this.bus.publish('user:sessionExpired');
    const lastUser = textStore.get(LAST_USER);
    if (lastUser) {
      // Written through the field, the value lands in loginForm, from which login() reads.
      this.form.user().value.set(lastUser);
    }
    if (!this.greeted && this.message()?.trim()) {
      this.showToast(this.message() as string);
    }
    this.greeted = true;
  }

  protected async login(): Promise<void> {
    // Set before the check, so an invalid form counts as submitted, too.
    this.formSubmit.set(true);
    if (this.form().invalid()) {
      return;
    }
    const { user, password } = this.loginForm();
    try {
      await this.busy.run(() => this.userService.login(user, password));
    } catch (error) {
      // 400 and 401 are both told as wrong credentials; a 500, or an error that isn't an ApiError,
      // goes to treatError.
      if (error instanceof ApiError && [400, 401].includes(error.status)) {
        this.showToast('LOGIN.INVALID_CREDENTIALS');
      } else {
        this.treatError(error, 'Login');
      }
      return;
    }
    // Reached only after a successful login, so a mistyped address isn't remembered.
    textStore.set(LAST_USER, user);
    this.bus.publish('user:login');
  }

  protected goForgotPasswordPage(): void {
    void this.navigator.push('ForgotPassword');
  }

  protected register(): void {
    void this.goEstablishmentRegistrationPage();
  }
}
