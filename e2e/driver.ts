/// <reference types="node" />
import path from 'node:path';
import {chromium, type Browser, type Locator, type Page, type Request} from 'playwright-core';
import type {Layout, Platform} from '../host/page/Device';
import {startBackend} from '../scripts/backend';
import {findChromium} from '../scripts/prepare';

export const launch = () => chromium.launch({executablePath: findChromium()});

/** One move of the page's clock, in ms. */
const STEP = 50;
/** A reply that takes longer is held back on purpose, and what the app does about it is to be seen. */
const PATIENCE = 500;

export type DeviceOptions = {
  layout?: Layout;
  build?: 'zh' | 'en';
  platform?: Platform;
  /** Shows one view of the gallery in place of the app. */
  gallery?: string;
  panel?: boolean;
  /** The launch page's experiment, which a phone otherwise draws by lot: "B" puts the login first. */
  launchGroup?: 'A' | 'B';
  /** What the page's clock says at first. */
  time?: number;
  window?: {width: number; height: number};
};

function drawLaunchGroup(group: string) {
  const name = 'login_lunch_9_9_0_20250625';
  const record = JSON.stringify([{exp_name: name, group: `${name}/${group}`, log_name: 'exp_2'}]);
  return `if (window === top) localStorage['store/localUserExpGroups'] ??= ${JSON.stringify(JSON.stringify(record))}`;
}

/** What the clock has to wait for: real work takes none of its time. */
async function settle(page: Page, pending: Map<Request, number>) {
  for (;;) {
    const counts = await Promise.all(
      page.frames().map(frame => frame.evaluate<number>('window.underWay?.size ?? 0').catch(() => 1)),
    );
    const busy = [...pending.values()].some(since => Date.now() - since < PATIENCE);
    if (!busy && counts.every(count => count === 0)) return;
    await new Promise(next => setTimeout(next, 2));
  }
}

/** The device page with storage of its own. Its clock stands still; `advance` and `see` move it. */
export async function openDevice(browser: Browser, address: string, options: DeviceOptions = {}) {
  const {layout = 'phone', build = 'zh', gallery, panel = true, time = Date.UTC(2026, 2, 2, 1)} = options;
  const context = await browser.newContext({viewport: options.window ?? {width: 1280, height: 900}});
  const page = await context.newPage();
  const errors: string[] = [];
  page.on('pageerror', error => errors.push(error.message));
  page.on('console', message => {
    // The device asks in this way whether it was shipped with a file.
    const asked = message.location().url.includes('/android_asset') && message.text().includes('404');
    if (message.type() === 'error' && !asked) errors.push(message.text());
  });
  const pending = new Map<Request, number>();
  page.on('request', request => pending.set(request, Date.now()));
  page.on('requestfinished', request => pending.delete(request));
  page.on('requestfailed', request => pending.delete(request));

  await page.addInitScript(drawLaunchGroup(options.launchGroup ?? 'A'));
  await page.addInitScript('window.realFrame = requestAnimationFrame');
  await page.clock.install({time});
  // A pause in the past throws, and a busy machine needs a moment to get here.
  await page.clock.pauseAt(time + 60_000);
  await page.addInitScript({path: path.resolve('e2e/clock.js')});
  const query = new URLSearchParams({layout, build, panel: panel ? '1' : '0', ...(gallery && {gallery})});
  if (options.platform) query.set('platform', options.platform);
  await page.goto(`${address}/?${query}`);
  const app = page.frameLocator('#app');
  /** Screens below the top one are still there, but hidden. */
  const find = (text: string | RegExp, exact = false) => app.getByText(text, {exact}).filter({visible: true});

  async function advance(ms: number) {
    for (let left = ms; left > 0; left -= STEP) {
      await settle(page, pending);
      await page.clock.runFor(Math.min(STEP, left));
    }
    await settle(page, pending);
  }
  /** Moves the clock until the thing is there, and returns how long that took by the clock. */
  async function see(what: string | RegExp | Locator, limit = 60_000) {
    const target = typeof what === 'string' || what instanceof RegExp ? find(what) : what;
    for (let passed = 0; passed <= limit; passed += STEP) {
      await settle(page, pending);
      if (await target.first().isVisible()) return passed;
      await page.clock.runFor(STEP);
    }
    throw new Error(`Not seen within ${limit} ms of the page's clock: ${what}\n${errors.join('\n')}`);
  }
  return {
    layout,
    build,
    page,
    app,
    errors,
    advance,
    see,
    /** Presses a button in the app, by its whole text. */
    press: (text: string) => find(text, true).click(),
    /** Presses a button beside the phone, or chooses an option there. */
    panel: (name: string) =>
      page
        .getByRole('button', {name, exact: true})
        .or(page.getByRole('radio', {name, exact: true}))
        .click(),
    close: () => context.close(),
  };
}

export type OpenDevice = Awaited<ReturnType<typeof openDevice>>;

/** One browser and one backend for all tests of a file. */
export function prepareDevices() {
  let browser: Browser;
  let backend: Awaited<ReturnType<typeof startBackend>>;
  beforeAll(async () => {
    [browser, backend] = await Promise.all([launch(), startBackend()]);
  });
  afterAll(async () => {
    await browser.close();
    backend.stop();
  });
  return {
    open: (options?: DeviceOptions) => openDevice(browser, backend.address, options),
    admin: (lever: string, body?: object) => backend.admin(lever, body),
    readLog: () => backend.readLog(),
    readInbox: () => backend.readInbox(),
  };
}
