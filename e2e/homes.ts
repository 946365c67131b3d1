/// <reference types="node" />
// For each family and kind of device, the way to the home is walked once per test run. Tests start from the stored
// result.
import fs from 'node:fs';
import path from 'node:path';
import {setTimeout as wait} from 'node:timers/promises';
import {seedLogins} from '../backend/seedLogins';
import {startBackend} from '../scripts/backend';
import {resetBackend, type Backend} from './backend';
import type {DeviceOptions, OpenDevice} from './driver';
import {grades, roadOf, type Grade} from './road';

/**
 * The home of a new family with a child of this grade, or of an account of the seed ("english" in the English build,
 * the others in Chinese). "guest" is an English family without an account.
 */
export type Family = Grade | 'guest' | keyof typeof seedLogins;
export type HomeOptions = Omit<DeviceOptions, 'time' | 'storage'> & {
  family?: Family;
  /** Another device of the same account. The backend keeps what the first one has sent. */
  isSecond?: boolean;
};

type Open = (address: string, options: DeviceOptions) => Promise<OpenDevice>;
type Home = {address: string; time: number; storage: NonNullable<DeviceOptions['storage']>; accounts: object[]};

const isNew = (family: Family): family is Grade | 'guest' => family === 'guest' || family in grades;

async function walk(open: Open, family: Family, options: DeviceOptions): Promise<Home> {
  // A backend of its own: the asking test's levers and accounts must not get into what all tests share.
  const backend = await startBackend();
  const password = crypto.randomUUID().slice(0, 13);
  try {
    await resetBackend(backend, {seed: !isNew(family), password});
    const device = await open(backend.address, {...options, paint: false});
    const {readInbox} = backend;
    const road = roadOf(
      device,
      isNew(family)
        ? {readInbox, ...(family === 'guest' ? {isGuest: true} : {grade: family})}
        : {readInbox, login: {...seedLogins[family], password}},
    );
    await (isNew(family) ? road.reachHome() : road.comeBack());
    if (family === 'noGrade') await road.answerQuestions();
    await road.seeHome();
    if (family === 'twoKids') await road.closePrizeOffer();
    if (device.errors.length) throw new Error(`Errors on the way to the home:\n${device.errors.join('\n')}`);
    const time = await device.page.evaluate(() => Date.now());
    const storage = await device.page.context().storageState({indexedDB: true});
    await device.close();
    return {address: backend.address, time, storage, accounts: backend.readAccounts()};
  } finally {
    backend.stop();
  }
}

/** The link names this process, so that others can tell when its maker is gone. */
function takeLock(lock: string) {
  try {
    fs.symlinkSync(String(process.pid), lock);
    return true;
  } catch {
    try {
      process.kill(Number(fs.readlinkSync(lock)), 0);
    } catch {
      fs.rmSync(lock, {force: true});
    }
    return false;
  }
}

/**
 * The text of `file`. Of all workers that ask, one makes it while the others wait. If it fails, the next one tries, also
 * if Jest has replaced the worker for its large heap, which can happen in the middle of a test.
 */
export async function makeOnce(file: string, make: () => Promise<string>) {
  const lock = `${file}.lock`;
  while (!fs.existsSync(file) && !takeLock(lock)) await wait(100);
  if (!fs.existsSync(file)) {
    try {
      const draft = `${file}.${process.pid}`;
      fs.writeFileSync(draft, await make());
      fs.renameSync(draft, file);
    } finally {
      fs.rmSync(lock, {force: true});
    }
  }
  return fs.readFileSync(file, 'utf8');
}

/**
 * A device whose app has started again and shows the home. Except for a second device, the backend gets the family's
 * accounts as they were.
 */
export async function openAtHome(open: Open, backend: Backend, homeOptions: HomeOptions = {}) {
  const {family = 'kindergarten', isSecond, gallery, panel, paint, window, size, ...rest} = homeOptions;
  const kind = {layout: 'phone', build: 'zh', ...rest} as const;
  const name = [
    family,
    ...Object.entries(kind)
      .map(entry => entry.join('='))
      .toSorted(),
  ].join(' ');
  const file = path.join(process.env.HOMES_FOLDER!, `${name}.json`);
  const text = await makeOnce(file, async () => JSON.stringify(await walk(open, family, kind)));
  // Storage belongs to an origin, and each backend has a port of its own.
  const {time, storage, accounts}: Home = JSON.parse(text.replaceAll(JSON.parse(text).address, backend.address));

  if (!isSecond) await backend.admin('accounts', {accounts});
  const device = await open(backend.address, {...kind, gallery, panel, paint, window, size, time, storage});
  await roadOf(device, backend).seeHome();
  return device;
}
