// The phone around the app: what a tester sets on it, and what the app did to it. It lives in the device page,
// so it outlasts a restart of the app. The app hears of changes as events on its own window.

export type Platform = 'android' | 'ios' | 'harmony';
export type Insets = {top: number; right: number; bottom: number; left: number};

const factory = {
  platform: 'android' as Platform,
  /** The Chinese and the English build are two apps with two bundle ids. */
  build: 'zh' as 'zh' | 'en',
  /** Store or maker that the app was installed from; makers of learning tablets get the landscape layout. */
  downloadChannel: '',
  tablet: false,
  /** In the upright position, in points. */
  width: 390,
  height: 844,
  side: 'portrait' as 'portrait' | 'landscape',
  refusesToTurn: false,
  /** In the upright position; a notch moves with the turn. */
  insets: {top: 24, right: 0, bottom: 16, left: 0} as Insets,
  network: 'wifi' as 'wifi' | 'cellular' | 'none',
  appState: 'active' as 'active' | 'inactive' | 'background',
  /** How far the device's clock is moved, in ms. */
  clockOffset: 0,
  freeBytes: 9_000_000_000,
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
  readonly version = '9.11.1';
  private booted = Date.now();

  /** `app` gives the window that the app runs in, `changed` draws the phone anew. */
  constructor(
    private readonly app: () => Window | null,
    settings: Partial<Settings> = {},
    private readonly changed: () => void = () => {},
  ) {
    this.settings = {...factory, ...settings};
  }

  get bundleId() {
    const {build, platform} = this.settings;
    return build === 'zh' ? bundleIds[platform] : 'com.quellan.zavazedev';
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
  /** Since the last boot, in ms: the one clock that nobody can move. */
  get elapsed() {
    return Date.now() - this.booted;
  }

  set(change: Partial<Settings>) {
    Object.assign(this.settings, change);
    this.changed();
    this.tell('device');
  }
  note(line: string) {
    this.log.push(line);
    this.changed();
  }
  /** Listeners stand on the app's window and end with it. */
  watch(listener: () => void) {
    const app = this.app();
    app?.addEventListener('device', listener);
    return () => app?.removeEventListener('device', listener);
  }

  /** An orientation lock of the app. A phone takes a moment to turn. */
  lock(side: Settings['side']) {
    if (side === this.settings.side || this.settings.refusesToTurn) return;
    setTimeout(() => this.set({side}), 100);
  }
  /** False when nobody in the app took it: the app closes. */
  pressBack() {
    return !this.tell('hardwareBackPress');
  }
  reboot() {
    this.booted = Date.now();
  }

  private tell(type: string) {
    return this.app()?.dispatchEvent(new Event(type, {cancelable: true})) ?? true;
  }
}
