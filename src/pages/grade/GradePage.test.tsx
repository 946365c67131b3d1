import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {ApolloManager} from '#/managers/ApolloManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {ResManager, ResType} from '#/managers/ResManager';
import {DataDB} from '#/service/DataDB';
import {changeGradeSemId} from '#/state/actions/UserActions';
import {switchIsChinese} from '#/state/actions/DevicesActions';
import {store} from '#/state/DataStore';
import {blankPages, connectBackend, renderScreens, resetUser, setLanguage, settle, signInGuest, stack} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

blankPages('Main');

async function press(...names: string[]) {
  for (const name of names) await act(async () => void fireEvent.click(screen.getByText(name)));
}
const chosen = () => screen.queryAllByRole('radio', {checked: true}).map(({textContent}) => textContent);
const onServer = async () => {
  const {child_grade, semester_id} = (await ApolloManager.getInstance().getUserBasicInfo()) ?? {};
  return {child_grade, semester_id};
};
const changes = () => device.events.filter(({eventName}) => eventName === 'change_grade');

async function open(gradeSemId: string, entry: typeof GLOBAL.gradePageEntry = 'Catalog') {
  store.dispatch(changeGradeSemId(gradeSemId));
  GLOBAL.gradePageEntry = entry;
  await renderScreens();
  await act(async () => GLOBAL.navigator.navigate('Grade'));
}

beforeAll(async () => {
  await connectBackend();
  await ResManager.getInstance().loadLocalRes(ResType.fun_practice_press_tree);
  await KnowledgeManager.getInstance().init();
});
beforeEach(async () => {
  setLanguage('zh');
  store.dispatch(switchIsChinese(true));
  resetUser();
  await signInGuest();
  device.events.length = 0;
});

test('a confirmed change reaches the app and the server once, and closes only its page', async () => {
  await open('21_1');
  await press('四年级', '完成');
  await press('取消');
  expect([chosen(), stack()]).toEqual([['四年级'], ['Main', 'Grade']]);
  await press('完成');
  const confirm = screen.getByText('确定');
  await act(async () => [1, 2].forEach(() => fireEvent.click(confirm)));
  expect([stack(), GLOBAL.gradePageEntry]).toEqual([['Main'], '']);
  expect(store.getState().user).toMatchObject({grade_index: 4, grade_sem_id: '51_0'});
  expect(KnowledgeManager.getInstance().getGradeAndSemLabel()).toBe('四年级');
  expect(LocalStorageHelper.hasChosenSemester).toBe(true);
  expect(changes()).toMatchObject([{properties: {child_grade: 51}}]);
  await settle();
  expect(await onServer()).toEqual({child_grade: 51, semester_id: '0'});
});

test('the displayed semester is the one that is saved, also after a grade without it', async () => {
  await open('21_0');
  await press('下学期', '四年级', '完成');
  expect(screen.queryByText('学期')).toBeNull();
  await press('取消', '二年级');
  expect(chosen()).toEqual(['二年级', '下学期']);
  await press('完成');
  await press('确定');
  expect(store.getState().user.grade_sem_id).toBe('31_1');
});

test.each([
  ['nothing', []],
  ['the former grade again', ['二年级', '一年级']],
])('with %s chosen the page just closes', async (_, choices) => {
  LocalStorageHelper.hasChosenSemester = false;
  await open('21_1');
  await press(...choices);
  await press('完成');
  expect([stack(), changes(), store.getState().user.grade_sem_id]).toEqual([['Main'], [], '21_1']);
  // A semester that was shown and confirmed is chosen too.
  expect(LocalStorageHelper.hasChosenSemester).toBe(true);
});

test('a grade that is not in the list waits for a choice', async () => {
  await open('99_0');
  await press('完成');
  expect([chosen(), stack(), screen.queryByText('取消')]).toEqual([[], ['Main', 'Grade'], null]);
  await press('学前', '完成');
  await press('确定');
  expect(store.getState().user.grade_sem_id).toBe('11_0');
});

test.each([
  ['zh', 'Catalog', 1],
  ['zh', '', 0],
  ['zh', 'intelligent-explanation', 0],
  ['en', 'Catalog', 0],
] as const)('the %s build, opened from "%s", offers %i choice of semesters', async (build, entry, count) => {
  setLanguage(build);
  store.dispatch(switchIsChinese(build === 'zh'));
  await open('21_0', entry);
  expect(screen.queryAllByRole('radiogroup', {name: /学期|Semester/})).toHaveLength(count);
});

test('a choice is dropped when another kid logs in', async () => {
  await open('21_0');
  await press('三年级', '完成');
  await act(async () => {
    DataDB.login(false, 2, 'parent');
    store.dispatch(changeGradeSemId('11_1'));
  });
  expect([chosen(), screen.queryByText('确定')]).toEqual([['学前', '下学期'], null]);
});
