// The phone around the app: the tester's settings, and what the app has done to the phone. It belongs to the device
// page, so it outlives a restart of the app. The app gets changes as events on its own window.
import type {AnalyticsEvent} from '../../modules/ThinkingDataModule';
import {OtherApps} from './OtherApps';

export type Platform = 'android' | 'ios' | 'harmony';
export type Insets = {top: number; right: number; bottom: number; left: number};

const phone = {
  tablet: false,
  /** Store or maker that the app was installed from; makers of learning tablets get the landscape layout. */
  downloadChannel: '',
  /** In the upright position, in points. */
  width: 390,
  height: 844,
  side: 'portrait' as 'portrait' | 'landscape',
  /** How it lies when an app starts. */
  startSide: 'portrait' as 'portrait' | 'landscape',
  /** In the upright position; a notch moves with the turn. */
  insets: {top: 24, right: 0, bottom: 16, left: 0} as Insets,
};

/** What differs between the devices that a tester can hold. */
export const layouts = {
  phone,
  small: {...phone, width: 360, height: 640, insets: {...phone.insets, bottom: 0}},
  tablet: {
    ...phone,
    tablet: true,
    downloadChannel: '步步高',
    width: 800,
    height: 1280,
    side: 'landscape' as const,
    startSide: 'landscape' as const,
    insets: {top: 0, right: 0, bottom: 0, left: 0},
  },
  /** Not from a maker of learning tablets, so it gets the portrait layout. */
  upright: {...phone, tablet: true, width: 800, height: 1280, insets: {...phone.insets, bottom: 0}},
};
export type Layout = keyof typeof layouts;

const factory = {
  ...layouts.phone,
  platform: 'android' as Platform,
  /** The Chinese and the English build are two apps with two bundle ids. */
  build: 'zh' as 'zh' | 'en',
  /** Of Android. From 13 on the app needs no permission for storage. */
  systemVersion: '12',
  /** Size of the letters in the system's settings. */
  fontScale: 1,
  /** Android 10: the host's manifest has `requestLegacyExternalStorage`. */
  legacyStorage: 'requested' as 'requested' | 'missing',
  /** State of the system's download manager. "sizeless": the total size is unknown. */
  downloads: 'normal' as 'normal' | 'slow' | 'breaking' | 'sizeless',
  refusesToTurn: false,
  /** Version of Android's web view in its user agent. */
  webView: 'Chrome/130.0.6723.58',
  /** What the installation of another web kernel ends with; 200 is success. */
  kernelState: 200,
  abi: '64' as '64' | '32',
  /** The app has hidden the system's bars. */
  barsHidden: false,
  /** Text colour and background that the app has chosen. */
  statusBar: {isLight: false, ground: '', hidden: false},
  /** What the person has answered to the question whether apps may follow them; asked on iOS only. */
  tracking: 'Denied' as 'NotDetermined' | 'Authorized' | 'Denied' | 'Restricted',
  /** The app may show notifications. */
  notifications: true,
  /** The app may read pictures. Before Android 13 this is the permission for storage, and also allows to save them. */
  storagePermission: false,
  /** What the person answers when the app asks for it. */
  refusesPermissions: false,
  /** Whether the app may use the camera. The person answers once; afterwards only the system's settings change it. */
  camera: 'unasked' as 'unasked' | 'asking' | 'allowed' | 'denied',
  /** Text of the QR code that is held before the camera. */
  heldCode: '',
  /** The carrier knows the phone's number, and vouches for it. */
  oneTapLogin: false,
  /** The chat apps that are installed. */
  weChat: true,
  qq: true,
  /** iOS: the person allows the app to use cellular data. */
  cellularData: true,
  network: 'wifi' as 'wifi' | 'cellular' | 'none',
  /** Which name resolution fails: the system's alone, or HTTP DNS too. */
  failingDns: 'none' as 'none' | 'system' | 'both',
  appState: 'active' as 'active' | 'inactive' | 'background',
  /** How far the device's clock is moved, in ms. */
  clockOffset: 0,
  freeBytes: 9_000_000_000,
  manufacturer: 'Browser',
  /** Result of a request for the phone's advertising id. */
  oaid: 'given' as 'given' | 'empty' | 'failing',
};
export type Settings = typeof factory;

const bundleIds: Record<Platform, string> = {
  android: 'com.quellan.trovane',
  ios: 'com.quellan.practice',
  harmony: 'com.quellan.trovane',
};

export class Device {
  readonly settings: Settings;
  /** What the app did to the phone, newest last: alerts, system toasts, exits. */
  readonly log: string[] = [];
  /** Events that the app has sent to the analytics service, newest last. */
  readonly events: AnalyticsEvent[] = [];
  /** Of the installed app; the installer changes it. */
  version = '9.11.1';
  readonly otherApps: OtherApps;
  clipboard = '';
  /** Addresses of the pictures in the album, newest first. */
  readonly album: string[] = [];
  /** False once the app has ended; the page offers to start it. */
  running = true;
  /** The app's page in the system's settings lies over the app. */
  isInSettings = false;
  private booted = performance.now();
  private lockedTo: Settings['side'] = 'portrait';
  private turning: ReturnType<typeof setTimeout> | undefined;

  /** `app` returns the window that the app runs in; `changed` re-renders the phone. */
  constructor(
    private readonly app: () => Window | null,
    settings: Partial<Settings> = {},
    private readonly changed: () => void = () => {},
  ) {
    this.settings = {...factory, ...settings};
    this.otherApps = new OtherApps(app, () => this.set({appState: 'active'}));
  }

  get bundleId() {
    const {build, platform} = this.settings;
    return build === 'zh' ? bundleIds[platform] : 'com.quellan.zavazedev';
  }
  get lacksStoragePermission() {
    const {platform, systemVersion, storagePermission} = this.settings;
    return platform === 'android' && parseInt(systemVersion, 10) < 13 && !storagePermission;
  }
  /** The app can read the public folders, but not rename or delete their files. */
  get hasReadOnlyStorage() {
    const {platform, systemVersion, legacyStorage} = this.settings;
    return platform === 'android' && parseInt(systemVersion, 10) === 10 && legacyStorage === 'missing';
  }
  get insets(): Insets {
    const {insets, side} = this.settings;
    return side === 'portrait'
      ? insets
      : {top: insets.left, right: insets.bottom, bottom: insets.right, left: insets.top};
  }
  get size() {
    const {width, height, side} = this.settings;
    return side === 'portrait' ? {width, height} : {width: height, height: width};
  }
  /** Time since the last boot, in ms. Changes of the clock do not affect it. */
  get elapsed() {
    return Math.round(performance.now() - this.booted);
  }

  set(change: Partial<Settings>) {
    Object.assign(this.settings, change);
    if (change.appState === 'active') this.isInSettings = false;
    this.changed();
    this.tell('device');
  }
  /** The app leaves the front, on iOS by way of "inactive". */
  sleep() {
    if (this.settings.platform === 'ios') this.set({appState: 'inactive'});
    this.set({appState: 'background'});
  }
  note(line: string) {
    this.log.push(line);
    this.changed();
  }
  keepPicture(picture: Blob) {
    this.album.unshift(URL.createObjectURL(picture));
    this.changed();
  }
  report(event: AnalyticsEvent) {
    // A copy, because an object of the app would keep its window in memory after a restart.
    this.events.push(JSON.parse(JSON.stringify(event)));
    this.changed();
  }
  openSettings() {
    this.isInSettings = true;
    this.set({appState: 'background'});
  }
  /** The listeners are added to the app's window and end with it. */
  watch(listener: () => void) {
    const app = this.app();
    app?.addEventListener('device', listener);
    return () => app?.removeEventListener('device', listener);
  }

  /** Only iOS notifies apps. */
  warnOfLowMemory() {
    if (this.settings.platform === 'ios') this.tell('memorywarning');
  }
  onMemoryWarning(listener: () => void) {
    const app = this.app();
    app?.addEventListener('memorywarning', listener);
    return () => app?.removeEventListener('memorywarning', listener);
  }

  /** Sends a screenshot or a failure to the parts of the phone that handle it. */
  fire(event: 'screenshot' | 'scripterror' | 'fatalerror' | 'nativecrash') {
    this.tell(event);
  }

  /** Locks the orientation for the app. The phone turns after a short delay, which further calls do not extend. */
  lock(side: Settings['side']) {
    if (this.settings.refusesToTurn) return;
    this.lockedTo = side;
    this.turning ??= setTimeout(() => {
      this.turning = undefined;
      if (this.lockedTo !== this.settings.side) this.set({side: this.lockedTo});
    }, 100);
  }
  /** Closes the app if it has no handler for the key. */
  pressBack() {
    if (this.tell('hardwareBackPress')) this.exit();
  }
  /** Ends the process of the app. */
  exit() {
    this.stopTurning();
    this.running = false;
    this.changed();
  }
  /** For a new process in the frame. Pending turns of the previous one are dropped. */
  start() {
    this.stopTurning();
    this.running = true;
    this.isInSettings = false;
    this.otherApps.start();
    if (this.settings.camera === 'asking') this.settings.camera = 'unasked';
    Object.assign(this.settings, {
      side: this.settings.startSide,
      appState: 'active',
      barsHidden: false,
      statusBar: factory.statusBar,
    });
    this.changed();
  }
  reboot() {
    this.booted = performance.now();
  }

  private stopTurning() {
    clearTimeout(this.turning);
    this.turning = undefined;
  }
  private tell(type: string) {
    return this.app()?.dispatchEvent(new Event(type, {cancelable: true})) ?? true;
  }
}
