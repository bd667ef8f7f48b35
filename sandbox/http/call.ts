import type { IncomingHttpHeaders } from 'node:http';
import type { User } from '../world/accounts.ts';
import type { World } from '../world/world.ts';
import { unauthorized } from './answers.ts';
import { toFields, toRecords, type Fields } from './fields.ts';

/** One request, as handlers see it. */
export class Call {
  readonly world: World;
  readonly headers: IncomingHttpHeaders;
  /** Path, query and body fields in one record (path first, body last), so that checks and handlers read the same value. */
  readonly input: Fields;
  private readonly body: unknown;
  private signedIn: User | undefined;

  constructor(world: World, headers: IncomingHttpHeaders, path: object, query: object, body: unknown) {
    this.world = world;
    this.headers = headers;
    this.body = body;
    this.input = toFields({ ...toFields(body).values, ...query, ...path });
  }

  /** The body when it is a list of records. */
  get items(): Fields[] {
    return toRecords(this.body, 'body');
  }

  /** Who calls; known once the route's access check has run. */
  get user(): User {
    if (!this.signedIn) throw unauthorized('GENERAL.AUTHENTICATION_REQUIRED');
    return this.signedIn;
  }

  set user(user: User) {
    this.signedIn = user;
  }
}
