import {attempt, noop, once} from 'es-toolkit';
import type {WebReply, WebRequest} from '#/data/types/web';
import {isOwnOrigin, originOf} from '#/utils/isOwnOrigin';
import {maskSecrets} from '#/utils/maskSecrets';
import {callModule} from './callModule';
import {handlers} from './handlers';
import {register} from './registry';
import {NotDefined, SERVER_TASKS, type Target, type WebTarget} from './types';

export type {WebTarget};

/** `url` is the address of the page that posted the message. Server tasks have none. */
type PageMessage = {nativeEvent: {data: string; url?: string}};
/** Where a request's reply and callbacks go, even if another page is bound by then. */
type Sender = {target: Target; origin?: string};

const NO_ANSWER = -1;

/** Older script engines treat these two characters as line ends, even inside a text. */
const literal = (value: unknown) =>
  JSON.stringify(value).replace(/[\u2028\u2029]/g, character => `\\u${character.charCodeAt(0).toString(16)}`);

let serverTaskListener: ((message: WebReply) => void) | undefined;
/** The server-task runner registers here for the messages that a page would get. */
export function onServerTaskMessage(listener: typeof serverTaskListener) {
  serverTaskListener = listener;
}

function deliver({target, origin}: Sender, message: object) {
  if (target === SERVER_TASKS) return serverTaskListener?.(message);
  const dispatch = `window.dispatchEvent(new MessageEvent('message', {data: ${literal(message)}}));`;
  // The view may show a foreign page by now, and replies can contain the token.
  target.injectJavaScript(`${origin ? `if (location.origin === ${literal(origin)}) ` : ''}${dispatch} true;`);
}

const describe = (error: unknown) =>
  error instanceof NotDefined ? error.message : (attempt(() => JSON.stringify(error))[1] ?? '{}');

/** The bridge between the app and the pages in its web views. `handlers` lists the requests of pages. */
export class H5Module {
  static readonly getInstance = once(() => new H5Module());

  webviewRef?: Target;

  /** Screens share the bridge: each binds it before every use. */
  withRef(target: Target) {
    this.webviewRef = target;
    return this;
  }

  // ───── From the page ─────

  onMessage({nativeEvent: {data, url = ''}}: PageMessage) {
    if (!data || data === 'undefined') return;
    const [error, request] = attempt((): WebRequest | null => JSON.parse(data));
    // Logs only the name of the error: its text quotes a part of the message, where a token can't be recognised.
    if (error) console.log('onMessage', (error as Error).name, maskSecrets({data, url}));
    if (!request?.__type__) return;
    if (this.webviewRef === SERVER_TASKS) void this.getAppData(request);
    else if (isOwnOrigin(url, this.webviewRef?.debugAddress)) void this.getAppData(request, originOf(url));
  }

  /** Runs the request's handler and replies once. */
  async getAppData({__type__, __callbackId__, __callbackIds__, ...fields}: WebRequest, origin?: string) {
    const target = this.webviewRef;
    if (!target) return;
    const send = (message: WebReply & {dataArr?: unknown[]}) => deliver({target, origin}, message);
    try {
      if (!Object.hasOwn(handlers, __type__)) throw new NotDefined();
      const callbacks = (__callbackIds__ ?? []).map(id => () => send({__callbackId__: id, dataArr: [fields]}));
      send({__callbackId__, data: await handlers[__type__]!(fields as never, {sender: target, send, callbacks})});
    } catch (error) {
      send({__callbackId__, data: {__error___: describe(error)}});
    }
  }

  callModule = callModule;

  // ───── From the app's own views ─────

  /** Runs a handler for a press action of a layout, with the rights of a page. An unknown name does nothing. */
  async runHandler(name: string, fields: object) {
    if (!Object.hasOwn(handlers, name)) return;
    const sender: WebTarget = {injectJavaScript: noop, isWebHandleBack: false};
    await handlers[name]!(fields as never, {sender, send: noop, callbacks: []});
  }

  // ───── Into the page ─────

  sendMessage(message: object) {
    if (this.webviewRef) deliver({target: this.webviewRef}, message);
  }

  /** Returns the id with which a page calls the function through `fireH5Callback`. */
  _registerH5Callback = register;

  /** Resolves with the page's answer, or at once with null if none is needed. Stays pending without an answer. */
  callH5Zor(type: string, data: object = {}, needsAnswer = false) {
    return new Promise<unknown>(resolve => {
      if (!needsAnswer) resolve(null);
      const id = needsAnswer ? register(resolve) : NO_ANSWER;
      this.sendMessage(Object.assign(data, {__type__: type, __callbackId__: id}));
    });
  }

  onBack() {
    return this.callH5Zor('onBack', {}, true);
  }

  onFocusEvent(isFocused?: boolean) {
    return this.callH5Zor('onFocusEvent', {isFocused}, true);
  }
}
