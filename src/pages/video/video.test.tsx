import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import type {RouteParams} from '#/data/routes';
import {changeInitialAppRouteName} from '#/Navigator';
import {FunClassManager} from '#/managers/FunClassManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {
  blankPages,
  connectBackend,
  goBack,
  renderScreens,
  resetUser,
  routeName,
  setLanguage,
  setLayout,
  settle,
  setUser,
  stack,
} from '#/testing';

const press = async (name: string) => {
  fireEvent.click(screen.getByRole('button', {name}));
  await settle();
};
const params = () => GLOBAL.navigator.getCurrentRoute()?.params;

async function openList(layout: Parameters<typeof setLayout>[0] = 'portrait') {
  setLayout(layout);
  changeInitialAppRouteName('FunClassList');
  await renderScreens();
  await settle();
}

beforeAll(async () => {
  setLanguage('zh');
  await connectBackend();
  blankPages('CommonVideo');
});
beforeEach(async () => {
  resetUser();
  DataDB.login(false, undefined, expect.getState().currentTestName!);
  device.set({network: 'wifi'});
  await setUser({grade_sem_id: '11_0', is_registered_user: true});
  await FunClassManager.getInstance().init();
});

test.each(['portrait', 'HD'] as const)('%s: the server’s categories replace the stored ones', async layout => {
  const reply = holdReply('get_video_list');
  await openList(layout);
  const tabs = () => screen.getAllByRole('tab').map(({textContent}) => textContent);
  expect(tabs()).toEqual(['讲解', '巧算', '生活', '动手']);
  reply.release();
  await settle();
  expect(tabs()).toEqual(['本周推荐', '讲解', '巧算', '生活', '动手']);
});

test('an answer without the kid’s grade does not change the list', async () => {
  const request = jest.spyOn(FunService.getInstance(), 'getVideoList').mockResolvedValue({data: {}});
  await openList();
  expect(screen.getAllByRole('tab')).toHaveLength(4);
  request.mockRestore();
});

test('with the login wall, a guest gets the login prompt; others get the video, which reports when it counts as watched', async () => {
  const hasWall = jest.spyOn(UserExpGroupManager.getInstance(), 'hasLoginWallSync').mockReturnValue(true);
  await openList();
  await setUser({is_registered_user: false});
  await press('一样多');
  expect([routeName(), params()]).toEqual(['dialog', expect.objectContaining({type: 'LoginWall'})]);
  await goBack();

  await setUser({is_registered_user: true});
  await press('一样多');
  expect(routeName()).toBe('CommonVideo');
  const {videos, ...rest} = params() as RouteParams['CommonVideo'];
  expect([videos.map(({id}) => id), rest]).toEqual([
    ['113'],
    {from: 'tavrelio', logParams: {module_name: 'tavrelio-113'}, updateWatchedVideosId: expect.any(Function)},
  ]);
  FunClassManager.getInstance().addWatchedVideosId('113');
  act(() => rest.updateWatchedVideosId?.());
  await goBack();
  screen.getByText('已经看了 1 部啦！');
  hasWall.mockRestore();
});

test.each([
  [50 * 1024 * 1024, '播放（50.0M）'],
  [1_625_293, '播放（1.6M）'],
  [undefined, '播放（0M）'],
])('the warning about cellular data, for %s bytes', async (size, label) => {
  device.set({network: 'cellular'});
  await openList();
  await act(async () => GLOBAL.navigator.navigate('VideoDataFlowWarn', {video: {id: '7', size}}));
  fireEvent.click(screen.getByText(label));
  fireEvent.click(screen.getByText(label));
  await settle();
  expect([stack(), params()]).toEqual([
    ['FunClassList', 'CommonVideo'],
    {videos: [expect.objectContaining({id: '7'})], from: 'tavrelio'},
  ]);
  FunClassManager.getInstance().addWatchedVideosId('7');
  await goBack();
  screen.getByText('已经看了 1 部啦！');
});
