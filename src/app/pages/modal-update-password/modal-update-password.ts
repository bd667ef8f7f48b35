/*
 * Changes a user's password from a form that asks for the current one as well. The fields write
 * into the `passwords` signal, whose values are sent once the rules hold. A success shows a toast
 * and closes with true; cancelling closes with no value, so the opener can tell them apart.
 */
import { Component, inject, input, signal } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { BasePage } from '../../core/base-page';
import type { DialogLook } from '../../core/navigation/page-contracts';
import { AccountService } from '../../services/account/account.service';
import { NewPassword } from '../../shared/new-password/new-password';
import { newPasswordRules, PasswordForm } from '../../shared/new-password/password-form';
import { CancelButton } from '../../shared/page-footer/cancel-button';
import { TextField } from '../../shared/fields/text-field/text-field';

/** Hands back true once the password is changed. */
@Component({
  selector: 'modal-update-password-page',
  templateUrl: './modal-update-password.html',
  styleUrl: './modal-update-password.css',
  imports: [CancelButton, IonButton, NewPassword, TextField],
})
export class ModalUpdatePassword extends BasePage<true> {
  private readonly accounts = inject(AccountService);
  static readonly dialog: DialogLook = { size: 'fitted', dismissible: false, cssClass: 'no-shadow-modal' };
  /** Opened by its own route, it is told of nobody. */
  readonly userId = input(this.userService.user()?.userId);
  /**
   * The form's model: the fields of `PasswordForm` come on top of the current password, which is
   * checked by a rule of its own.
   */
  protected readonly passwords = signal({ currentPassword: '', ...new PasswordForm() });
  protected readonly form = form(this.passwords, (path) => {
    required(path.currentPassword, { message: 'Informe a sua senha atual' });
    newPasswordRules(path);
  });
  protected readonly formSubmit = signal(false);

  protected dismiss(): void {
    void this.close();
  }

  protected async updatePassword(): Promise<void> {
    // Set before the check, so it also records an attempt with invalid fields, and it isn't reset
    // afterwards.
    this.formSubmit.set(true);
    if (this.form().invalid()) {
      return;
    }
    const userId = this.userId() as number;
    const { currentPassword, newPassword } = this.passwords();
    // After a failure the dialog stays open with what was typed, ready for another try.
    if (await this.attempt(() => this.accounts.updatePassword(userId, currentPassword, newPassword), 'ModalUpdatePassword')) {
      this.showToast('Senha alterada com sucesso!');
      await this.close(true);
    }
  }
}
