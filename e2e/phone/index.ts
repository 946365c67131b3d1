/// <reference types="node" />
// `npm run shipped -- android`, or `ios`: walks the shipped packages from the first start to the home, through a lesson,
// a login and a switch of the kid, starts them once more and follows links to the other screens. `zh`, `en`, `phone` and
// `tablet` choose another build and device. With SEEDS it then presses at random. Fails on all that a phone would refuse,
// and on errors that the app does not catch.
import {randomUUID} from 'node:crypto';
import {Worker} from 'node:worker_threads';
import {seedLogins} from '../../backend/seedLogins';
import {startBackend} from '../../scripts/backend';
import {makeFolder} from '../../scripts/temporaryFolder';
import {resetBackend, START} from '../backend';
import {steps} from './clock';
import {makeMistakes} from './mistakes';
import {Phone} from './Phone';
import {pressAtRandom} from './pressAtRandom';
import {roadOf} from './road';
import {withSources} from './sources.js';

const words = process.argv.slice(2);
const platform = words.includes('ios') ? 'ios' : 'android';
const isChinese = words.includes('zh') || (platform === 'android' && !words.includes('en'));
const isTablet = words.includes('tablet') || (platform === 'ios' && !words.includes('phone'));
// The Chinese Android tablet is a learning tablet, which lies on its side.
const [width, height] = !isTablet ? [393, 851] : isChinese && platform === 'android' ? [1280, 800] : [820, 1180];

new Worker(new URL('watch.js', import.meta.url), {workerData: steps, execArgv: []}).unref();
const backend = await startBackend();
const folder = makeFolder('phone');
const password = randomUUID().slice(0, 13);
await resetBackend(backend, {seed: true, password});
const kept = {platform, isChinese, isTablet, window: {width, height}, address: backend.address, folder} as const;
let date = START;
const printed = new Set<string>();

/** What `use` returns; undefined when it fails. */
async function start<T>(storage: Map<string, unknown>, use: (phone: Phone) => Promise<T>, seed = 0) {
  const phone = new Phone({...kept, date, storage, seed});
  const result = await use(phone).catch((error: Error) => void phone.faults.add(String(error.stack)));
  date = phone.clock.date;
  for (const fault of phone.faults) {
    if (!printed.has(fault)) console.log(`${withSources(fault)}\n`);
    printed.add(fault);
  }
  return result;
}

const storage = new Map<string, unknown>();
const kid = await start(storage, async phone => {
  const road = roadOf(phone);
  await road.reachHome();
  await road.openLesson();
  const login = isChinese ? seedLogins.twoKids : seedLogins.english;
  await road.logIn({...login, password, readInbox: backend.readInbox});
  return road.switchKid();
});
if (kid) {
  await start(storage, async phone => {
    const road = roadOf(phone);
    await road.seeKid(kid);
    await makeMistakes(phone);
    await road.followLinks();
  });
  // Each takes some seconds.
  for (let seed = 1; seed <= Number(process.env.SEEDS ?? 0) / 5; seed++) {
    await start(new Map(storage), pressAtRandom, seed);
  }
}
backend.stop();
process.exit(printed.size ? 1 : 0);
