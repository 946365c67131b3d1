/** A web view, as the bridge knows it. */
export interface WebTarget {
  injectJavaScript(script: string): void;
  /** The page has taken the back key over. */
  isWebHandleBack: boolean;
  /** While web pages are debugged, pages from there count as the app's own. */
  debugAddress?: string;
}

/** What a handler knows beside the fields of its request. */
export interface Call {
  sender: WebTarget;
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
