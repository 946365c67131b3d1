import React from 'react';
import {act, render, within} from '@testing-library/react';
import {isEqual, mapValues, sumBy, uniq} from 'es-toolkit';
import lottie from 'lottie-web/build/player/lottie_light';
import {device} from '../../host/libraries/device';
import type {Kid} from '../../backend/store';
import {Random} from '../../content/questions/Random';
import {FIRST_COINS} from '#/common/rules/rewards';
import {STORE_USER} from '#/common/StorageKeys';
import type {RouteName} from '#/data/routes';
import type {LoginData} from '#/data/types/account';
import '#/index';
import {DataDB} from '#/service/DataDB';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {UserData} from '#/service/UserData';
import {store} from '#/state/DataStore';
import {postToBackend, pressBack, settle, stack} from '#/testing';
import {SEEDS} from '#/testing/randomPhone';
import {App} from '.';

/** Time between two frames, in ms, as on a slow phone. */
const FRAME = 200;
const START = new Date(2026, 2, 2, 12).getTime();
/** A change of user sends about a hundred requests. */
const MAX_REQUESTS = 400;
const PHONE = '10000000001';
const KIDS = ['Ann', 'Ben'];
const pages: RouteName[] = ['DressSystem', 'Growing', 'ChallengeFirst', 'Catalog', 'MyTab', 'kids'];
const pagesOfAllKids = ['kids', 'delete-kids', 'add-kid'];

let random = new Random(0);
/** Random numbers for the app and the network, so that an additional request does not change the steps. */
let chance = new Random(0);
const server = createBackend();
/** Number of requests since the last step began. */
let requests = 0;
const isEndless = () => requests > MAX_REQUESTS;

/** Sends one request after the other, some of them late, so that a seed gives the same run each time. */
function connect() {
  let last: Promise<unknown> = Promise.resolve();
  window.fetch = async (address, init) => {
    requests++;
    // The test would never end waiting for a loop of requests.
    if (isEndless()) return new Promise(() => {});
    const delay = chance.pick([0, 0, 0, 1000]);
    if (delay > 0) await new Promise(resolve => setTimeout(resolve, delay));
    const headers = new Headers(init?.headers);
    headers.set('x-own-clock', String(Date.now()));
    const reply = last.then(() => server.fetch(String(address), {...init, headers}));
    last = Promise.allSettled([reply]);
    return reply;
  };
}

async function wait(ms: number) {
  await settle();
  for (let passed = 0; passed < ms; passed += FRAME) {
    act(() => jest.advanceTimersByTime(FRAME));
    await settle();
  }
}
/** Waits until the app has sent nothing for a while. */
async function rest() {
  for (let before = -1; before < requests && !isEndless(); await wait(2000)) before = requests;
}

// ───── Steps ─────

const user = () => store.getState().user;
const keyOf = (code = '', subid = 0) => `${code} ${subid}`;
const userKey = () => keyOf(user().user_code, user().subid);
const begin = (work: () => Promise<unknown>) => act(async () => void Promise.allSettled([work()]));

const cards = () => [...document.querySelectorAll<HTMLElement>('[data-route]')];
const popupButtons = () =>
  [...document.querySelectorAll<HTMLElement>('[role=button]')].filter(view => !view.closest('[data-route]'));
function buttons() {
  const top = within(cards().at(-1)!);
  const popup = popupButtons();
  return popup.length > 0 ? popup : ['button', 'tab', 'radio'].flatMap(role => top.queryAllByRole(role));
}

/** Taps once, or twice in quick succession. There is no second tap if the first has opened a screen. */
async function tap(press: () => unknown) {
  const before = cards();
  for (let times = random.whole(1, 2); times > 0 && cards().length === before.length; times--) {
    await act(async () => void press());
    await wait(random.pick([0, FRAME]));
  }
  const opened = stack()!.slice(before.length);
  expect(opened).toEqual(uniq(opened));
}
function pressButton() {
  const all = buttons();
  const button = all.length > 0 ? random.pick(all) : undefined;
  return tap(() => button?.isConnected && button.click());
}
function followLink(page = random.pick(pages)) {
  return tap(() => UrlNavigationService.getInstance().handleUrl(`zavazedev://apppage?page=${page}`));
}
async function login() {
  const {data} = await postToBackend<LoginData>('/geetest_onelogin', {token: `phone-${PHONE}`});
  await UserData.loginUser(data!);
}
async function changeUser() {
  const others = (user().kids ?? []).filter(({subid}) => subid !== user().subid);
  const isSignedIn = user().is_registered_user;
  if (isSignedIn && others.length > 0 && random.part() < 0.8) {
    await begin(() => UserData.switchKid(random.pick(others)));
    return;
  }
  await begin(isSignedIn ? () => UserData.logout() : login);
}
/** Opens the wardrobe, may change the user there, and taps a few pieces at once, before an offer covers the shop. */
async function tapShop() {
  if (stack()!.at(-1) !== 'DressSystem') await followLink('DressSystem');
  await rest();
  if (random.part() < 0.5) await changeUser();
  await rest();
  const pieces = buttons().filter(({textContent}) => /^\d+$|^已拥有$/.test(textContent));
  if (pieces.length === 0) return pressButton();
  return act(async () => [1, 2, 3].forEach(() => random.pick(pieces).click()));
}
/** Moves only the clock, because timers stop while the phone sleeps. */
async function sleepOverMidnight() {
  device.set({appState: 'background'});
  jest.setSystemTime(Date.now() + 13 * 3_600_000);
  await act(async () => device.set({appState: 'active'}));
}
const steps = [
  ...[() => followLink(), () => followLink(), pressButton, pressButton, pressBack],
  ...[tapShop, tapShop, changeUser, changeUser, sleepOverMidnight],
];

// ───── What always holds ─────

const coinsOf = ({ledger}: Kid) => FIRST_COINS + sumBy(ledger ?? [], ({coins}) => coins);
const thingsOf = (kid: Kid) => JSON.stringify([kid.room, kid.worn, coinsOf(kid)]);
const kidsOnServer = () =>
  new Map(
    server.readAccounts().flatMap(({user_code, kids}) => kids.map(kid => [keyOf(user_code, kid.subid), kid] as const)),
  );

/** The keys of all users since the last check. */
const visitors = new Set<string>();
let kidsBefore = new Map<string, Kid>();

function expectOwnThings(seed: number, time: number) {
  const kids = kidsOnServer();
  const kidIn = kids.get(userKey());
  const own = cards().filter(({dataset}) => !pagesOfAllKids.includes(dataset.route!));
  const text = own.map(card => card.textContent).join(' ');
  const labels = own.flatMap(card => [...card.querySelectorAll('[aria-label]')].map(view => view.ariaLabel ?? ''));
  const balances = labels
    .filter(label => /^金币 \d+$|^\d+金币$/.test(label))
    .map(label => Number(label.replace('金币', '')));
  const faults = {
    failedPages: text.match(/这个页面打不开/g) ?? [],
    otherKids: KIDS.filter(name => name !== user().user_name && text.includes(name)),
    otherBalances: balances.filter(coins => kidIn && coins !== coinsOf(kidIn)),
    otherFurniture: [...kids.values()].flatMap(({room, furniture}) => (room ?? []).filter(id => !furniture?.[id])),
    /** Changes to kids who were not the current user. */
    changes: [...kidsBefore].filter(([key, kid]) => !visitors.has(key) && thingsOf(kid) !== thingsOf(kids.get(key)!)),
    requests: isEndless() ? [requests] : [],
  };
  expect({seed, time, ...faults}).toEqual({seed, time, ...mapValues(faults, () => [])});
  visitors.clear();
  visitors.add(userKey());
  kidsBefore = kids;
}

/** Goes back to the home with the back key, or with a button where the key does nothing. */
async function expectWayHome() {
  const place = () => [cards().length, popupButtons().length];
  for (let tries = 0; tries < 40 && !isEqual(place(), [1, 0]); tries++) {
    const before = place();
    await pressBack();
    await wait(1000);
    if (isEqual(place(), before)) await pressButton();
  }
  expect([stack(), popupButtons().map(({textContent}) => textContent)]).toEqual([['Main'], []]);
}

function askServer(lever: string, body: object) {
  const headers = {'content-type': 'application/json', 'x-own-clock': String(START)};
  return server.fetch(`/admin/${lever}`, {method: 'POST', headers, body: JSON.stringify(body)});
}
/** Each kid has a wall and a floor of its own. */
async function resetServer() {
  await askServer('reset', {seed: true});
  const family = server.readAccounts().find(({phone}) => phone === PHONE)!;
  for (const kid of family.kids) {
    kid.nickname = KIDS[kid.subid - 1]!;
    kid.furniture = {[11_000 + kid.subid]: {at: START}, [12_000 + kid.subid]: {at: START}};
  }
  await askServer('accounts', {accounts: [family]});
  kidsBefore.clear();
}

beforeAll(async () => {
  // Drawing the frames of animations takes most of the time.
  const {loadAnimation} = lottie;
  const still = {renderFrame() {}};
  // No spies: they would keep every call in memory.
  lottie.loadAnimation = options => Object.assign(loadAnimation(options), still);
  Math.random = () => chance.part();
  jest.useFakeTimers({now: START});
  window.requestAnimationFrame = draw => Number(setTimeout(() => draw(performance.now()), FRAME));
  window.cancelAnimationFrame = clearTimeout;
  connect();
  device.set({platform: 'android', build: 'zh'});
  DataDB.init();
  DataDB.setUserItem(STORE_USER, JSON.stringify({is_finish_guide: true}));
  store.subscribe(() => visitors.add(userKey()));
  render(<App />);
  await wait(8000);
});
afterAll(() => server.stop());

test('screens show and change only the data of the current user, and there is always a way home', async () => {
  for (let seed = 0; seed < SEEDS / 10; seed++) {
    random = new Random(seed);
    chance = new Random(seed);
    jest.setSystemTime(START);
    await resetServer();
    await begin(login);
    await rest();
    for (let time = 0; time < 10; time++) {
      requests = 0;
      await random.pick(steps)();
      if (random.part() < 0.5) continue;
      await rest();
      expectOwnThings(seed, time);
    }
    await expectWayHome();
    await begin(() => UserData.logout());
    await rest();
  }
});
