// WeChat on the phone's screen: it shows what the app has handed over, and leads back.
import {button, make, type Control} from './controls';
import type {Device} from './Device';
import {currentLink} from './links';
import type {WeChatVisit} from './OtherApps';

const titles = {home: 'Chats', picture: 'Share a picture', page: 'Share a page', miniProgram: 'Mini program'};

/**
 * A visit without a `message` gives an empty list, so the title stands alone.
 */
function describe(visit: WeChatVisit) {
  const fields = Object.entries('message' in visit ? visit.message : {});
  const rows = fields.flatMap(([name, value]) => [make('dt', {}, name), make('dd', {}, String(value))]);
  return [make('h3', {}, titles[visit.kind]), make('dl', {}, ...rows)];
}

export function weChatSheet(device: Device): Control {
  const {otherApps, settings} = device;
  const goBack = () => device.set({appState: 'active'});
  const send = button('Send', () => {
    // Marked before `goBack`, so that the visit already counts as sent when the app becomes
    // active.
    if (otherApps.weChat) otherApps.weChat.isSent = true;
    goBack();
  });
  const buttons = [
    send,
    button('Back to the app', goBack),
    button('Back with the link', () => otherApps.open('weChat', currentLink(device))),
  ];
  const card = make('article');
  const element = make(
    'div',
    {id: 'wechat', role: 'dialog', ariaLabel: 'WeChat'},
    make('header', {}, 'WeChat'),
    card,
    ...buttons.map(control => control.element),
  );
  // Happens once on creation, so `#screen` has to be in the document by then.
  document.querySelector('#screen')!.append(element);

  // The visit on the card now. It is compared by identity, so repeated draws do not rebuild the
  // card, but a field changed within the same visit does not show either.
  let drawn: WeChatVisit | undefined;
  return {
    element,
    draw() {
      const visit = device.running && settings.appState === 'background' ? otherApps.weChat : undefined;
      element.hidden = !visit;
      if (!visit || visit === drawn) return;
      drawn = visit;
      card.replaceChildren(...describe(visit));
      // Only pictures and pages can be sent; from the chats or a mini program one just goes back.
      send.element.hidden = visit.kind !== 'picture' && visit.kind !== 'page';
      buttons.forEach(control => control.draw());
    },
  };
}
