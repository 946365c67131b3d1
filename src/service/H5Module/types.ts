import type {WebReply} from '#/data/types/web';

/** The server-task runner binds the bridge to this name in place of a web view. */
export const SERVER_TASKS = 'RunServerTasks';
export type Target = WebTarget | typeof SERVER_TASKS;

/** The parts of a web view that the bridge uses. */
export interface WebTarget {
  injectJavaScript(script: string): void;
  /** The page handles the back key itself. */
  isWebHandleBack: boolean;
  /** While web pages are debugged, pages from this address count as the app's own. */
  debugAddress?: string;
  /** Repeats while the screen's load is in progress. */
  loadingTimer?: ReturnType<typeof setInterval>;
}

/** What a handler gets in addition to the fields of its request. */
export interface Call {
  sender: Target;
  /** Sends a message to the sender, even if another page is bound by then. */
  send(message: WebReply): void;
  /** One for each id in `__callbackIds__`; each calls the function of the page with this id. */
  callbacks: (() => void)[];
}

/** An entry of `handlers`. `never` lets each handler declare its own fields. */
export type Handler = (fields: never, call: Call) => unknown;

/** The page has asked for something that the bridge does not offer. */
export class NotDefined extends Error {
  constructor() {
    super('function is not defined');
  }
}
