/// <reference types="node" />
// `node --import tsx e2e/phone android`, or `ios`: walks the shipped packages from the first start to the home, through a
// lesson, a login and a switch of the kid, and starts them once more. With SEEDS it then presses at random. Fails on all
// that a phone would refuse, and on errors that the app does not catch.
import {randomUUID} from 'node:crypto';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {seedLogins} from '../../backend/seedLogins';
import {startBackend} from '../../scripts/backend';
import {resetBackend, START} from '../backend';
import type {Platform} from './declarations';
import {makeMistakes} from './mistakes';
import {Phone} from './Phone';
import {pressAtRandom} from './pressAtRandom';
import {roadOf} from './road';
import {withSources} from './sources';

const devices = {
  android: {isChinese: true, isTablet: false, window: {width: 393, height: 851}},
  ios: {isChinese: false, isTablet: true, window: {width: 820, height: 1180}},
};

const faults = new Set<string>();

async function walk(platform: Platform) {
  const backend = await startBackend();
  const folder = fs.mkdtempSync(path.join(os.tmpdir(), 'phone-'));
  const password = randomUUID().slice(0, 13);
  await resetBackend(backend, {seed: true, password});
  const kept = {platform, ...devices[platform], address: backend.address, folder, date: START};

  /** What `use` returns; undefined when it fails. */
  async function start<T>(storage: Map<string, unknown>, use: (phone: Phone) => Promise<T>, seed = 0) {
    const phone = new Phone({...kept, storage, seed});
    const result = await use(phone).catch((error: Error) => void phone.faults.add(String(error.stack)));
    kept.date = phone.clock.date;
    for (const fault of phone.faults) faults.add(fault);
    return result;
  }

  const storage = new Map<string, unknown>();
  const kid = await start(storage, async phone => {
    const road = roadOf(phone);
    await road.reachHome();
    await road.openLesson();
    const login = platform === 'android' ? seedLogins.twoKids : seedLogins.english;
    await road.logIn({...login, password, readInbox: backend.readInbox});
    return road.switchKid();
  });
  if (kid) {
    await start(storage, async phone => {
      await roadOf(phone).seeKid(kid);
      await makeMistakes(phone);
    });
    // Each takes some seconds.
    for (let seed = 1; seed <= Number(process.env.SEEDS ?? 0) / 5; seed++) {
      await start(new Map(storage), pressAtRandom, seed);
    }
  }
  backend.stop();
  fs.rmSync(folder, {recursive: true, force: true});
}

await walk(process.argv[2] === 'ios' ? 'ios' : 'android');
for (const fault of faults) console.log(`${withSources(fault)}\n`);
process.exit(faults.size ? 1 : 0);
