import {act, fireEvent, screen} from '@testing-library/react';
import {STORE_JPUSH_REGISTRATION_ID} from '#/common/StorageKeys';
import {GLOBAL} from '#/common/Global';
import {CocosLoadingStyle} from '#/data/DataType';
import {turnOnTestersTools} from '#/managers/env/testersTools';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {offeredRoutes} from '#/Navigator/routes';
import {DataDB} from '#/service/DataDB';
import {H5Module} from '#/service/H5Module';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {blankPages, pass, renderScreens, setUser, stack} from '#/testing';

blankPages('Main');
const testPages = offeredRoutes(true).filter(name => !offeredRoutes(false).includes(name));
const follow = (page: string) => UrlNavigationService.getInstance().handleUrl(`zavazedev://apppage?page=${page}`);
const askBridge = (handler: string, fields: object) => H5Module.getInstance().runHandler(handler, fields);
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', {name})));
const open = (name: string) => act(async () => GLOBAL.navigator.dispatch({type: 'NAVIGATE', payload: {name}}));

beforeEach(async () => {
  jest.useFakeTimers();
  GLOBAL.isHomePageReady = true;
  await setUser({is_finish_guide: true});
  await renderScreens();
});

test('links and web pages can’t open a test page before the testers’ tools are on', async () => {
  expect(testPages).toHaveLength(16);
  jest.spyOn(console, 'error').mockImplementation();
  const tryAll = async (page: string) => {
    void follow(page);
    await askBridge('jump2AppPage', {page});
    await askBridge('navigation', {function: 'navigate', args: [page]});
    await askBridge('navigation', {function: 'dispatch', args: [{type: 'PUSH', payload: {name: page}}]});
    await askBridge('urlNavigationService', {function: 'jump2AppPage', args: [{page, params: {page}}]});
  };
  for (const page of testPages) await act(() => tryAll(page));
  expect(stack()).toEqual(['Main']);

  act(turnOnTestersTools);
  await act(async () => void follow('debug'));
  expect(stack()).toEqual(['Main', 'debug']);
});

test('the developer page shows the ids of the device in push and analytics', async () => {
  DataDB.setItem(STORE_JPUSH_REGISTRATION_ID, 'push-7');
  await open('debug');
  await pass(10);
  expect(screen.getByText('registrationId: push-7')).toBeTruthy();
  expect(screen.getByText('isReleaseEnv: true')).toBeTruthy();
  expect(screen.getByText(/^distinctId: ./)).toBeTruthy();
  expect(screen.getByText('appIdentifier:')).toBeTruthy();
});

test('the first three pages lead to each other and back', async () => {
  await open('debug1page');
  await press('GO Debug2Page');
  await press('GO Debug3Page');
  expect(stack()).toEqual(['Main', 'debug1page', 'debug3page']);
  await act(async () => void fireEvent.click(screen.getAllByText('GO BACK').at(-1)!));
  expect(stack()).toEqual(['Main', 'debug1page']);
});

test.each([
  ['', '0', 'a分组', 'mini_course_problems_a', 0],
  ['007', '7', 'b分组', 'mini_course_problems_b', 7],
])('a problem test for page "%s" asks for page %s', async (text, shown, group, module, page) => {
  const run = jest.spyOn(CocosPackageManager.getInstance(), 'runProblemTest').mockImplementation();
  await open('problem-test');
  const field = screen.getByRole<HTMLInputElement>('textbox');
  fireEvent.change(field, {target: {value: text}});
  expect(field.value).toBe(shown);
  await press('b分组');
  await press(group);
  await press('开始测试');
  expect(run).toHaveBeenLastCalledWith(module, page, CocosLoadingStyle.AIStrengthen);
});
