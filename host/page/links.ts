// The panel's link field, and the ways on which its link reaches the app.
import {memoize} from 'es-toolkit';
import {button, make, type Control} from './controls';
import type {Device} from './Device';
import type {Referral} from './OtherApps';
import {readyLinks} from './readyLinks';

const linksOf = memoize(readyLinks);

/** The name of the chosen ready link, until the tester types one. */
let chosen = 'QRCode';
let typed = '';

/** The link in the field. A ready one follows the build's language. */
export const currentLink = ({settings}: Device) => linksOf(settings.build)[chosen] ?? typed;

function linkField(device: Device): Control {
  const names = Object.keys(linksOf(device.settings.build));
  const options = [...names, 'Typed'].map(name => make('option', {}, name));
  const list = make('select', {ariaLabel: 'Ready links'}, ...options);
  const field = make('textarea', {ariaLabel: 'Link', rows: 3, spellcheck: false});
  function draw() {
    const link = currentLink(device);
    if (list.value !== chosen) list.value = chosen;
    if (field.value !== link) field.value = link;
  }
  function choose(name: string) {
    typed = field.value;
    chosen = name;
    draw();
  }
  list.onchange = () => choose(list.value);
  field.oninput = () => choose('Typed');
  return {element: make('div', {className: 'link'}, list, field), draw};
}

/** `start` restarts the app. */
export function linkControls(device: Device, start: () => void): Control[] {
  const {otherApps, settings} = device;
  const referral = (): Referral => ({channel: 'panel', data: {url: currentLink(device), timestamp: Date.now()}});
  function launch() {
    otherApps.nextLaunchLink = currentLink(device);
    start();
  }
  /** The data stays; "Erase all data" afterwards makes it a first start from that link. */
  function install() {
    otherApps.installedFrom = referral();
    start();
  }
  return [
    linkField(device),
    button('Open link', () => (device.running ? otherApps.open('link', currentLink(device)) : launch())),
    button('At launch', launch),
    button('Install link', install),
    button(
      'Wake-up link',
      () => otherApps.open('wakeUp', referral()),
      () => device.running,
    ),
    button(
      'From WeChat',
      () => otherApps.open('weChat', currentLink(device)),
      () => device.running && settings.weChat,
    ),
    button(
      () => (settings.weChat ? 'No WeChat' : 'Add WeChat'),
      () => device.set({weChat: !settings.weChat}),
    ),
    button(
      () => (settings.qq ? 'No QQ' : 'Add QQ'),
      () => device.set({qq: !settings.qq}),
    ),
  ];
}
