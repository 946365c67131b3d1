import React from 'react';
import {Text} from 'react-native';
import {act, screen} from '@testing-library/react';
import {videoLists} from '../../../content/data/videoLists';
import {device} from '../../../host/libraries/device';
import {STORE_VIDEO_CATEGORY_LIST} from '#/common/StorageKeys';
import type {VideoCategory} from '#/data/types/video';
import {ToastManager} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {forgetUser, loadUser} from '#/service/userChange';
import {initDevicesInfo} from '#/state/actions/DevicesActions';
import {store} from '#/state/DataStore';
import {connectBackend, renderPages, renderView, resetUser, routeName, setLanguage, settle, setUser} from '#/testing';
import {FunClassManager, updateRecommendVideos, useRecommendVideos} from '.';

const manager = FunClassManager.getInstance();

const category = (...ids: string[]): VideoCategory[] => [{name: 'films', videos: ids.map(id => ({id}))}];
const idsIn = (list?: VideoCategory[]) => list?.[0]?.videos.map(({id}) => id);
const storedIds = (grade: number) =>
  idsIn(DataDB.getUserItemObj<Record<number, VideoCategory[]>>(STORE_VIDEO_CATEGORY_LIST)[grade]);
const answer = (data?: Record<number, VideoCategory[]>) =>
  jest.spyOn(FunService.getInstance(), 'getVideoList').mockResolvedValue({data});

function changeUser(account: string) {
  forgetUser();
  DataDB.login(false, undefined, account);
  loadUser();
}

beforeAll(async () => {
  setLanguage('zh');
  await connectBackend();
});
beforeEach(async () => {
  answer();
  resetUser();
  await setUser({grade_sem_id: '11_0'});
  changeUser(expect.getState().currentTestName!);
  await settle();
});

test('the shipped list fills grades without one, and the server refreshes the kid’s own grade', async () => {
  const shipped = idsIn(videoLists('zh')[21]);
  DataDB.setUserItemObj(STORE_VIDEO_CATEGORY_LIST, {11: category('stored')});
  await manager.init();
  expect([storedIds(11), storedIds(21)]).toEqual([['stored'], shipped]);

  answer({11: category('new'), 21: category('new')});
  expect(idsIn(await manager.getRemoteVideoListByGrade())).toEqual(['new']);
  expect([storedIds(11), storedIds(21)]).toEqual([['new'], shipped]);

  answer();
  expect([await manager.getRemoteVideoListByGrade(), storedIds(11)]).toEqual([[], ['new']]);
  answer({21: category('new')});
  expect([await manager.getRemoteVideoListByGrade(), storedIds(11)]).toEqual([undefined, undefined]);
});

test('each kid has lists of its own', async () => {
  for (const id of ['1', '2', '1']) {
    manager.addWatchedVideosId(id);
    manager.addFinishedVideosId(id);
  }
  const lists = () => [manager.getWatchedVideosId(), manager.finished_videos_id];
  const own = [
    ['1', '2', '1'],
    ['1', '2'],
  ];
  expect(lists()).toEqual(own);

  const first = expect.getState().currentTestName!;
  let reply = (_: {data: Record<string, VideoCategory[]>}) => {};
  jest.spyOn(FunService.getInstance(), 'getVideoList').mockReturnValueOnce(new Promise(resolve => (reply = resolve)));
  manager.syncRemoteVideoListByGrade();
  changeUser('sibling');
  await settle();
  await act(async () => reply({data: {11: category('late')}}));
  expect([lists(), storedIds(11)]).toEqual([[[], []], idsIn(videoLists('zh')[11])]);

  changeUser(first);
  expect(lists()).toEqual(own);
});

test('the first four unfinished videos are recommended, and a screen updates with them', async () => {
  const Recommended = () => <Text>{useRecommendVideos().map(({id}) => id)}</Text>;
  manager.video_category_list = {11: category(...'abcdef'), 21: category('x'), 31: []};
  manager.addFinishedVideosId('b');
  await renderView(<Recommended />);
  screen.getByText('acde');
  manager.addFinishedVideosId('e');
  act(updateRecommendVideos);
  screen.getByText('acdf');
  await setUser({grade_sem_id: '21_1'});
  screen.getByText('x');
  expect(manager.getRecommendVideos('31')).toEqual([]);
});

test.each([
  {network: 'wifi', allowed: false, opens: 'CommonVideo'},
  {network: 'cellular', allowed: true, opens: 'CommonVideo'},
  {network: 'cellular', allowed: false, opens: 'VideoDataFlowWarn'},
  {network: 'none', allowed: true, opens: 'FunClassList', toast: '请检查网络连接'},
] as const)('a video on $network opens $opens', async ({network, allowed, opens, ...rest}) => {
  const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();
  device.set({network});
  store.dispatch(initDevicesInfo({isAllowCellularPlayback: allowed}));
  await renderPages({FunClassList: null, CommonVideo: null, VideoDataFlowWarn: null});
  manager.playVideo({id: '7'}, 'Card');
  manager.playVideo({id: '8'}, 'Card');
  await settle();
  expect([routeName(), toast.mock.lastCall?.[0].contentText]).toEqual([
    opens,
    'toast' in rest ? rest.toast : undefined,
  ]);
});
