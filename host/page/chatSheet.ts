// A chat app on the phone's screen: it shows what the app has handed over, and leads back.
import {button, make, type Control} from './controls';
import type {Device} from './Device';
import {currentLink} from './links';
import type {ChatApp, ChatVisit} from './OtherApps';

const names = {weChat: 'WeChat', qq: 'QQ'};
const titles = {home: 'Chats', picture: 'Share a picture', page: 'Share a page', miniProgram: 'Mini program'};

/**
 * Turns a visit into a title, the picture if there is one, and the message's fields as names and
 * values. Both parts are looked up by property, since kinds of visit differ in what they carry; a
 * visit with neither leaves the title and an empty list.
 */
function describe(visit: ChatVisit) {
  const fields = Object.entries('message' in visit ? visit.message : {});
  const rows = fields.flatMap(([name, value]) => {
    const text = String(value);
    // An element is truthy, so the row below takes the anchor for webpageUrl and the plain text
    // for the other fields.
    const link = name === 'webpageUrl' && make('a', {href: text, target: '_blank'}, text);
    return [make('dt', {}, name), make('dd', {}, link || text)];
  });
  const picture = 'picture' in visit ? [make('img', {src: visit.picture, alt: 'Shared picture'})] : [];
  return [make('h3', {}, titles[visit.kind]), ...picture, make('dl', {}, ...rows)];
}

/** The chat with the app's service account, which binds the account whose code a parent sends. */
function serviceChat(device: Device) {
  const field = make('input', {ariaLabel: 'Message', placeholder: 'Bind code'});
  const answer = make('p', {role: 'status'});
  async function send() {
    const init = {
      method: 'POST',
      headers: {'content-type': 'application/json'},
      body: JSON.stringify({code: field.value}),
    };
    // A failed request becomes undefined and, like a reply with an error status, shows "No
    // connection". A good reply without an error member counts as bound.
    const reply = await fetch('/api/cn/bind_service_account', init).catch(() => undefined);
    const {error} = reply?.ok ? await reply.json() : {error: {message: 'No connection'}};
    answer.textContent = error ? error.message : 'Bound. Thank you for following us!';
  }
  const paste = button('Paste', () => void (field.value = device.clipboard));
  const post = button('Send message', () => void send());
  // A button gets its text in draw(). These two are not in the sheet's own list of buttons, and
  // their labels are fixed, so drawing them once here is enough.
  for (const control of [paste, post]) control.draw();
  const form = make('div', {className: 'service'}, field, paste.element, post.element);
  return [make('h3', {}, 'Service account'), form, answer];
}

export function chatSheet(device: Device, app: ChatApp): Control {
  const {otherApps, settings} = device;
  const goBack = () => device.set({appState: 'active'});
  const send = button('Send', () => {
    // Marked before the app returns to the front, so that whatever follows the change of state
    // finds it sent.
    if (otherApps.chat) otherApps.chat.isSent = true;
    goBack();
  });
  const buttons = [send, button('Back to the app', goBack)];
  if (app === 'weChat') {
    buttons.push(button('Back with the link', () => otherApps.open('weChat', currentLink(device))));
  }
  const card = make('article');
  const element = make(
    'div',
    {className: `chat ${app}`, role: 'dialog', ariaLabel: names[app]},
    make('header', {}, names[app]),
    card,
    ...buttons.map(control => control.element),
  );
  document.querySelector('#screen')!.append(element);

  let drawn: ChatVisit | undefined;
  return {
    element,
    draw() {
      const isInFront = device.running && settings.appState === 'background' && otherApps.chat?.app === app;
      const visit = isInFront ? otherApps.chat : undefined;
      element.hidden = !visit;
      // Visits are compared by identity. The page redraws each second, and rebuilding the card for
      // the same visit would wipe a half-typed bind code.
      if (!visit || visit === drawn) return;
      drawn = visit;
      const isServiceChat = app === 'weChat' && visit.kind === 'home';
      card.replaceChildren(...(isServiceChat ? serviceChat(device) : describe(visit)));
      // Only a shared picture or page can be sent; in other visits just the ways back remain.
      send.element.hidden = visit.kind !== 'picture' && visit.kind !== 'page';
      buttons.forEach(control => control.draw());
    },
  };
}
