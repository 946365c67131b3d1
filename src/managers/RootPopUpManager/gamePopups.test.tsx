import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {CocosViewModule} from '../../../modules/CocosViewModule';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {CocosModule} from '#/service/CocosModule';
import {DataDB} from '#/service/DataDB';
import {renderView, settle} from '#/testing';
import {RootPopUpManager} from '.';

const queue = RootPopUpManager.getInstance();
const [RESULT, FIRST, SECOND] = [1, 2, 3];
const three = {title: 'Hard?', buttons: [{name: 'No'}, {name: 'Yes'}, {name: 'Later'}]};

/** The callback ids that the engine got an answer for. */
let answered: number[] = [];
Object.assign(CocosViewModule!, {
  callEngineCallback: async (id: number) => void answered.push(id),
  callEngine: async () => {},
});

const ask = (name: string, data: unknown) =>
  act(() => CocosModule._zorCallback(`ZorService.${name}`, data, [RESULT, FIRST, SECOND]));
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', {name})));
const endGame = () => act(async () => GameManager.getInstance().endStart());

let unmountHost: () => void;
beforeEach(async () => {
  DataDB.init();
  GLOBAL.currentScreen = 'Cocos';
  queue.hideRootPop();
  await CocosModule.cocosRunSubGame('nim', []);
  await CocosModule._zorCallback('getGameInitData', {}, []);
  answered = [];
  ({unmount: unmountHost} = await renderView(<OverFullScreen isRoot />));
});

test.each([
  ['showCommonPopup', 'No', [FIRST]],
  ['showCommonPopup', 'Yes', [SECOND]],
  ['showCommonPopup', 'Later', []],
  ['showRestorePop', '重新开始', [FIRST]],
  ['showRestorePop', '继续', [SECOND]],
])('%s is answered at once, and "%s" replies on %j', async (name, button, replies) => {
  await ask(name, three);
  expect(answered).toEqual([RESULT]);
  await press(button);
  expect([answered, queue._isShowingPopUp]).toEqual([[RESULT, ...replies], false]);
});

test.each([null, {content: 'Go on?'}, {buttons: 'two'}])('%j shows nothing', async data => {
  await ask('showCommonPopup', data);
  await ask('showRestorePop', data);
  expect([answered, queue._isShowingPopUp, GLOBAL.isShowingRestorePopup]).toEqual([[RESULT, RESULT], false, false]);
});

test.each<[string, () => unknown]>([
  ['a button is pressed', () => press('继续')],
  ['the layer closes', () => act(async () => queue.hideRootPop())],
  ['its host unmounts', () => unmountHost()],
  ['the game ends', endGame],
])('the restore flag stays set while the popup waits or shows, until %s', async (_, close) => {
  await ask('showCommonPopup', three);
  await ask('showRestorePop', three);
  await press('No');
  expect([queue.showingType, GLOBAL.isShowingRestorePopup]).toEqual(['RestorePop', true]);
  await close();
  expect([queue.showingType, GLOBAL.isShowingRestorePopup]).toEqual([undefined, false]);
});

test("a game's waiting popups end with it, and the app's own stay", async () => {
  await act(async () => queue.showCommonPop({title: 'Of the app', buttons: []}));
  await ask('showRestorePop', three);
  await ask('showCommonPopup', three);
  await endGame();
  expect([queue.showingType, queue._popUps, GLOBAL.isShowingRestorePopup]).toEqual(['CommonPop', [], false]);
  expect(screen.getByText('Of the app')).toBeTruthy();
});

test('a game that starts with less than 500 MB free brings a warning', async () => {
  device.set({freeBytes: 499_000_000});
  PackageManager.getInstance().navigateToGamePage({gameKey: 'nim', resource: {isLandscape: true}});
  await settle();
  expect(screen.getByText('请清理存储空间再使用')).toBeTruthy();
  await press('我知道了');
  expect(screen.queryByText('存储空间不足')).toBeNull();
});

test('a stopped game cannot open popups', async () => {
  await CocosModule.cocosRunSubGame('nim', []);
  await endGame();
  await ask('showCommonPopup', three);
  await ask('showRestorePop', three);
  expect(queue._isShowingPopUp).toBe(false);
});
