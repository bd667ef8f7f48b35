import { randomBytes } from 'node:crypto';
import { refused } from '../http/answers.ts';
import { Outbox } from './outbox.ts';
import { Table } from './table.ts';
import type { World } from './world.ts';

export const ADMIN = 0;
export const MANAGER = 1;
export const ATTENDANT = 2;
export const KITCHEN = 3;
export const DELIVERYMAN = 6;
export type Authority = 0 | 1 | 2 | 3 | 6;

export const userStatus = { INACTIVE: 0, ACTIVE: 1, DRAFT: 2, REMOVED: 3 } as const;

export interface User {
  id: number;
  name: string;
  /** The e-mail address, in lower case. */
  username: string;
  /** None until the person has chosen one. */
  password?: string;
  status: number;
  cpf?: string;
  ddiPhone: string;
  phone?: string;
  /** Grows when the user's roles change, which makes older access tokens ask for a refresh. */
  rolesVersion: number;
}

/** A user's role in one store or place. */
export interface Membership {
  id: number;
  userId: number;
  storeId?: number;
  placeId?: number;
  authority: Authority;
}

export type Owner = { store: number } | { place: number };

interface Session {
  user: User;
}

interface AccessToken {
  session: Session;
  rolesVersion: number;
  expiresAt: number;
}

interface RefreshToken {
  session: Session;
  /** Set once it was used. */
  expiresAt?: number;
}

export type LinkKind = 'reset' | 'new' | 'newEstablishmentUser' | 'activeAccount';

/** Requests under way at the same time may each refresh with the token they know. */
const refreshGraceMs = 60_000;

export class Accounts {
  readonly users = new Table<User>(1001);
  readonly memberships = new Table<Membership>(2001);
  tokenSeconds = 3600;
  private readonly accessTokens = new Map<string, AccessToken>();
  private readonly refreshTokens = new Map<string, RefreshToken>();
  private readonly links = new Map<string, { kind: LinkKind; user: User }>();
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  named(username: string): User | undefined {
    return this.users.find((user) => user.username === username.trim().toLowerCase());
  }

  membershipsOf(owner: Owner): Membership[] {
    return this.memberships.filter((membership) => owns(owner, membership));
  }

  roleOf(user: User, owner: Owner): Authority | undefined {
    return this.membershipsOf(owner).find((membership) => membership.userId === user.id)?.authority;
  }

  join(user: User, owner: Owner, authority: Authority): void {
    const where = 'store' in owner ? { storeId: owner.store } : { placeId: owner.place };
    this.memberships.add({ userId: user.id, authority, ...where });
    user.rolesVersion++;
  }

  changeRole(member: Membership, authority: Authority): void {
    member.authority = authority;
    this.users.get(member.userId).rolesVersion++;
  }

  leave(member: Membership): void {
    this.memberships.remove(member.id);
    this.users.get(member.userId).rolesVersion++;
  }

  /** A new person, who still has to choose a password, or confirm the account, by the link sent. */
  invite(kind: LinkKind, name: string, email: string): User {
    const username = email.trim().toLowerCase();
    const user = this.users.add({ name, username, status: userStatus.DRAFT, ddiPhone: '55', rolesVersion: 0 });
    this.sendLink(kind, user, kind === 'activeAccount' ? 'Confirme sua conta' : 'Crie sua senha');
    return user;
  }

  signIn(user: User): object {
    return this.issue({ user });
  }

  refresh(token: string | undefined): object | undefined {
    const known = this.refreshTokens.get(token ?? '');
    const now = this.world.clock.now();
    if (!known || (known.expiresAt ?? Infinity) < now) return undefined;
    known.expiresAt ??= now + refreshGraceMs;
    return this.issue(known.session);
  }

  session(accessToken: string | undefined): { user: User; rolesVersion: number } | undefined {
    const token = this.accessTokens.get(accessToken ?? '');
    if (!token || token.expiresAt <= this.world.clock.now()) return undefined;
    return { user: token.session.user, rolesVersion: token.rolesVersion };
  }

  revoke(accessToken: string | undefined): void {
    const session = this.accessTokens.get(accessToken ?? '')?.session;
    if (session) this.drop((candidate) => candidate === session);
  }

  checkPassword(password: string): void {
    if (password.length < 8 || !/[a-z]/i.test(password) || !/[0-9]/.test(password)) {
      throw refused('Senha deve conter pelo menos 8 dígitos sendo no mínimo uma letra e um número.');
    }
  }

  /** Ends the user's sessions, except that of the access token `keep`. */
  setPassword(user: User, password: string, keep?: string): void {
    this.checkPassword(password);
    user.password = password;
    const kept = this.accessTokens.get(keep ?? '')?.session;
    this.drop((session) => session.user === user && session !== kept);
  }

  /** Sends a link that works once. */
  sendLink(kind: LinkKind, user: User, subject: string): void {
    const token = randomBytes(20).toString('hex');
    this.links.set(token, { kind, user });
    const link = `${this.world.origin}/#/password/${kind}?token=${token}`;
    const text = `Olá, ${user.name}! ${subject} neste endereço: ${link}`;
    this.world.use(Outbox).send({ to: user.username, subject, text, link });
  }

  /** Who a link was sent to; refuses one that was used or never existed. */
  linkOwner(token: string, ...kinds: LinkKind[]): User {
    const link = this.links.get(token);
    if (!link || (kinds.length > 0 && !kinds.includes(link.kind))) throw refused('Este link é inválido ou já foi usado.');
    return link.user;
  }

  useLink(token: string): void {
    this.links.delete(token);
  }

  private issue(session: Session): object {
    const access = randomBytes(24).toString('hex');
    const refresh = randomBytes(24).toString('hex');
    this.accessTokens.set(access, {
      session,
      rolesVersion: session.user.rolesVersion,
      expiresAt: this.world.clock.now() + this.tokenSeconds * 1000,
    });
    this.refreshTokens.set(refresh, { session });
    return { access_token: access, refresh_token: refresh, expires_in: this.tokenSeconds };
  }

  private drop(test: (session: Session) => boolean): void {
    for (const tokens of [this.accessTokens, this.refreshTokens]) {
      for (const [token, { session }] of tokens) if (test(session)) tokens.delete(token);
    }
  }
}

function owns(owner: Owner, membership: Membership): boolean {
  return 'store' in owner ? membership.storeId === owner.store : membership.placeId === owner.place;
}
