import {make, type Control} from './controls';

type Message = {at: number; to: string; text: string};

/** In ms. */
const LOOK_EVERY = 1000;

/** Web addresses in a mail can be opened. */
const withLinks = (text: string) =>
  text.split(/(https?:\/\/\S+)/).map((part, i) => (i % 2 ? make('a', {href: part, target: '_blank'}, part) : part));

/** The text messages and mails that the server has sent, newest first. */
export function inboxList(): Control {
  const element = make('ol', {className: 'inbox', role: 'log', ariaLabel: 'Inbox'});
  let drawn = '[]';

  async function look() {
    // While the server is away, the list stays as it is.
    const reply = await fetch('/admin/inbox').catch(() => undefined);
    const text = reply?.ok ? await reply.text() : drawn;
    if (text === drawn) return;
    drawn = text;
    const messages: Message[] = JSON.parse(text);
    element.replaceChildren(
      ...messages.map(({to, text: body}) => make('li', {}, make('small', {}, to), ...withLinks(body))),
    );
    element.scrollTop = 0;
  }
  setInterval(() => document.hidden || void look(), LOOK_EVERY);
  return {element, draw() {}};
}
