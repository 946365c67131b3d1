import type {WebReply} from '#/data/types/web';

/** The server-task runner binds the bridge to this name in place of a web view. */
export const SERVER_TASKS = 'RunServerTasks';
export type Target = WebTarget | typeof SERVER_TASKS;

/** A web view, as the bridge knows it. */
export interface WebTarget {
  injectJavaScript(script: string): void;
  /** The page has taken the back key over. */
  isWebHandleBack: boolean;
  /** While web pages are debugged, pages from there count as the app's own. */
  debugAddress?: string;
  /** Repeats while the screen's load is in progress. */
  loadingTimer?: ReturnType<typeof setInterval>;
}

/** What a handler knows beside the fields of its request. */
export interface Call {
  sender: Target;
  /** Sends a message to the sender, whatever is bound by then. */
  send(message: WebReply): void;
  /** One for each id in `__callbackIds__`; each tells the page that it was called. */
  callbacks: (() => void)[];
}

/** An entry of the table. It names the fields that it takes: `never` lets each name others. */
export type Handler = (fields: never, call: Call) => unknown;

/** The page has asked for something that the bridge does not offer. */
export class NotDefined extends Error {
  constructor() {
    super('function is not defined');
  }
}
