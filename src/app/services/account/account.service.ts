/*
 * Sends the account and password calls to the platform. Calls that go through `postForm` travel as
 * form data, while the token check is a GET and the change of a known password is a plain POST.
 * Nothing is kept here between calls.
 */
import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';

export type PasswordLinkType = 'reset' | 'new' | 'newEstablishmentUser';

/** A person's way into the platform: confirming the account, and its password. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  private readonly request = inject(RequestService);

  sendForgotPasswordEmail(email: string): Promise<unknown> {
    return this.postForm(WEBSERVICE.FORGOT_PASSWORD, { email, isCustomer: false });
  }

  activeAccount(token: string): Promise<unknown> {
    return this.postForm(WEBSERVICE.ACTIVE_ACCOUNT, { token });
  }

  verifyPasswordToken(token: string): Promise<unknown> {
    return this.request.getData(buildUrlPathParams({ token }, WEBSERVICE.VERIFY_UPDATE_PASSWORD_LINK));
  }

  /**
   * The link type picks the endpoint: 'reset' updates a password, 'newEstablishmentUser' creates
   * one for a new user, and 'new' or no type at all takes the general creation. Only a reset sends
   * `isCustomer`.
   */
  async savePassword(
    type: PasswordLinkType | undefined,
    isCustomer: boolean,
    emailToken: string,
    password: string,
  ): Promise<void> {
    if (type === 'reset') {
      await this.postForm(WEBSERVICE.UPDATE_PASSWORD, { emailToken, password, isCustomer });
    } else {
      const url = type === 'newEstablishmentUser' ? WEBSERVICE.CREATE_PASSWORD_NEW_USER : WEBSERVICE.CREATE_PASSWORD;
      await this.postForm(url, { emailToken, password });
    }
  }

  /**
   * Proves the right to change by the old password, where `savePassword` does it by the token.
   */
  async updatePassword(id: number, oldPassword: string, newPassword: string): Promise<void> {
    await this.request.postData(WEBSERVICE.UPDATE_PASSWORD_FROM_VIEW, { oldPassword, newPassword, id });
  }

  private postForm(url: string, body: object): Promise<unknown> {
    // Has to be set before the post it is meant for.
    this.request.addParamsHeader('Content-Type', 'application/x-www-form-urlencoded');
    return this.request.postData(url, body);
  }
}
