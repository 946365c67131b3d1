import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {TaskCond} from '#/data/EventNames';
import type {DialogParams} from '#/data/types/dialogs';
import type {TabConfig} from '#/data/types/resources';
import {EncourageManager} from '#/managers/EncourageManager';
import {saveServerTime} from '#/managers/env/serverClock';
import {GameManager} from '#/managers/GameManager';
import {GreetPopupListManager} from '#/managers/GreetPopupListManager';
import {TaskManager} from '#/managers/TaskManager';
import {TabConfigContext} from '#/Navigator/TabConfigContext';
import {DialogScreen} from '#/pages/dialog/DialogScreen';
import {DataDB} from '#/service/DataDB';
import {SoundService} from '#/service/SoundService';
import {jump2AppPage} from '#/service/UrlNavigationService/appPage';
import {connectBackend, goBack, pass, passUntil, renderPages, setLayout, settle, setUser, signInGuest} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {noteFestivalShown} from '#/utils/LocalStorageHelper/springFestival';
import {Log} from '#/utils/LogUtils';
import {openDialog} from '#/utils/NavigationUtils';
import {useGreeting} from './useGreeting';
import {useHomeEntrance} from './useHomeEntrance';

const [START, END] = [1737993600000, 1738944000000];
const DAY = 86_400_000;
const manager = EncourageManager.getInstance();
const sounds = SoundService.getInstance();
const play = jest.spyOn(sounds, 'playEffect').mockReturnValue();
const stop = jest.spyOn(sounds, 'stopEffect');
const speak = jest.spyOn(sounds, 'playEffectFromNet').mockReturnValue();
const greet = jest.spyOn(GreetPopupListManager.getInstance(), 'openDueGreeting').mockReturnValue(true);

function Main() {
  useHomeEntrance();
  useGreeting();
  return null;
}
async function showHome() {
  await renderPages({Main, dialog: DialogScreen});
  // As on a busy phone, the greeting's timer fires before the next render.
  await act(async () => jest.advanceTimersByTime(100));
}
const dialog = () => (GLOBAL.navigator.getCurrentRoute()?.params as DialogParams | undefined)?.type;
async function doubleTap(name: string | RegExp) {
  const button = screen.getByRole('button', {name});
  await act(async () => [1, 2].forEach(() => fireEvent.click(button)));
  await pass(0);
}
const encourage = () => admin('kid', {set: {offers: 'encouragement'}});
const serverFlag = async () => {
  const nextRun = new EncourageManager();
  await nextRun.fetchFlag();
  return nextRun.isDue();
};

let users = 0;
const changeUser = () => DataDB.login(false, 1, `user ${++users}`);

beforeEach(async () => {
  await connectBackend();
  await signInGuest();
  changeUser();
  // The server applies the setting to the kid who sent the last request.
  await manager.fetchFlag();
  jest.clearAllMocks();
  jest.useFakeTimers();
});

test('the festival is due within its days, once for each user and day of the device', () => {
  const isDueAt = (time: number) => {
    saveServerTime(time);
    return !LocalStorageHelper.showedSpringFestival2025DialogToday;
  };
  expect([START - 1, START, END, END + 1].map(isDueAt)).toEqual([false, true, true, false]);

  const first = users;
  noteFestivalShown();
  changeUser();
  expect(isDueAt(START)).toBe(true);
  noteFestivalShown();
  DataDB.login(false, 1, `user ${first}`);
  expect(isDueAt(START)).toBe(false);
  jest.setSystemTime(Date.now() + DAY);
  expect(isDueAt(START)).toBe(true);
});

test('the festival opens first, then the encouragement, each only once, and then the greeting', async () => {
  await admin('clock', {set: START + 1.5 * DAY});
  await encourage();
  await manager.fetchFlag();
  await showHome();
  expect(dialog()).toBe('SpringFestival2025');
  screen.getByText('大年初一，拜年啦');
  await pass(1200);
  expect(play.mock.calls).toEqual([['fireworks', true]]);
  await doubleTap('关闭');
  expect(stop).toHaveBeenCalledWith('fireworks');

  expect(dialog()).toBe('Encourage');
  expect(await serverFlag()).toBe(true);
  expect(greet).not.toHaveBeenCalled();
  await doubleTap(/加油/);
  await pass(500);
  expect(greet).toHaveBeenCalledTimes(1);
  await settle();
  expect(dialog()).toBeUndefined();
  expect(speak.mock.calls.map(([{path}]) => path.split('/').at(-1))).toEqual(['admission.mp3', 'comeon.MP3']);
  const warn = jest.spyOn(Log, 'w');
  speak.mock.calls[0]![0].callback?.('no such file');
  expect(warn).toHaveBeenCalledWith('播放失败', 'no such file');

  expect(await serverFlag()).toBe(false);
  await encourage();
  expect(await serverFlag()).toBe(true);
});

test('a new user gets the guided tour first, and that of the explore tab after the first game', async () => {
  saveServerTime(START);
  const tabConfig: TabConfig = {
    default: 'Home',
    tab: (['Explore', 'Discover'] as const).map(type => ({type, label: type})),
  };
  const Home = () => (
    <TabConfigContext value={tabConfig}>
      <Main />
    </TabConfigContext>
  );
  setLayout('portrait');
  GLOBAL.finishedV7AppGuide = true;
  await setUser({showMallTourGuide: true});
  await renderPages({Main: Home, dialog: null});
  await pass(100);
  const seen = [dialog()];
  async function leave() {
    await goBack();
    await pass(500);
    seen.push(dialog());
  }
  for (let i = 0; i < 3; i++) await leave();
  expect(seen).toEqual(['NewUserTourGuideAuxiliary', 'MallTourGuideAuxiliary', 'SpringFestival2025', undefined]);
  expect(greet).toHaveBeenCalledTimes(1);

  GameManager.getInstance().endStart();
  await act(async () => openDialog({type: 'LoginWall'}));
  for (let i = 0; i < 2; i++) await leave();
  expect(seen.slice(4)).toEqual(['TourGuideAuxiliary', undefined]);
});

test('a page opened by a link covers the festival, which is silent until it is in front again', async () => {
  saveServerTime(START);
  await showHome();
  await pass(1200);
  await act(async () => void jump2AppPage({page: 'dialog', params: {type: 'LoginWall'}}));
  expect([dialog(), stop.mock.calls]).toEqual(['LoginWall', [['fireworks']]]);
  play.mockClear();
  await goBack();
  expect([dialog(), play.mock.calls]).toEqual(['SpringFestival2025', [['fireworks', true]]]);
});

test('after a failed report the encouragement does not show again, also not in the next run', async () => {
  await encourage();
  await manager.fetchFlag();
  await admin('next', {match: 'setShowEncouragePopup', http: 500});
  await showHome();
  expect(dialog()).toBe('Encourage');
  await goBack();
  await settle();
  await manager.fetchFlag();
  await pass(0);
  expect([dialog(), manager.isDue(), await serverFlag()]).toEqual([undefined, false, false]);
});

test('the start waits for the flag, but not for a server that does not answer', async () => {
  const start = () => TaskManager.getInstance().sendTask(TaskCond.PermissionInit);
  await encourage();
  await start();
  expect(manager.isDue()).toBe(true);

  jest.spyOn(GreetPopupListManager.getInstance(), 'initPopupList').mockResolvedValue();
  jest.spyOn(manager, 'fetchFlag').mockReturnValueOnce(new Promise(() => {}));
  const started = jest.fn();
  void start().then(started);
  await passUntil(() => started.mock.calls.length, 2500);
});

test('a flag, a late reply and a report do not apply to the next user', async () => {
  await encourage();
  await manager.fetchFlag();
  await showHome();
  const asking = manager.fetchFlag();
  changeUser();
  await asking;
  await goBack();
  await settle();
  expect([manager.isDue(), await serverFlag()]).toEqual([false, true]);
});
