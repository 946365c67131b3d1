import React from 'react';
import {Image, Text, View} from 'react-native';
import {act, screen} from '@testing-library/react';
import {range} from 'es-toolkit';
import {Random} from '../../../content/questions/Random';
import {device} from '../../../host/libraries/device';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import {popupViews} from '#/component/pop_up_views/views';
import {TaskCond} from '#/data/EventNames';
import type {RouteName} from '#/data/routes';
import type {PopupRecord, PopupViewProps} from '#/data/types/popup';
import '#/flows/reactions';
import {ApolloManager} from '#/managers/ApolloManager';
import {AppStateManager} from '#/managers/AppStateManager';
import {TaskManager} from '#/managers/TaskManager';
import {forgetUser} from '#/service/userChange';
import {connectBackend, renderPages, renderView, setLayout, settle, signInGuest} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {RootPopUpManager} from './index';

const SEEDS = Number(process.env.SEEDS ?? 20);
const queue = RootPopUpManager.getInstance();

type Props = Omit<PopupViewProps<'Activity'>, 'data'> & {
  data: {id?: unknown; modeName?: string; callback?: () => void};
};
/** The props of each view, in the order of appearance. */
let seen: (Props & {name: string})[] = [];

function Probe(props: Props) {
  const name = String(props.data.modeName ?? props.data.id ?? 'own');
  if (seen.at(-1)?.hide !== props.hide) seen.push({...props, name});
  if (name.includes('broken')) throw new Error('A broken view');
  return <Text testID="popup">{name}</Text>;
}
const types = ['Activity', 'UnlockGameNewMode', 'force_update', 'UpdateProgress', 'NetworkSetting', 'Questionnaire'];
Object.assign(popupViews, Object.fromEntries(types.map(type => [type, Probe])));

const showing = () => [...document.querySelectorAll('[data-testid=popup]')].map(({textContent}) => textContent);
async function after(step: () => unknown) {
  await act(async () => void step());
  await settle();
  return showing();
}
const record = (id: number, popup_priority: number, more?: object): PopupRecord => ({
  id,
  image: '',
  popup_type: 'Activity',
  popup_priority,
  ...more,
});
const onRoutes = (list: string) => ({extra: {popup_subtype: `pages-${list}`}});
const close = () => seen.at(-1)!.hide();

beforeEach(() => {
  seen = [];
  forgetUser();
  queue._popUps = [];
  GLOBAL.currentScreen = 'Home';
});

describe('with a server', () => {
  async function offer(popups: PopupRecord[]) {
    const {user_code} = await signInGuest();
    ApolloManager.getInstance().resetClient();
    await admin('kid', {user_code, set: {offers: {popups}}});
  }
  function go(name: RouteName, params?: object) {
    AppStateManager.getInstance()._onNavigationStateChange({routes: [{name, params}]});
  }
  beforeEach(async () => {
    await connectBackend();
    await renderPages({Home: null});
    await renderView(<OverFullScreen />);
  });
  const {network, freeBytes} = device.settings;
  afterEach(async () => {
    device.set({network, freeBytes});
    await act(async () => queue.hideRootPop());
  });

  test('its popups show once, by priority; one waits for its route, and an unreadable one is skipped', async () => {
    const prefetch = jest.spyOn(Image, 'prefetch').mockRejectedValue(new Error('404'));
    const pictures = {image: 'a', extra: {nodes: [null, {source: {uri: 'https://x.test/b.png'}, size: 3, text: 'c'}]}};
    await offer([
      record(1, 10, pictures),
      record(2, 20, onRoutes('["Catalog"]')),
      record(3, 20, onRoutes('Catalog')),
      record(4, 30, {popup_type: 'constructor'}),
      record(5, 20),
      record(6, 20),
      record(7, 0, onRoutes('["Home"]')),
    ]);
    await admin('next', {match: 'popupList', http: 500});
    expect(await after(() => queue.showPopUps())).toEqual([]);
    expect(await after(() => [queue.showPopUps(), queue.showPopUps()])).toEqual(['7']);
    for (const next of [['5'], ['6'], ['1'], []]) expect(await after(close)).toEqual(next);
    expect(prefetch.mock.calls.flat()).toEqual(['https://x.test/b.png', `${Config.CDN_URL}a`]);

    expect(await after(() => go('Catalog', {from: 'push'}))).toEqual([]);
    expect(await after(() => go('Catalog'))).toEqual(['2']);
    await after(close);
    expect(await after(() => [go('Home'), go('Catalog'), go('Home')])).toEqual([]);

    await admin('kid', {set: {offers: {popups: [record(1, 10), record(8, 0)]}}});
    expect(await after(() => queue.showPopUps())).toEqual([]);
    await TaskManager.getInstance().sendTask(TaskCond.H12DailyTask);
    expect(await after(() => queue.showPopUps())).toEqual(['8']);
  });

  test('the next user gets none of them, neither waiting ones nor those of a late reply', async () => {
    await offer([record(1, 2), record(2, 1), record(3, 0, onRoutes('["Catalog"]'))]);
    await after(() => queue.showPopUps());
    await after(() => [forgetUser(), queue.hideRootPop()]);
    await offer([record(4, 0)]);
    const reply = holdReply('popupList');
    const late = queue.showPopUps();
    forgetUser();
    await offer([record(5, 0)]);
    reply.release();
    await act(() => late);
    await after(() => [go('Catalog'), go('Home'), queue.showPopUps()]);
    await after(close);
    expect(seen.map(({name}) => name)).toEqual(['1', '5']);
  });

  test.each([
    ['HD', 'Main'],
    ['portrait', 'HomeV720'],
  ] as const)('in %s "%s" is a home too; offline it offers the network settings once a day', async (layout, home) => {
    LocalStorageHelper.homeOfferDays = {};
    setLayout(layout);
    await offer([record(1, 0, onRoutes('["Home"]'))]);
    GLOBAL.currentScreen = home;
    expect(await after(() => queue.showPopUps())).toEqual(['1']);
    device.set({network: 'none'});
    // No offer follows a popup directly, so that the child can play.
    expect(await after(close)).toEqual([]);
    expect(await after(() => queue.showPopUps())).toEqual(['own']);
    expect(await after(close)).toEqual([]);
    expect(await after(() => queue.showPopUps())).toEqual([]);
    LocalStorageHelper.homeOfferDays = {network: '2000-1-1'};
    expect(await after(() => [queue.showPopUps(), queue.showPopUps()])).toEqual(['own']);
    expect(await after(close)).toEqual([]);
    setLayout('portrait');
  });

  test('a link opens no update popup, and cannot set members that a view would call', async () => {
    GLOBAL.currentScreen = 'Catalog';
    for (const popup_type of ['force_update', 'not_force_update', 'UpdateProgress']) {
      expect(await after(() => queue.showPopupByJson(record(1, 0, {popup_type})))).toEqual([]);
    }
    await after(() => queue.showPopupByJson(record(2, 0, {callback: 'text', retry: 1})));
    expect(seen.map(({data}) => data)).toEqual([{...record(2, 0), imageSource: ''}]);
  });

  test('the download popup replaces that of the update once, before all waiting popups', async () => {
    GLOBAL.currentScreen = 'Catalog';
    await after(() => queue.showUpdatePop(record(1, 0, {popup_type: 'force_update'})));
    await after(() => queue.showPopupByJson(record(2, 100)));
    const download = () => queue.showUpdateProgress({apkUrl: 'a', isForceUpdate: true});
    expect(await after(() => [download(), download(), close()])).toEqual(['own']);
    expect(await after(close)).toEqual(['2']);
    expect(await after(close)).toEqual([]);
  });

  test('a popup that has waited over a dialog still shows when the dialog has gone', async () => {
    GLOBAL.currentScreen = 'dialog';
    await after(() => [queue.showPopupByJson(record(1, 0)), queue.showPopupByJson(record(2, 0))]);
    GLOBAL.currentScreen = 'Catalog';
    expect(await after(close)).toEqual(['2']);
  });

  test('the questionnaire of a lesson shows once, and full storage causes no error', async () => {
    await offer([]);
    await after(() => [queue.showQuestionnaire(1, 2), queue.showQuestionnaire(1, 2)]);
    device.set({freeBytes: 0});
    await after(() => queue.showQuestionnaire(1, 3));
    await after(close);
    expect(await after(close)).toEqual([]);
    expect(seen.map(({data}) => data)).toMatchObject([{lesson_id: 2}, {lesson_id: 3}]);
  });
});

describe('with the host of a modal screen', () => {
  const hosts = (...names: string[]) =>
    names.map(name => (
      <View key={name} testID={name}>
        <OverFullScreen />
      </View>
    ));
  const place = () => ['root', 'modal'].filter(name => screen.queryByTestId(name)?.textContent);
  beforeEach(() => void (GLOBAL.currentScreen = 'Catalog'));

  test('the open popup moves to the new host: covered, it would block the next ones', async () => {
    const {rerender} = await renderView(hosts('root'));
    await after(() => queue.showPopupByJson(record(1, 0)));
    await after(() => [rerender(hosts('root', 'modal')), queue.showPopupByJson(record(2, 0))]);
    expect([showing(), place()]).toEqual([['1'], ['modal']]);
    expect(await after(close)).toEqual(['2']);
  });

  test.each([
    ['notice', () => queue.showUpdatePop(record(1, 0, {popup_type: 'force_update'}))],
    ['download', () => queue.showUpdateProgress({apkUrl: 'a', isForceUpdate: true})],
  ])("a forced update's %s outlasts that host, a change of user and the login flow", async (_, raise) => {
    const {rerender} = await renderView(hosts('root', 'modal'));
    await after(raise);
    await after(() => rerender(hosts('root')));
    expect(place()).toEqual(['root']);
    await after(() => [forgetUser(), queue.hideRootPop(), queue.showLogin()]);
    expect(place()).toEqual(['root']);
  });
});

test('popups close with the screen below their dialogs, and waiting ones are dropped', async () => {
  await renderPages({Home: null, Catalog: null, dialog: null}, [{name: 'Home'}, {name: 'Catalog'}, {name: 'dialog'}]);
  await renderView(<OverFullScreen />);
  GLOBAL.currentScreen = 'Catalog';
  const callbacks = [jest.fn(), jest.fn()];
  await after(() => callbacks.forEach(callback => queue.showGameNewMode('game', 'mode', callback)));
  expect(await after(() => GLOBAL.navigator.goBack())).toEqual(['mode']);
  expect(await after(() => GLOBAL.navigator.goBack())).toEqual([]);
  expect([queue._popUps, callbacks.map(({mock}) => mock.calls.length)]).toEqual([[], [1, 1]]);
});

test('the register prompt blocks the controls of a video only while it is open', async () => {
  await renderView(<OverFullScreen />);
  await after(() => queue.showVideoRegister({isLandscape: true, isRegister: true}));
  await after(() => queue.hideRootPop());
  expect(GLOBAL.isShowingVideoRegisterPop).toBe(false);
});

test.each(range(SEEDS))('in any order, each popup shows alone and once, and calls back once: seed %i', async seed => {
  const random = new Random(seed);
  const screens = ['Catalog', 'Cocos'];
  const calls = new Map<string, number>();
  let hosts = [0];
  const layers = () => hosts.map(key => <OverFullScreen key={key} />);
  const {rerender} = await renderView(layers());
  function mount(keys: number[]) {
    hosts = keys;
    rerender(layers());
  }
  /** Popups that were closed with the layer, which runs no callbacks. */
  const dismissed = new Set<string>();
  const dismiss = (hide: () => void) => {
    for (const name of showing()) dismissed.add(name);
    hide();
  };
  function confirm({data, hide}: Props) {
    hide();
    data.callback?.();
  }
  function raise(kind = '') {
    const name = `${kind}${calls.size}`;
    calls.set(name, 0);
    queue.showGameNewMode('game', name, () => calls.set(name, calls.get(name)! + 1));
  }
  const steps = [
    () => raise(),
    () => range(3).forEach(() => raise()),
    () => raise('broken'),
    () => showing().length && range(2).forEach(() => confirm(seen.at(-1)!)),
    // A late timer of a closed view.
    () => seen.length > 1 && random.pick([seen.at(-2)!.hide, seen.at(-2)!.hideRootPop])(),
    () => (GLOBAL.currentScreen = random.pick(screens)),
    () => queue.showPopUps(),
    () => mount([...hosts, Math.max(...hosts) + 1]),
    () => hosts.length > 1 && mount(hosts.toSpliced(random.pick(range(hosts.length)), 1)),
    () => dismiss(() => [forgetUser(), queue.hideRootPop()]),
  ];
  GLOBAL.currentScreen = screens[0]!;
  /** Each popup that the screen has really shown. */
  const painted = new Set<string>();
  async function run(step: () => unknown) {
    await act(async () => void step());
    expect(showing().length).toBe(Number(queue._isShowingPopUp));
    for (const name of showing()) painted.add(name);
  }
  for (let count = 0; count < 60; count++) await run(random.pick(steps));
  for (const name of screens) {
    await run(() => [(GLOBAL.currentScreen = name), queue.showPopUps()]);
    while (showing().length) await run(() => confirm(seen.at(-1)!));
  }

  const names = [...calls.keys()];
  expect(seen.map(({name}) => name).toSorted()).toEqual(names.toSorted());
  expect([...painted].toSorted()).toEqual(names.filter(name => !name.includes('broken')).toSorted());
  expect([...calls]).toEqual(names.map(name => [name, dismissed.has(name) ? 0 : 1]));
});
