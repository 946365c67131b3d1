/// <reference types="node" />
import path from 'node:path';
import type {Browser, BrowserContextOptions, Locator} from 'playwright-core';
import type {Layout, Platform} from '../host/page/Device';
import {resetBackend, START, type Backend} from './backend';
import {openAtHome, type HomeOptions} from './homes';

/** How far the page's clock moves between two looks at the screen, in ms. */
const STEP = 200;

type ContextMaker = Pick<Browser, 'newContext'>;
type SharedBrowser = ContextMaker & {closeContexts(): Promise<void>};

declare global {
  /** Of the test environment: the browser and the backend of this worker. */
  function shareDevices(): Promise<{browser: SharedBrowser; backend: Backend}>;
}

export type DeviceOptions = {
  layout?: Layout;
  /** In place of the layout's own, in the upright position: "412x915". */
  size?: string;
  build?: 'zh' | 'en';
  platform?: Platform;
  /** Shows one view of the gallery in place of the app. */
  gallery?: string;
  panel?: boolean;
  /** The launch page's experiment, which a phone otherwise draws by lot: "B" puts the login first. */
  launchGroup?: 'A' | 'B';
  /** Start time of the page's clock. */
  time?: number;
  window?: {width: number; height: number};
  /** Tests read the page without painting it, unless they ask for it. */
  paint?: boolean;
  /** Local storage and IndexedDB of an earlier device. */
  storage?: BrowserContextOptions['storageState'];
};

function drawLaunchGroup(group: string) {
  const name = 'login_lunch_9_9_0_20250625';
  const record = JSON.stringify([{exp_name: name, group: `${name}/${group}`, log_name: 'exp_2'}]);
  return `if (window === top) localStorage['store/localUserExpGroups'] ??= ${JSON.stringify(JSON.stringify(record))}`;
}

/** Pictures load but are not decoded; layout and hit testing go on as before. */
const NO_PAINT = `
  HTMLImageElement.prototype.decode = async () => {};
  if (window === top) addEventListener('DOMContentLoaded', () => (document.body.style.opacity = 0));`;

/** Opens the device page with its own storage. Its clock moves only in `advance` and `see`. */
export async function openDevice(browser: ContextMaker, address: string, options: DeviceOptions = {}) {
  const {layout = 'phone', build = 'zh', platform = 'android', gallery, panel = true, time = START} = options;
  const viewport = options.window ?? {width: 1280, height: 900};
  const context = await browser.newContext({viewport, storageState: options.storage});
  const page = await context.newPage();
  // Real time. Only a fault should take this long, however busy the machine is.
  page.setDefaultTimeout(90_000);
  const errors: string[] = [];
  page.on('pageerror', error => errors.push(error.message));
  page.on('console', message => {
    // The device asks in this way whether it was shipped with a file.
    const asked = message.location().url.includes('/android_asset') && message.text().includes('404');
    if (message.type() === 'error' && !asked) errors.push(message.text());
  });

  await page.addInitScript(drawLaunchGroup(options.launchGroup ?? 'A'));
  await page.addInitScript(`window.testStart = ${time}`);
  if (options.paint === false) await page.addInitScript(NO_PAINT);
  for (const script of ['work', 'clock']) await page.addInitScript({path: path.resolve(`e2e/page/${script}.js`)});
  const query = new URLSearchParams({layout, build, platform, panel: panel ? '1' : '0', ...(gallery && {gallery})});
  if (options.size) query.set('size', options.size);
  await page.goto(`${address}/?${query}`);
  const app = page.frameLocator('#app');
  /** Screens below the top one are in the document, but hidden. */
  const find = (text: string | RegExp, exact = false) => app.getByText(text, {exact}).filter({visible: true});

  /** Real work, such as a request or a render, is awaited on the way and takes none of this time. */
  async function advance(ms: number) {
    await page.evaluate(`testClock.advance(${ms})`);
  }
  /**
   * Moves the clock until the thing is there, and returns how long that took by the clock. What shows for less than
   * 200 ms needs a finer `step`.
   */
  async function see(what: string | RegExp | Locator, limit = 60_000, step = STEP) {
    const target = typeof what === 'string' || what instanceof RegExp ? find(what) : what;
    for (let passed = 0; passed <= limit; passed += step) {
      await advance(passed && step);
      if (await target.first().isVisible()) return passed;
    }
    throw new Error(`Not seen within ${limit} ms of the page's clock: ${what}\n${errors.join('\n')}`);
  }
  const pressBeside = (name: string) =>
    page
      .getByRole('button', {name, exact: true})
      .or(page.getByRole('radio', {name, exact: true}))
      .click();
  return {
    layout,
    build,
    platform,
    page,
    app,
    errors,
    advance,
    see,
    /** The text of this build. */
    say: (zh: string, en: string) => (build === 'zh' ? zh : en),
    /** The app's buttons in sight, by their whole name. */
    button: (name: string | RegExp) => app.getByRole('button', {name, exact: true}).filter({visible: true}),
    /** Presses a button in the app, by its whole text. */
    press: (text: string) => find(text, true).click(),
    /** Presses a button beside the phone, or chooses an option there. */
    panel: pressBeside,
    /** Follows a link: an address, or one of the ready ones by its name. */
    async openLink(link: string) {
      if (link.includes('://')) await page.getByLabel('Link', {exact: true}).fill(link);
      else await page.getByLabel('Ready links').selectOption(link);
      await pressBeside('Open link');
    },
    close: () => context.close(),
  };
}

export type OpenDevice = Awaited<ReturnType<typeof openDevice>>;

/** The devices of a test file, and its backend, which is empty at first. */
export function prepareDevices() {
  let browser: SharedBrowser;
  let backend: Backend;
  beforeAll(async () => {
    ({browser, backend} = await shareDevices());
    await resetBackend(backend);
  });
  afterAll(() => browser.closeContexts());
  return {
    open: (options?: DeviceOptions) => openDevice(browser, backend.address, {paint: false, ...options}),
    openAtHome: (options?: HomeOptions) =>
      openAtHome((...input) => openDevice(browser, ...input), backend, {paint: false, ...options}),
    admin: (lever: string, body?: object) =>
      lever === 'reset' ? resetBackend(backend, body) : backend.admin(lever, body),
    readLog: () => backend.readLog(),
    readInbox: () => backend.readInbox(),
    readAccounts: () => backend.readAccounts(),
  };
}
