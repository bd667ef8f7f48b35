/*
 * Takes an email address and asks the account service to send the message for a forgotten
 * password. The signal forgotForm holds what was typed, and the form built on it adds the one
 * rule, that the address is required. Submitting goes through attempt, whose result ends up in
 * emailSended.
 */
import { Component, inject, signal } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircleOutline } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { TranslatePipe } from '../../core/text/texts';
import { AccountService } from '../../services/account/account.service';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { TakeFocus } from '../../shared/take-focus';
import { TextField } from '../../shared/fields/text-field/text-field';

@Component({
  selector: 'forgot-password-page',
  templateUrl: './forgot-password.html',
  styleUrl: '../../shared/account-card.css',
  imports: [IonButton, IonContent, IonIcon, PageHeader, PageSheet, TakeFocus, TextField, TranslatePipe],
})
export class ForgotPassword extends BasePage {
  private readonly accounts = inject(AccountService);
  protected readonly forgotForm = signal({ email: '' });
  protected readonly form = form(this.forgotForm, (path) => required(path.email, { message: 'LOGIN.EMAIL_MANDATORY' }));
  protected readonly formSubmit = signal(false);
  protected readonly emailSended = signal(false);

  constructor() {
    super();
    addIcons({ checkmarkCircleOutline });
  }

  protected async forgotPassword(): Promise<void> {
    // Set before the check, so an invalid form is marked as submitted too.
    this.formSubmit.set(true);
    if (this.form().valid()) {
      const { email } = this.forgotForm();
      // Reached only with a non-empty address, as the required rule has passed. Each valid submit
      // overwrites the flag with its own result, so it tells about the latest one.
      this.emailSended.set(await this.attempt(() => this.accounts.sendForgotPasswordEmail(email), 'ForgotPassword'));
    }
  }
}
