// The web game's connection to the app. Its channel exists before the page's first script runs.

type Message = Record<string, unknown>;
type Channel = {postMessage(text: string): void};

const channel = () => (window as {ReactNativeWebView?: Channel}).ReactNativeWebView;

export function tell(type: string, fields: object = {}) {
  // eslint-disable-next-line unicorn/require-post-message-target-origin -- the web view's channel takes none
  channel()?.postMessage(JSON.stringify({...fields, type}));
}

let waiting: {isReply(message: Message): boolean; resolve(message: Message): void}[] = [];

function take({data}: Event & {data?: unknown}) {
  if (typeof data !== 'string') return;
  const message: Message = JSON.parse(data);
  const asker = waiting.find(({isReply}) => isReply(message));
  waiting = waiting.filter(other => other !== asker);
  asker?.resolve(message);
}
// Android's web view sends messages to the document, that of iOS to the window.
document.addEventListener('message', take);
window.addEventListener('message', take);

/** A reply has the type of its request, except for the reply to "init", which has no type. */
export function ask<Reply>(type: string) {
  const reply = new Promise<Message>(resolve => {
    waiting.push({isReply: message => message.type === (type === 'init' ? undefined : type), resolve});
  });
  tell(type);
  return reply as Promise<Reply>;
}
