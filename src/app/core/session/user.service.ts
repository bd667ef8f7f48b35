import { inject, Injectable, signal } from '@angular/core';
import { WEBSERVICE } from '../endpoints';
import { EventBus } from '../event-bus';
import { CommunicationChannel, CommunicationStatus } from '../model/communication';
import { windowStore } from '../platform/preferences';
import { RecordStore } from '../platform/record-store';
import type { TokenName } from '../platform/token-store';
import { ApiError } from '../rest/api-error';
import { RequestService, SHOULD_LOGIN_AGAIN } from '../rest/request.service';
import { Environment } from '../settings';
import { AccessTokens } from './access-tokens';
import { Establishment } from './establishment';
import { Place } from './place';
import { TokenOwner } from './token-owner';
import { LocalConfig, UserInfo } from './user-info';

const LOCAL_CONFIG = 'localConfig';
const WORKPLACE = 'workplace';

/** What this window works for, and who chose it: it may not be for the next one who signs in. */
interface Workplace extends Pick<LocalConfig, 'lastEstablishmentId' | 'lastPlaceId'> {
  userId?: number;
}

/** Any other failure may pass by itself. */
const isRefusal = (error: unknown): boolean =>
  error instanceof ApiError && (error.status === 401 || error.message === SHOULD_LOGIN_AGAIN);

/** Who is signed in, for which store or place, and what the device remembers of it. */
@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly request = inject(RequestService);
  private readonly records = inject(RecordStore);
  private readonly tokens = inject(AccessTokens);
  private readonly owner = inject(TokenOwner);
  private readonly bus = inject(EventBus);

  readonly user = signal<UserInfo | undefined>(undefined);
  /** At most one of the store and the place is selected. */
  readonly estabSelected = signal<Establishment | undefined>(undefined);
  readonly placeSelected = signal<Place | undefined>(undefined);
  localConfig: LocalConfig = {};

  private localConfigLoad?: Promise<void>;

  constructor() {
    this.request.setUserService(this);
    // whoever signed in there works here, too
    this.owner.onOther(() => location.reload());
  }

  /** The signed-in user, loaded with the stored token where needed. Never fails. */
  async loadUser(force = false): Promise<UserInfo | undefined> {
    if (force || !this.user()) {
      // after a failure whoever was signed in stays
      await this.readUser().catch(() => undefined);
    }
    return this.user();
  }

  /**
   * Takes up the stored sign-in, if there is one and the platform still accepts it. Fails when that can't be known,
   * as without a connection.
   */
  async resumeSignIn(): Promise<void> {
    const { session } = this.tokens;
    try {
      await this.readUser();
    } catch (error) {
      if (!isRefusal(error) && session === this.tokens.session) {
        throw error;
      }
      await this.removeUser();
    }
  }

  private async readUser(): Promise<void> {
    const { session } = this.tokens;
    const [token] = await Promise.all([this.getToken('token'), this.loadLocalConfig()]);
    if (!token || session !== this.tokens.session) {
      return;
    }
    if (this.user()) {
      this.owner.require();
    } else {
      this.owner.adopt();
    }
    this.request.setAuthToken(token);
    const user = await this.getUserInfo();
    if (session === this.tokens.session) {
      this.owner.require();
      this.owner.claim(user.userId);
      this.user.set(user);
      this.selectEstablishmentOrPlace();
      this.bus.publish('user:updated', user);
    }
  }

  async login(username: string, password: string): Promise<void> {
    const tokens = await this.tokens.ask({ username, password, grant_type: 'password' });
    this.request.setAuthToken(tokens.access_token);
    let user: UserInfo;
    try {
      user = await this.getUserInfo();
    } catch (error) {
      this.request.setAuthToken(undefined);
      throw error;
    }
    await this.forgetWorkplace();
    // first, so that a reload finds whoever is on screen
    await this.tokens.begin(tokens, user.userId);
    this.user.set(user);
    this.selectEstablishmentOrPlace();
  }

  /** @param refused the token that serves no more */
  refreshToken(refused?: string): Promise<void> {
    return this.tokens.refresh(refused);
  }

  /** Revokes the token and forgets the user, whatever the server answers. */
  async logout(): Promise<void> {
    this.request.addParamsHeader('Authorization', `Basic ${btoa(Environment.clientCredentials)}`);
    this.request.addParamsHeader('RevokeAccessToken', this.request.getAuthToken() ?? '');
    await this.request.deleteData(WEBSERVICE.AUTH_TOKEN).catch(() => undefined);
    await this.removeUser();
  }

  async removeUser(): Promise<void> {
    const removal = this.tokens.end();
    this.user.set(undefined);
    await this.forgetWorkplace();
    await removal;
  }

  async getUserInfo(): Promise<UserInfo> {
    const info = await this.request.getData<Partial<UserInfo>>(WEBSERVICE.USER_INFO);
    if (!info) {
      // such as the page that a guest network puts in the platform's place
      throw new ApiError(0, 'ERRORS.GENERIC');
    }
    return {
      ...(info as UserInfo),
      establishments: (info.establishments ?? []).map((store) => new Establishment(store)),
      places: (info.places ?? []).map((place) => new Place(place)),
    };
  }

  /** What was selected last, as long as the user still has it; else the only store, or the only place. */
  selectEstablishmentOrPlace(): void {
    const { establishments = [], places = [] } = this.user() ?? {};
    const { lastEstablishmentId, lastPlaceId } = this.findOwnWorkplace() ?? this.localConfig;
    if (lastEstablishmentId) {
      this.workFor({ store: establishments.find(({ id }) => id === lastEstablishmentId) });
    } else if (lastPlaceId) {
      this.workFor({ place: places.find(({ id }) => id === lastPlaceId) });
    } else if (establishments.length === 1) {
      this.selectStore(establishments[0]);
    } else if (establishments.length === 0 && places.length === 1) {
      this.selectPlace(places[0]);
    }
  }

  selectStore(store: Establishment | undefined): void {
    if (store) {
      this.workFor({ store });
      this.updateLocalConfig({ lastEstablishmentId: store.id, lastPlaceId: undefined });
    }
  }

  selectPlace(place: Place | undefined): void {
    if (place) {
      this.workFor({ place });
      this.updateLocalConfig({ lastEstablishmentId: undefined, lastPlaceId: place.id });
    }
  }

  private workFor({ store, place }: { store?: Establishment; place?: Place }): void {
    if (store ?? place) {
      const before = this.estabSelected();
      // the platform's record may come without it
      const wallet = store?.wallet ?? (before?.id === store?.id ? before?.wallet : undefined);
      this.estabSelected.set(store && Object.assign(new Establishment(store), { wallet }));
      this.placeSelected.set(place && new Place(place));
      const own: Workplace = { userId: this.user()?.userId, lastEstablishmentId: store?.id, lastPlaceId: place?.id };
      windowStore.set(WORKPLACE, JSON.stringify(own));
    }
  }

  /** A window goes on with its own store or place; a new one begins with the one chosen last in any. */
  private findOwnWorkplace(): Workplace | undefined {
    const own = JSON.parse(windowStore.get(WORKPLACE) ?? '{}') as Workplace;
    return own.userId === this.user()?.userId ? own : undefined;
  }

  private async forgetWorkplace(): Promise<void> {
    this.estabSelected.set(undefined);
    this.placeSelected.set(undefined);
    windowStore.remove(WORKPLACE);
    await this.loadLocalConfig();
    this.updateLocalConfig({ lastEstablishmentId: undefined, lastPlaceId: undefined });
  }

  checkIfHasNotification(channels: readonly CommunicationChannel[]): boolean {
    const active = this.estabSelected()?.notificationParams ?? [];
    return channels.some((channel) => active.includes(channel));
  }

  /** Set when the selected store's balance covers no more text messages, which it wants to be sent. */
  findLowSmsBalance(): CommunicationStatus | undefined {
    const balance = this.estabSelected()?.wallet?.balance;
    return balance !== undefined && balance < 0.5 && this.checkIfHasNotification(['SMS'])
      ? { code: 'WALLET_INSUFFICIENT_BALANCE' }
      : undefined;
  }

  isDemoUser(): boolean {
    return !!Environment.demoUserEmail && this.user()?.email === Environment.demoUserEmail;
  }

  showModalMaintenance(): void {
    this.bus.publish('app:showModalMaintenance');
  }

  getToken(name: TokenName): Promise<string | undefined> {
    return this.tokens.get(name);
  }

  loadLocalConfig(): Promise<void> {
    this.localConfigLoad ??= this.records
      .get<LocalConfig>(LOCAL_CONFIG)
      .then((stored) => void (this.localConfig = stored ?? {}))
      .catch(() => undefined);
    return this.localConfigLoad;
  }

  /** The rest stays as other windows have left it. */
  updateLocalConfig(changes: LocalConfig): void {
    Object.assign(this.localConfig, changes);
    this.records.change<LocalConfig>(LOCAL_CONFIG, (stored) => ({ ...stored, ...changes })).catch(() => undefined);
  }
}
