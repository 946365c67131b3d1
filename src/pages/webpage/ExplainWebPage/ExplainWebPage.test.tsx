import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {settings} from '../../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import {CocosLoadingStyle} from '#/data/DataType';
import {GameLoadManager} from '#/managers/GameLoadManager';
import {GameManager} from '#/managers/GameManager';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {SoundService} from '#/service/SoundService';
import {resetUserInfo} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {blankPages, goBack, loadWebPage, pass, pressBack, renderScreens, routeName} from '#/testing';
import {formulaOf} from './formulaOf';

blankPages('Main');
const address = `${settings.cdn.default}explain.html?text=1%2B1`;
const sounds = SoundService.getInstance();
const isCovered = () => GameLoadManager.getInstance().getVisible();
const question = () => screen.queryByText(Strings.warn_retry);
const isSlowNoted = () => screen.queryByText(Strings.loading_net_slow) !== null;
const press = (label: string) => act(async () => void fireEvent.click(screen.getByText(label)));

beforeEach(async () => {
  jest.useFakeTimers();
  GameManager.getInstance().setLoadingType(CocosLoadingStyle.Toast);
  await sounds.switchBgMusic(true);
  await renderScreens({}, <OverFullScreen isRoot />);
  await act(async () => GLOBAL.navigator.navigate('KeyboardWeb', {source: address}));
});

test('the loading view closes once the page has loaded, and the music stops until the page is left', async () => {
  const {send, sendText} = loadWebPage(address);
  expect(sounds.isBgMusic()).toBe(false);
  await send({type: 'loadingProgress', progress: 0.5});
  screen.getByText(/\(93%\)/);
  await sendText('onLoadSuccess');
  expect(isCovered()).toBe(false);
  await pass(20_000);
  expect(question()).toBeNull();
  await goBack();
  expect(sounds.isBgMusic()).toBe(true);
});

test('after a login during the page, the music resumes when the page is left', async () => {
  await act(async () => {
    DataDB.login(false, 1, 'account');
    store.dispatch(resetUserInfo());
  });
  expect(sounds.isBgMusic()).toBe(false);
  await goBack();
  expect(sounds.isBgMusic()).toBe(true);
});

test('a page that hangs can be reloaded or left, after 8 seconds each time', async () => {
  const {location} = loadWebPage(address);
  await pass(7900);
  expect([question(), isSlowNoted()]).toEqual([null, true]);
  await pass(200);
  expect(isSlowNoted()).toBe(false);
  await press(Strings.warn_retry);
  expect([question(), isCovered(), location.replace.mock.calls]).toEqual([null, true, [[address]]]);
  await pass(7900);
  expect(question()).toBeNull();
  await pass(200);
  await press(Strings.warn_back);
  expect([question(), routeName()]).toEqual([null, 'Main']);
});

test('the question closes with its page', async () => {
  await pass(8100);
  expect(question()).toBeTruthy();
  await goBack();
  expect(question()).toBeNull();
});

test("the back key goes through the page's history first", async () => {
  loadWebPage(address);
  await loadWebPage(`${address}&step=2`).sendText('onLoadSuccess');
  await pressBack();
  expect(routeName()).toBe('KeyboardWeb');
  loadWebPage(address);
  await pressBack();
  expect(routeName()).toBe('Main');
});

test('links cannot load a foreign page here', async () => {
  await act(async () => GLOBAL.navigator.setParams({source: 'https://foreign.example.test/?text=1'}));
  expect([document.querySelector('iframe'), isCovered()]).toEqual([null, false]);
});

test.each([
  ['a?text=%E2%91%A0%2B1', '①+1'],
  ['a?text=1text=2', '1'],
  ['a?text=%E0%A4%A', '%E0%A4%A'],
  ['a', ''],
])('%s explains "%s"', (source, formula) => expect(formulaOf(source)).toBe(formula));
