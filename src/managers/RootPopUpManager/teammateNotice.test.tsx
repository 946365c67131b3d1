import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import {TaskCond} from '#/data/EventNames';
import type {TeammateNotice} from '#/data/types/popup';
import {ApolloManager} from '#/managers/ApolloManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {pass, renderPages, renderView, resetUser} from '#/testing';
import {Log} from '#/utils/LogUtils';
import {RootPopUpManager} from './index';
import './teammateNotice';

const handleUrl = jest.spyOn(UrlNavigationService.getInstance(), 'handleUrl').mockResolvedValue(undefined);
const ask = jest.spyOn(ApolloManager.getInstance(), 'getTeammateNotification');
jest.spyOn(ApolloManager.getInstance(), 'getPopupList').mockResolvedValue([]);
const answer = (serverTimestamp: number, notice: Partial<TeammateNotice> | null) =>
  ask.mockResolvedValue({
    summerArena: {player: {teammateNotification: notice as TeammateNotice | null}, game: {serverTimestamp}},
  });
async function enterHome(screenName: string) {
  GLOBAL.currentScreen = screenName;
  await TaskManager.getInstance().sendTask(TaskCond.HomePageEnter);
  await pass(1000);
}

test('a teammate’s notice waits for the home, shows once, and leads to the arena', async () => {
  jest.useFakeTimers();
  await renderPages({Main: null});
  await renderView(<OverFullScreen />);
  answer(1_736_846_370, {messageType: 2, srcNickname: '小明', srcHeadimgurl: '1001_2000.png'});
  for (let i = 0; i < 2; i++) await enterHome('dialog');
  expect(screen.queryByText('小明')).toBeNull();
  GLOBAL.currentScreen = 'Home';
  await act(() => RootPopUpManager.getInstance().showPopUps());
  expect([screen.getByText('小明'), screen.getByText('给你送了一颗发财树~')]).toHaveLength(2);

  fireEvent.click(screen.getByText('去看看'));
  await pass(1000);
  expect(screen.queryByText('小明')).toBeNull();
  expect(handleUrl).toHaveBeenLastCalledWith(expect.stringMatching(/^zavazedev:\/\/stack\?para=.*summer-arena/));
  answer(1_736_846_380, {
    messageType: 9,
    srcNickname: '小红',
    messageText: '给你唱了一首歌~',
    pageUrl: 'zavazedev://song',
  });
  await enterHome('Home');
  expect([screen.getByText('小红'), screen.getByText('给你唱了一首歌~')]).toHaveLength(2);
  fireEvent.click(screen.getByText('去看看'));
  expect(handleUrl).toHaveBeenLastCalledWith('zavazedev://song');
  // Another kid may not have seen the notices.
  DataDB.login(false, 1, 'sibling');
  await enterHome('Home');
  expect(ask.mock.calls).toEqual([[0], [0], [1_736_846_370], [0]]);
});

test('a login, which enters the home too, shows the notice only once', async () => {
  jest.useFakeTimers();
  resetUser();
  await renderPages({Main: null});
  await renderView(<OverFullScreen />);
  answer(1_736_846_390, {messageType: 1, srcNickname: '小刚'});
  GLOBAL.currentScreen = 'Home';
  GLOBAL.isHomePageReady = true;
  void TaskManager.getInstance().sendTask(TaskCond.UserLogin);
  await pass(300);
  await enterHome('Home');
  fireEvent.click(screen.getByLabelText('关闭'));
  await pass(1000);
  expect(screen.queryByText('小刚')).toBeNull();
});

test('a request that fails after a change of user is not logged', async () => {
  jest.useFakeTimers();
  const logged = jest.spyOn(Log, 'w').mockImplementation();
  for (const [leaves, failures] of [
    [true, 0],
    [false, 1],
  ] as const) {
    ask.mockImplementationOnce(async () => {
      if (leaves) DataDB.login(false, 1, 'other');
      throw new Error('invalid token');
    });
    await enterHome('Home');
    const ours = logged.mock.calls.filter(([text]) => String(text).includes('teammate'));
    expect(ours).toHaveLength(failures);
  }
});
