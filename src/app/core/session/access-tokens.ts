import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../endpoints';
import { runAlone } from '../platform/alone';
import { textStore } from '../platform/preferences';
import { TokenName, TokenStore } from '../platform/token-store';
import { ApiError } from '../rest/api-error';
import { RequestService } from '../rest/request.service';
import { Environment } from '../settings';
import { TokenOwner } from './token-owner';

export interface TokenResponse {
  access_token?: string;
  refresh_token?: string;
  /** Seconds. */
  expires_in?: number;
}

const EXPIRES_AT = 'expiresAt';

/** The tokens of the signed-in user: asked for, kept on the device, renewed, and removed. `UserService` signs in and out. */
@Injectable({ providedIn: 'root' })
export class AccessTokens {
  private readonly request = inject(RequestService);
  private readonly store = inject(TokenStore);
  private readonly owner = inject(TokenOwner);

  private refreshing?: Promise<void>;
  /** Counts sign-ins and sign-outs, so that an answer that comes after one leaves it alone. */
  private current = 0;

  get session(): number {
    return this.current;
  }

  get(name: TokenName): Promise<string | undefined> {
    return this.store.get(name);
  }

  async ask(grant: object): Promise<TokenResponse> {
    this.request.addParamsHeader('Content-Type', 'application/x-www-form-urlencoded');
    this.request.addParamsHeader('Authorization', `Basic ${btoa(Environment.clientCredentials)}`);
    const tokens = await this.request.postData<TokenResponse>(WEBSERVICE.AUTH_TOKEN, { ...grant, client_type: 'partner' });
    if (!tokens?.access_token) {
      throw new Error('The answer holds no access token.');
    }
    textStore.set(EXPIRES_AT, String(Date.now() + 1000 * (tokens.expires_in ?? 0)));
    return tokens;
  }

  /** Somebody signed in with these. */
  async begin(tokens: TokenResponse, userId: number): Promise<void> {
    const session = ++this.current;
    // other windows hear of the owner once the tokens are there
    this.owner.release();
    await this.keep(tokens);
    if (session === this.current) {
      this.owner.claim(userId);
    }
  }

  /** The user signed out. Yields once the tokens are gone, unless they are somebody else's. */
  async end(): Promise<void> {
    this.current++;
    this.refreshing = undefined;
    this.request.setAuthToken(undefined);
    if (this.owner.leave()) {
      await Promise.all([this.store.remove('token'), this.store.remove('refreshToken')]);
    }
  }

  /**
   * Requests that find the token expired at the same time share one refresh, those of other windows too.
   * @param refused the token that serves no more; when a newer one is there already, that one is taken
   */
  refresh(refused = this.request.getAuthToken()): Promise<void> {
    const session = this.current;
    this.refreshing ??= runAlone('refreshToken', () => this.renew(refused, session)).finally(() => (this.refreshing = undefined));
    return this.refreshing;
  }

  private async renew(refused: string | undefined, session: number): Promise<void> {
    const [newest, refreshToken] = await Promise.all([this.get('token'), this.get('refreshToken')]);
    this.requireSession(session);
    if (newest && newest !== refused) {
      this.request.setAuthToken(newest);
      return;
    }
    const tokens = await this.askForNext(refreshToken);
    this.requireSession(session);
    this.request.setAuthToken(tokens.access_token);
    await this.keep(tokens);
  }

  private requireSession(session: number): void {
    if (session !== this.current) {
      throw new Error('The user signed out meanwhile.');
    }
    this.owner.require();
  }

  private async askForNext(refresh_token: string | undefined): Promise<TokenResponse> {
    try {
      return await this.ask({ refresh_token, grant_type: 'refresh_token' });
    } catch (error) {
      if (error instanceof ApiError) {
        textStore.remove(EXPIRES_AT);
      }
      throw error;
    }
  }

  private async keep({ access_token, refresh_token }: TokenResponse): Promise<void> {
    await Promise.all([
      access_token && this.store.set('token', access_token),
      refresh_token && this.store.set('refreshToken', refresh_token),
    ]);
  }
}
