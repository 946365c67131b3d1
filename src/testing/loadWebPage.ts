import {act, fireEvent} from '@testing-library/react';

type Message = {__type__?: string; type?: string; [field: string]: unknown};

/** jsdom loads no frames, so this simulates the page in the last web view. */
export function loadWebPage(address: string) {
  const frame = [...document.querySelectorAll('iframe')].at(-1)!;
  const scripts: string[] = [];
  const location = {href: address, replace: jest.fn()};
  const page = {
    location,
    navigator: {},
    document: {},
    history: {pushState(_state: object, _title: string, _address: string) {}, replaceState() {}},
    addEventListener() {},
    stop() {},
    eval: (text: string) => scripts.push(text),
  };
  Object.defineProperties(frame, {
    contentWindow: {value: page, configurable: true},
    contentDocument: {value: {defaultView: page}, configurable: true},
  });
  fireEvent(frame, new Event('pagestart'));
  fireEvent.load(frame);
  const {ReactNativeWebView: channel} = page as {ReactNativeWebView?: {postMessage(text: string): void}};
  const sendText = (text: string) => act(async () => channel!.postMessage(text));
  return {
    frame,
    location,
    history: page.history,
    sendText,
    send: (message: Message) => sendText(JSON.stringify(message)),
    /** A request to the bridge. */
    post: (__type__: string, fields?: object) => sendText(JSON.stringify({__type__, ...fields})),
    /** The scripts that the app has run in the page since the last call. */
    heard: () => scripts.splice(0).join('\n'),
  };
}
