import {ErrorCodes} from '../src/common/ErrorCodes';
import type {Session, Store} from './store';

/** A refusal with one of the error codes that the app knows. */
export class Refusal extends Error {
  readonly extensions: {code: number};
  constructor(code: number, message = ErrorCodes[code]) {
    super(message);
    this.extensions = {code};
  }
}

/** What a handler gets besides the arguments of its request. */
export class Context {
  constructor(
    readonly store: Store,
    readonly token: string | undefined,
    /** The server's address, as used by the request. */
    readonly origin: string,
    /** Language of the app that sent the request. */
    readonly language: 'zh' | 'en',
    /** Sent with GraphQL requests only. */
    readonly appVersion?: string,
    /** Time zone of the phone, in hours east of Greenwich. */
    readonly timeZone?: number,
    /** Identifies the installation. Sent with GraphQL requests only. */
    readonly anonymousId?: string,
  ) {}

  /** The session of the token. Handlers that need no user don't call it. */
  session(): Session {
    // The first requests of an installation have no token yet; 1201 would end a session.
    if (!this.token) throw new Refusal(1205, 'no token');
    const session = this.store.session(this.token);
    if (!session) throw new Refusal(1201, 'invalid token');
    this.store.lastAsker = {token: this.token, language: this.language, timeZone: this.timeZone};
    return session;
  }
}

/** An entry of the tables in handlers/. The type `never` allows each entry to declare its own arguments. */
export type Handler = (sent: never, context: Context) => unknown;
