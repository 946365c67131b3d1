/*
 * Builds the controls beside the phone once and hands back a function that brings them up to date.
 * Controls read the device's settings when they are drawn and change them through the device when
 * they are used. Where the app has to start anew to see a change, the setting is written first and
 * the page's start or choose is called after it. Little state lives here instead of on the device:
 * the network to return to after a cut, and how many log lines are already shown.
 */
import {albumList} from './album';
import {cameraControls} from './cameraControls';
import {button, choice, group, make, type Control} from './controls';
import {layouts, type Device, type Layout, type Settings} from './Device';
import {inboxList} from './inbox';
import {currentLink, linkControls} from './links';
import {pushControls} from './push';
import {copySkeletons} from './data';
import {storeControls} from './storeControls';
import {supportControls} from './supportControls';
import {updateControls} from './updateControls';

/**
 * Both parts are optional, and only the given ones change. The page also writes them into its
 * address, so the names and values here are those of the query.
 */
export type Choice = {layout?: Layout; build?: Settings['build']};
/**
 * What the panel needs from the page that owns the app's frame. The layout is a function because
 * it is read from the address, which changes with each choice.
 */
type Page = {
  layout(): Layout;
  start(): void;
  choose(choice: Choice): void;
  erase(): void;
  restartWithOldCourses(): void;
};

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/**
 * Decimal, so that a tenth of it is the 100,000,000 bytes of "100 MB". The keys of the choice of
 * free space are made from it, and the setting as a string must equal one of them for that option
 * to show as chosen.
 */
const GB = 1_000_000_000;

/** "2026-03-02T09:00": local time, as the browser's field for dates takes it. */
const fieldTime = (time: number) =>
  new Date(time - new Date(time).getTimezoneOffset() * 60_000).toISOString().slice(0, 16);

/**
 * Shows the phone's time, which is the real time plus an offset. Only the offset is stored, so the
 * clock runs on after a change.
 */
function clockField(device: Device): Control {
  const element = make('input', {
    type: 'datetime-local',
    ariaLabel: "The phone's time",
    // An emptied field gives NaN, which is falsy, and the clock stays as it is. Otherwise the
    // difference to the real time is kept: a time one hour ahead gives about 3,600,000.
    onchange: () => {
      const time = new Date(element.value).getTime();
      if (time) device.set({clockOffset: time - Date.now()});
    },
  });
  return {
    element,
    draw() {
      // The page redraws each second; without this check a date would be overwritten while it is
      // being typed.
      if (document.activeElement !== element) element.value = fieldTime(Date.now() + device.settings.clockOffset);
    },
  };
}

/** The newest lines of a list that only grows. */
function logList<Entry>(label: string, entries: readonly Entry[], write: (entry: Entry) => string): Control {
  const element = make('ol', {role: 'log', ariaLabel: label});
  // Counts the entries handled so far, not the lines in the element: after 250 entries it is 250,
  // while 100 lines remain.
  let drawn = 0;
  return {
    element,
    draw() {
      // Leaving early also keeps the scroll position for a reader who has gone back to older
      // lines.
      if (drawn === entries.length) return;
      // A shorter list was emptied, as "Erase all data" does, so the element starts again from
      // nothing.
      if (drawn > entries.length) element.replaceChildren();
      // With 40 entries drawn and 43 present, the last three are added. In an empty element the
      // count means nothing, so all entries are taken from the first.
      element.append(...entries.slice(element.firstChild ? drawn : 0).map(entry => make('li', {}, write(entry))));
      while (element.childElementCount > 100) element.firstChild?.remove();
      drawn = entries.length;
      element.scrollTop = element.scrollHeight;
    },
  };
}

/** The record that the developer toolbox keeps for this app; the app reads it when it starts. */
function toolboxField(device: Device): Control {
  // Worked out at each use, since the build can change while the panel stays. Keys that begin with
  // toolbox/ survive "Erase all data".
  const key = () => `toolbox/${device.settings.build === 'zh' ? 'quellan' : 'zavazEdev'}`;
  const element = make('textarea', {
    ariaLabel: 'Developer record',
    placeholder: '{"env_api_str_key": "develop_env"}',
    rows: 2,
    // A text area reports a change when it loses focus, so the record is stored as a whole and not
    // letter by letter.
    onchange: () => localStorage.setItem(key(), element.value),
  });
  return {
    element,
    draw() {
      if (document.activeElement !== element) element.value = localStorage.getItem(key()) ?? '';
    },
  };
}

/** The controls beside the phone. Returns a function that re-renders them. */
export function makePanel(device: Device, page: Page) {
  // The closures below read this one object at each draw. It has to be changed in place, as the
  // page does with Object.assign; a replaced object would leave the panel with old values.
  const {settings} = device;
  const isAsleep = () => settings.appState === 'background';
  const isRunning = () => device.running;
  const moveClock = (by: number) => device.set({clockOffset: settings.clockOffset + by});
  /**
   * A change of the day also applies to the server. The buttons for hours and the field change only this phone's clock.
   */
  async function moveServerClock(change: {add_ms: number} | {set: number}) {
    const headers = {'content-type': 'application/json'};
    await fetch('/admin/clock', {method: 'POST', headers, body: JSON.stringify(change)});
  }
  // The network that comes back after a cut.
  let lastNetwork: 'wifi' | 'cellular' = 'wifi';
  // While the network is cut, the choice goes on showing the one that will come back.
  const networkNow = () => (settings.network === 'none' ? lastNetwork : settings.network);
  const cutOrConnect = () => {
    // Remembered before the change. From cellular, the first press stores "cellular" and sets
    // "none"; the second finds "none", takes "cellular" from the memory and sets it again.
    lastNetwork = networkNow();
    device.set({network: settings.network === 'none' ? lastNetwork : 'none'});
  };

  const groups = [
    group(
      'App',
      button(
        'Back',
        () => device.pressBack(),
        () => isRunning() && !isAsleep(),
      ),
      button('Turn', () => device.set({side: settings.side === 'portrait' ? 'landscape' : 'portrait'})),
      button(
        () => (isAsleep() ? 'Wake' : 'Sleep'),
        () => (isAsleep() ? device.set({appState: 'active'}) : device.sleep()),
        isRunning,
      ),
      button('Restart', page.start),
      button('Close app', () => device.exit(), isRunning),
    ),
    group('Inbox', inboxList()),
    group('Album', albumList(device)),
    cameraControls(device),
    group('Links', ...linkControls(device, page.start), ...pushControls(device, () => currentLink(device), page.start)),
    group(
      'Device',
      choice(
        'Layout',
        {phone: 'Phone', small: 'Small', tablet: 'Tablet', upright: 'Upright tablet'},
        page.layout,
        layout => page.choose({layout}),
      ),
      choice(
        'Build',
        {zh: 'Chinese', en: 'English'},
        () => settings.build,
        build => {
          // HarmonyOS has the Chinese app alone.
          if (build === 'en' && settings.platform === 'harmony') device.set({platform: 'android'});
          // Comes after the change of platform, because it restarts the app, and the start reads
          // the platform to decide which stored packages to drop.
          page.choose({build});
        },
      ),
      choice(
        'Letters',
        {1: 'Normal letters', 1.3: 'Large letters'},
        () => String(settings.fontScale) as '1' | '1.3',
        fontScale => {
          device.set({fontScale: Number(fontScale)});
          page.start();
        },
      ),
    ),
    group(
      'Network',
      choice('Network', {wifi: 'Wi-Fi', cellular: 'Cellular'}, networkNow, network => device.set({network})),
      button(() => (settings.network === 'none' ? 'Connect network' : 'Cut network'), cutOrConnect),
      button(
        () => (settings.cellularData ? 'Cellular data off' : 'Cellular data on'),
        () => {
          // Turning cellular data off while the phone is on cellular leaves it without a network;
          // on Wi-Fi the connection stays.
          const isCut = settings.cellularData && settings.network === 'cellular';
          device.set({cellularData: !settings.cellularData, ...(isCut && {network: 'none'})});
        },
        () => settings.platform === 'ios',
      ),
      choice(
        'DNS',
        {none: 'DNS ok', system: 'DNS fails', both: 'No DNS'},
        () => settings.failingDns,
        failingDns => device.set({failingDns}),
      ),
    ),
    group(
      'Clock',
      clockField(device),
      button('+1 hour', () => moveClock(HOUR)),
      button('+1 day', () => {
        // Phone and server move by the same day, so that they still agree on the date.
        moveClock(DAY);
        void moveServerClock({add_ms: DAY});
      }),
      button('Reset', () => {
        // The phone goes back to the real time by dropping its offset, the server by being given
        // that time.
        device.set({clockOffset: 0});
        void moveServerClock({set: Date.now()});
      }),
    ),
    group(
      'Storage',
      choice(
        'Free space',
        {[9 * GB]: '9 GB free', [GB / 10]: '100 MB', 0: 'Full'},
        () => String(settings.freeBytes),
        bytes => device.set({freeBytes: Number(bytes)}),
      ),
      button('Old courses', page.restartWithOldCourses, isRunning),
      button(
        'Copy skeletons',
        () => void copySkeletons().then(() => device.note('"SpinePreview" holds two skeletons')),
      ),
      button('Erase all data', page.erase),
    ),
    updateControls(device),
    storeControls(device, () => layouts[page.layout()].downloadChannel, page.start),
    supportControls(device),
    group(
      'Development',
      choice(
        'Platform',
        {android: 'Android', ios: 'iOS', harmony: 'HarmonyOS'},
        () => settings.platform,
        platform => {
          device.set({platform});
          // Choosing a build already restarts the app and also writes the Chinese build into the
          // address, so a second start is left to the other platforms.
          if (platform === 'harmony') page.choose({build: 'zh'});
          else page.start();
        },
      ),
      button(
        () => (settings.refusesToTurn ? 'Let it turn' : 'Refuse to turn'),
        () => device.set({refusesToTurn: !settings.refusesToTurn}),
      ),
      button(
        () => (settings.notifications ? 'Forbid notifications' : 'Allow notifications'),
        () => device.set({notifications: !settings.notifications}),
      ),
      button(
        () => (settings.refusesPermissions ? 'Grant permissions' : 'Refuse permissions'),
        () => device.set({refusesPermissions: !settings.refusesPermissions, storagePermission: false}),
      ),
      button(
        () => (settings.oneTapLogin ? 'No one-tap login' : 'One-tap login'),
        () => device.set({oneTapLogin: !settings.oneTapLogin}),
      ),
      choice(
        'Web view',
        {'Chrome/130.0.6723.58': 'New web view', 'Chrome/70.0.3538.110': 'Old web view'},
        () => settings.webView,
        webView => {
          device.set({webView});
          page.start();
        },
      ),
      choice(
        'Web kernel',
        {200: 'Kernel installs', 500: 'Kernel fails'},
        () => String(settings.kernelState) as '200' | '500',
        code => device.set({kernelState: Number(code)}),
      ),
      button(
        'Low memory',
        () => device.warnOfLowMemory(),
        () => settings.platform === 'ios' && isRunning(),
      ),
      button('Reboot', () => {
        device.reboot();
        page.start();
      }),
      toolboxField(device),
    ),
    group(
      'Log',
      logList('What the app did', device.log, line => line),
    ),
    group(
      'Analytics',
      logList(
        'What the app reported',
        device.events,
        ({eventName, properties}) => `${eventName} ${JSON.stringify(properties)}`,
      ),
    ),
  ];
  document.querySelector('#panel')!.append(...groups.map(({element}) => element));
  // The elements stay and only their state is renewed. Buttons have no text until the first call,
  // so the page must draw once after building the panel.
  return () => groups.forEach(({draw}) => draw());
}
