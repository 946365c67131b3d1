import {ErrorCodes} from '../src/common/ErrorCodes';
import type {Session, Store} from './store';

/** The server says no: the app reads the code. */
export class Refusal extends Error {
  readonly extensions: {code: number};
  constructor(code: number, message = ErrorCodes[code]) {
    super(message);
    this.extensions = {code};
  }
}

/** What a handler knows of its request. */
export class Context {
  constructor(
    readonly store: Store,
    readonly token: string | undefined,
    /** Where the request has reached the server. */
    readonly origin: string,
    /** Language of the app that sent the request. */
    readonly language: 'zh' | 'en',
    /** Only GraphQL requests tell it. */
    readonly appVersion?: string,
    /** Time zone of the phone, in hours east of Greenwich. */
    readonly timeZone?: number,
    /** Only GraphQL requests tell which installation they come from. */
    readonly anonymousId?: string,
  ) {}

  /** Whose token it is. Handlers that answer everybody don't ask. */
  session(): Session {
    // The first requests of an installation have no token yet; 1201 would end a session.
    if (!this.token) throw new Refusal(1205, 'no token');
    const session = this.store.session(this.token);
    if (!session) throw new Refusal(1201, 'invalid token');
    this.store.lastAsker = {token: this.token, language: this.language, timeZone: this.timeZone};
    return session;
  }
}

/** An entry of the tables in handlers/. It names what it takes: `never` lets each name something else. */
export type Handler = (sent: never, context: Context) => unknown;
