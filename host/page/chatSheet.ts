// A chat app on the phone's screen: it shows what the app has handed over, and leads back.
import {button, make, type Control} from './controls';
import type {Device} from './Device';
import {currentLink} from './links';
import type {ChatApp, ChatVisit} from './OtherApps';

const names = {weChat: 'WeChat', qq: 'QQ'};
const titles = {home: 'Chats', picture: 'Share a picture', page: 'Share a page', miniProgram: 'Mini program'};

function describe(visit: ChatVisit) {
  const fields = Object.entries('message' in visit ? visit.message : {});
  const rows = fields.flatMap(([name, value]) => {
    const text = String(value);
    const link = name === 'webpageUrl' && make('a', {href: text, target: '_blank'}, text);
    return [make('dt', {}, name), make('dd', {}, link || text)];
  });
  const picture = 'picture' in visit ? [make('img', {src: visit.picture, alt: 'Shared picture'})] : [];
  return [make('h3', {}, titles[visit.kind]), ...picture, make('dl', {}, ...rows)];
}

export function chatSheet(device: Device, app: ChatApp): Control {
  const {otherApps, settings} = device;
  const goBack = () => device.set({appState: 'active'});
  const send = button('Send', () => {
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
      if (!visit || visit === drawn) return;
      drawn = visit;
      card.replaceChildren(...describe(visit));
      send.element.hidden = visit.kind !== 'picture' && visit.kind !== 'page';
      buttons.forEach(control => control.draw());
    },
  };
}
