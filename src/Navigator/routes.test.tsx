import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import type {RouteName} from '#/data/routes';
import {AppStateManager} from '#/managers/AppStateManager';
import {GameManager} from '#/managers/GameManager';
import {dialogs} from '#/pages/dialog/DialogScreen';
import {tabPages} from '#/pages/main/Portrait/tabs';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {pass, passUntil, renderScreens, routeName} from '#/testing';
import {changeInitialAppRouteName} from '.';
import {screenOptions} from './options';
import {pages, routeNames} from './routes';

const {navigator} = GLOBAL;
const BELOW = 'NetworkTips';
const FAILED = '这个页面打不开';
const stack = (): string[] | undefined => navigator.getRootState()?.routes.map(({name}) => name);
const open = (name: string, params?: unknown) =>
  act(async () => navigator.dispatch({type: 'NAVIGATE', payload: {name, params}}));

/** Sets this value for all parameter names that the stack and most pages read. */
function filledWith(value: unknown) {
  const ofStack = [
    'orientation',
    'presentation',
    'animation',
    'gestureEnabled',
    'onBack',
    'sensorsdataparams',
    'screen',
  ];
  const ofPages = ['id', 'type', 'data', 'source', 'title', 'gameKey', 'popPages', 'callback', 'finishLogin'];
  return Object.fromEntries([...ofStack, ...ofPages].map(name => [name, value]));
}
const misshapen = [{}, ...[null, 7, 'constructor', {a: {}}].map(filledWith)];

/** Screens that ignore the back key, each with its own way to leave. */
const ownExits: Record<string, () => unknown> = {
  Cocos: () => GameManager.getInstance().handleGameExit(),
  LevelChoose: () => fireEvent.click(screen.getByRole('button', {name: Strings.start})),
  'parental-control': () => fireEvent.click(screen.getAllByLabelText(/返回|关闭/).at(-1)!),
};

async function expectWayBack(name: string, params: unknown) {
  await open(name, params);
  await pass(500);
  const leave = ownExits[name] ?? (() => device.pressBack());
  // A dialog may have closed by itself.
  if (stack()?.includes(name)) await act(async () => void (await leave()));
  await pass(500);
  // The end of the guide opens the home, where a tour starts.
  const below = name === 'LevelChoose' ? stack()?.slice(0, 1) : stack();
  expect({params, below}).toEqual({params, below: [name === 'LevelChoose' ? 'Main' : BELOW]});
  await act(async () => navigator.resetRoot({routes: [{name: BELOW}]}));
}

beforeAll(() => {
  DataDB.init();
  // As in the app, it subscribes to the back key before the stack does.
  AppStateManager.getInstance();
});
beforeEach(() => jest.useFakeTimers());
async function show(name: typeof BELOW | 'Main' = BELOW) {
  changeInitialAppRouteName(name);
  const tab = (['MyTab', 'Course'] as const).map(type => ({type, label: type}));
  await renderScreens(
    {
      tabConfig: {default: 'MyTab', tab},
      onStateChange: state => AppStateManager.getInstance()._onNavigationStateChange(state),
    },
    <OverFullScreen isRoot />,
  );
}

/**
 * Presses the back or close button, else the last one. Some questions have two steps, with an animation before each.
 */
async function leaveByButtons(name: string) {
  const isOpen = () => stack()?.includes(name);
  const findButtons = () => [...document.querySelectorAll(`[data-route="${name}"] [role=button]`)];
  for (let step = 0; step < 2 && isOpen(); step++) {
    await passUntil(() => !isOpen() || findButtons().length > 0);
    const button = findButtons().findLast(({ariaLabel}) => /返回|关闭/.test(ariaLabel ?? '')) ?? findButtons().at(-1);
    if (button) await act(async () => void fireEvent.click(button));
    await pass(500);
  }
}

// Must be the first test, because animations keep the clock with which they started.
test('without a back key, every screen that cannot be swiped away has a button to leave', async () => {
  device.set({platform: 'ios'});
  await show();
  const canSwipe = (name: RouteName) => {
    const {presentation, gestureEnabled} = screenOptions(name);
    return gestureEnabled !== false && (presentation ?? 'card') === 'card';
  };
  // Links cannot open a game page, and the end of the guide opens the home.
  const others = ['dialog', 'Cocos', 'LevelChoose'];
  const screens = routeNames
    .filter(name => !canSwipe(name) && !others.includes(name))
    .map(name => ({name, type: undefined}));
  // Tours wait for a layout, which jsdom does not provide.
  const questions = Object.keys(dialogs)
    .filter(type => !type.includes('TourGuide'))
    .map(type => ({name: 'dialog', type}));
  for (const {name, type} of [...screens, ...questions]) {
    await open(name, {type});
    await leaveByButtons(name);
    expect({name, type, isOpen: stack()?.includes(name)}).toEqual({name, type, isOpen: false});
    await act(async () => navigator.resetRoot({routes: [{name: BELOW}]}));
  }
  device.set({platform: 'android'});
});

test.each(routeNames)('%s can be opened with any parameters, and left', async name => {
  await show();
  for (const params of [undefined, null, 'text', ...misshapen]) await expectWayBack(name, params);
});

test('each dialog can be opened with any data, and left', async () => {
  await show();
  for (const type of Object.keys(dialogs)) {
    for (const data of [undefined, null, 'text', ...misshapen])
      await expectWayBack('dialog', {type, data, callback: data});
  }
});

describe('a page that fails is replaced', () => {
  const Broken = () => {
    throw new Error('broken');
  };

  test('with a back button', async () => {
    pages.Settings = Broken;
    await show();
    await open('Settings');
    screen.getByText(FAILED);
    await act(async () => void fireEvent.click(screen.getByLabelText(Strings.warn_back)));
    expect(stack()).toEqual([BELOW]);
  });

  test('until it is opened with other parameters', async () => {
    await show();
    await open('CommonWeb', {source: 'https://example.com/', title: {a: 1}});
    screen.getByText(FAILED);
    await open('CommonWeb', {source: 'https://example.com/'});
    expect([stack(), screen.queryByText(FAILED)]).toEqual([[BELOW, 'CommonWeb'], null]);
  });

  test('in its tab, beside the other tabs', async () => {
    tabPages.MyTab = Broken;
    await show('Main');
    screen.getByText(FAILED);
    await act(async () => void fireEvent.click(screen.getByText('Course')));
    expect(routeName()).toBe('Course');
  });
});
