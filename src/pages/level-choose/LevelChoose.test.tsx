import {NativeModules} from 'react-native';
import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {STORE_ONELOGIN_LAST_POPUP_TIMESTAMP} from '#/common/StorageKeys';
import {LoginStatus} from '#/data/DataType';
import type {RouteName, RouteParams} from '#/data/routes';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {DataDB} from '#/service/DataDB';
import {OneLoginService} from '#/service/OneLoginService';
import {store} from '#/state/DataStore';
import {blankPages, connectBackend, goBack, renderScreens, setLanguage, stack} from '#/testing';

blankPages('Main', 'login', 'translation');
const {navigator} = GLOBAL;
const press = (button: HTMLElement) => act(async () => void fireEvent.click(button));
const channel = jest.spyOn(NativeModules.AppDownloaderModule, 'getDownloadChannel');

async function open(...names: RouteName[]) {
  MiniCourseManager.getInstance().changeCurrentLevel(7001);
  await renderScreens();
  await act(async () => navigator.resetRoot({index: names.length - 1, routes: names.map(name => ({name}))}));
}

beforeAll(async () => {
  await connectBackend();
  DataDB.init();
  await ResourceManager.getInstance().init();
  await MiniCourseManager.getInstance().init();
});
afterEach(() => setLanguage('zh'));

test('in English the first lesson is downloaded and the plan page opens', async () => {
  setLanguage('en');
  const download = jest.spyOn(ResourceManager.getInstance(), 'downloadResource');
  await open('LevelChoose');
  await press(screen.getByText('Start at L1'));
  const {user, miniCourse} = store.getState();
  expect([stack(), user.is_finish_guide, user.miniCourse?.currentLevelId]).toEqual([['translation'], true, 7001]);
  expect(download).toHaveBeenCalledWith(miniCourse!.miniCourseTree!.lessons[1]!.resource_info.resource_id, false);
});

test('a unit has as many lessons as its description says', async () => {
  await open('LevelChoose');
  const {courses} = store.getState().miniCourse!.miniCourseTree!;
  const {label, content_amount} = courses[2101]!;
  const row = screen.getAllByText(label).at(-1)!.parentElement!;
  expect(row.textContent).toBe(`单元1${label}${parseInt(content_amount!, 10)}节`);
});

test('the back key does not leave the page, and an unreadable channel does not block the end of the guide', async () => {
  channel.mockRejectedValue(new Error('no channel'));
  await open('Main', 'LevelChoose');
  await goBack();
  expect(stack()).toEqual(['Main', 'LevelChoose']);
  await press(screen.getByLabelText('L9'));
  await press(screen.getByText('从 L9 开始'));
  expect([stack(), store.getState().user.miniCourse?.currentLevelId]).toEqual([['Main'], 7009]);
});

const road = () => navigator.getCurrentRoute()!.params as NonNullable<RouteParams['login']>;

test.each([
  ['succeeds', () => road().finishLogin?.({status: LoginStatus.Success, routeParams: road()})],
  ['is left without a word', () => navigator.goBack()],
])('on a learning tablet the home opens when the login %s', async (_, end) => {
  channel.mockResolvedValue('希沃');
  await open('Main', 'LevelChoose');
  await press(screen.getByText('从 L1 开始'));
  expect(stack()).toEqual(['Main', 'LevelChoose', 'login']);
  await act(async () => void end());
  expect([stack(), Number(DataDB.getUserItem(STORE_ONELOGIN_LAST_POPUP_TIMESTAMP))]).toEqual([['Main'], 0]);
});

test('the login by one tap is offered once a day', async () => {
  channel.mockResolvedValue('应用宝');
  jest.spyOn(OneLoginService, 'canGetOneLoginToken').mockReturnValue(true);
  jest.spyOn(UserExpGroupManager.getInstance(), 'checkNewLoginLunchExpGroup20250625Sync').mockReturnValue(false);
  const offer = jest.spyOn(OneLoginService, 'oneLogin').mockResolvedValue({type: 'dismiss'});
  await open('Main', 'LevelChoose');
  await press(screen.getByText('从 L1 开始'));
  await act(async () => navigator.navigate('LevelChoose'));
  await press(screen.getByText('从 L1 开始'));
  expect([stack(), offer.mock.calls.length]).toEqual([['Main'], 1]);
});
