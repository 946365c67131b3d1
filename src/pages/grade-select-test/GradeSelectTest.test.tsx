import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import type {GameLoadCallbacks} from '#/data/types/game';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {GameManager} from '#/managers/GameManager';
import {ResourceManager} from '#/managers/ResourceManager';
import type {PackCallbacks} from '#/managers/ResourceManager/PackRun';
import {ToastManager} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {blankPages, goBack, renderScreens, resetUser, setUser, stack} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

blankPages('Main', 'Cocos');

const PACK = 1962;
const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();
let download: PackCallbacks;
let unzip: GameLoadCallbacks;
jest.spyOn(ResourceManager.getInstance(), 'downloadResource').mockImplementation(async (_id, _isLocal, callbacks) => {
  download = callbacks!;
  return undefined;
});
jest.spyOn(CocosPackageManager.getInstance(), 'unzipCocosPackage').mockImplementation(({callbackObj}) => {
  unzip = callbackObj!;
});
async function fetched() {
  download.onSuccess?.({resource_id: PACK} as never);
  await finishIo();
}

const wheel = () => screen.getByRole('slider');
const startButton = () => screen.getAllByRole('button').at(-1)!;
const press = () => act(async () => void fireEvent.click(startButton()));

async function open(user: Parameters<typeof setUser>[0] = {grade_index: 2}) {
  await setUser(user);
  await renderScreens();
  await act(async () => GLOBAL.navigator.navigate('grade-select-test'));
}

beforeEach(() => {
  resetUser();
  LocalStorageHelper.levelEvaluationGradeId = '';
  toast.mockClear();
});

test.each([
  ['', {grade_index: 0, grade_11_index: 2}, '大班', '11_0_2'],
  ['', {grade_index: 2, grade_11_index: 2}, '二年级', '31_0_0'],
  ['51_0_0', {grade_index: 2}, '四年级+', '51_0_0'],
  ['61_0_0', {grade_index: 2}, null, '61_0_0'],
])('with "%s" chosen before, a kid of %j begins at %s', async (before, user, shown, kept) => {
  LocalStorageHelper.levelEvaluationGradeId = before;
  await open(user);
  expect([wheel().getAttribute('aria-valuetext'), LocalStorageHelper.levelEvaluationGradeId]).toEqual([shown, kept]);
});

test('the test opens for the grade that was chosen when it was started, also after the page was left', async () => {
  await open();
  await act(async () => void fireEvent.keyDown(wheel(), {key: 'ArrowDown'}));
  await press();
  await act(async () => void fireEvent.keyDown(wheel(), {key: 'ArrowDown'}));
  expect(LocalStorageHelper.levelEvaluationGradeId).toBe('51_0_0');
  await goBack();
  await act(async () => {
    await fetched();
    unzip.onSuccess?.();
  });
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({
    name: 'Cocos',
    params: {
      gameKey: 'fun_practice',
      loadingType: 'level_evaluation',
      resourceId: PACK,
      extra: {actionsBeforeRunGame: {showLevelEvaluation: ['41_0_0', PACK]}},
    },
  });
});

test.each([
  ['资源下载失败', () => download.onFail?.('no network')],
  [
    '资源解压失败',
    async () => {
      await fetched();
      unzip.onError?.('damaged');
    },
  ],
])('%s: the button works again', async (contentText, fail) => {
  await open();
  await press();
  expect(startButton().getAttribute('aria-disabled')).toBe('true');
  await act(async () => fail());
  expect(toast.mock.calls).toMatchObject([[{contentText, rightImg: {width: 60}}]]);
  expect(startButton().textContent).toBe('确定');
  expect(startButton().getAttribute('aria-disabled')).toBeNull();
});

test.each([
  ['another game', () => GameManager.getInstance().endStart()],
  ['another kid', () => DataDB.login(false, 2, 'parent')],
])('the test does not open over %s', async (_, come) => {
  await open();
  await press();
  fetched();
  await act(async () => come());
  await act(async () => unzip.onSuccess?.());
  expect(stack()).not.toContain('Cocos');
});
