import {Animated} from 'react-native';
import {fireEvent, screen} from '@testing-library/react';
import {beginnerQuestions} from '../../../content/data/beginnerQuestions';
import {device} from '../../../host/libraries/device';
import {GRADE_MAP, GRADE_MAP_EN} from '#/common/Constants';
import {calcAppSize} from '#/common/ScreenUtils';
import {recommendedLevels} from '#/data/recommendedLevels';
import {ApolloManager} from '#/managers/ApolloManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {pass, renderPages, setLanguage, setUser, stack} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {NoviceQuestionnaire} from '.';

const chineseGrades = [...GRADE_MAP];

type Setting = {build?: 'zh' | 'en'; tablet?: boolean; group?: string; month?: number};

async function open(
  {build = 'zh', tablet = false, group, month = 3}: Setting = {},
  questions = beginnerQuestions(build),
) {
  jest.useFakeTimers({now: new Date(2026, month - 1, 2)});
  // On iOS an event arrives at once.
  device.set({tablet, platform: 'ios'});
  setLanguage(build);
  calcAppSize();
  DataDB.init();
  await setUser({is_finish_guide: false, grade_11_index: undefined});
  Object.assign(LocalStorageHelper, {beginnerQuestions: questions, childLevelRecommend: recommendedLevels(build)});
  UserExpGroupManager.getInstance()._userExpGroups = group ? [{exp_name: group.split('/')[0]!, group}] : [];
  jest.spyOn(ApolloManager.getInstance(), 'getUserExpGroup').mockResolvedValue(undefined);
  await renderPages({'novice-questionnaire': NoviceQuestionnaire, Main: null, LevelChoose: null, 'course-stage': null});
}

const button = (name: string) => screen.getByRole('button', {name: new RegExp(`^${name}`)});
async function press(...names: string[]) {
  for (const name of names) {
    fireEvent.click(button(name));
    await pass(400);
  }
}
const next = () => press(Strings.next_step);
async function chooseGrade(index: number) {
  for (const key of ['Home', ...Array<string>(index).fill('ArrowDown')]) {
    fireEvent.keyDown(screen.getByRole('slider'), {key});
  }
  await pass(700);
  await next();
}
function kid() {
  const {is_finish_guide, grade_sem_id, miniCourse} = store.getState().user;
  return is_finish_guide && `${grade_sem_id} ${miniCourse?.currentLevelId}`;
}

const DEFAULT = 'beginner_question/default';
const PIN = 'beginner_question/select_skill_pin';
const home = ['Main', 'LevelChoose'];
const stage = ['novice-questionnaire', 'course-stage'];

test.each<[Setting, number, string, string, string[]]>([
  [{}, 0, '中班', '11_0 7001', home],
  [{group: DEFAULT, tablet: true}, 0, '大班', '11_0 7002', home],
  [{group: DEFAULT}, 2, '', '31_0 7007', home],
  [{group: 'beginner_question/select_skill', tablet: true}, 1, '认识钱币', '21_0 7006', home],
  [{group: PIN, month: 7}, 1, '不确定', '21_0 7002', home],
  [{group: PIN, month: 12}, 1, '不确定', '21_0 7004', home],
  [{group: PIN, month: 7}, 4, '不确定', '51_0 7014', home],
  [{group: 'course_stage/v922'}, 0, '小班', '11_0 7000', stage],
  [{build: 'en'}, 1, '', '11_0 7001', ['LevelChoose']],
  [{build: 'en', group: DEFAULT}, 0, '', '10_0 7000', ['LevelChoose']],
  [{build: 'en', group: PIN, month: 7}, 2, 'Not sure', '21_0 7002', ['LevelChoose']],
  [{build: 'en', group: PIN}, 6, 'Not sure', '61_0 7011', ['LevelChoose']],
])('%j, grade %i and "%s" make the kid %s', async (setting, grade, answer, result, screens) => {
  await open(setting);
  if (!setting.tablet) await press(setting.build ? 'The app store' : '其他', Strings.next_step);
  await chooseGrade(grade);
  // Before an answer the button does nothing.
  if (answer) await press(Strings.next_step, answer, Strings.next_step);
  expect([kid(), stack()]).toEqual([result, screens]);
});

test.each([
  ['zh', chineseGrades],
  ['en', GRADE_MAP_EN],
] as const)(
  'the questions in %s match its grades, and no grade has two answers with the same text',
  (build, grades) => {
    const [, {options: names}, , {options: lists}] = beginnerQuestions(build);
    expect([names.length, lists.length]).toEqual([grades.length, grades.length]);
    for (const list of lists) expect(new Set(list.map(({option}) => option)).size).toBe(list.length);
  },
);

test('a double tap moves on by one page, and answers are kept until the grade changes', async () => {
  await open();
  await press('其他');
  fireEvent.click(button('下一步'));
  await next();
  await chooseGrade(1);
  await press('10以内加法', Strings.warn_back, '下一步');
  expect(button('下一步').getAttribute('aria-disabled')).toBeNull();
  await press(Strings.warn_back);
  await chooseGrade(2);
  expect(button('下一步').getAttribute('aria-disabled')).toBe('true');
  await press(Strings.warn_back);
  await chooseGrade(0);
  await press('中班', '下一步');
  const answers = device.events.filter(({eventName}) => eventName === 'questionnaire');
  expect(answers.at(-1)?.properties).toMatchObject({
    question: '孩子在幼儿园哪个班？',
    answer: '中班',
    answer_list: '["小班","中班","大班"]',
    child_grade: 11,
  });
});

test('"Next" takes the row that the wheel is still turning to', async () => {
  await open({tablet: true, group: DEFAULT});
  // The turns never finish.
  const timing = jest.spyOn(Animated, 'timing').mockReturnValue({start() {}, stop() {}, reset() {}});
  for (const key of ['Home', 'ArrowDown', 'ArrowDown']) fireEvent.keyDown(screen.getByRole('slider'), {key});
  timing.mockRestore();
  await next();
  expect(kid()).toBe('31_0 7007');
});

test('the levels of kindergarten stay a list', async () => {
  const questions = beginnerQuestions('en');
  questions[3].options[1] = [{option: 'Adding', label: '', level_id: 7003}];
  await open({build: 'en', tablet: true, group: PIN}, questions);
  await next();
  await press('Adding', 'Next');
  expect([kid(), LocalStorageHelper.childLevelRecommend[11]]).toEqual(['11_0 7003', [7003, 7003, 7003]]);
  expect(device.events.findLast(({eventName}) => eventName === 'questionnaire')?.properties.answer_list).toContain(
    '"level_id":7001',
  );
});

test('a list that arrives late with other names for the grades does not change the chosen grade', async () => {
  await open({tablet: true});
  await chooseGrade(2);
  await press('两位数加法');
  const late = beginnerQuestions('zh');
  late[1].options = late[1].options.map(name => `${name}上`);
  LocalStorageHelper.beginnerQuestions = late;
  await next();
  expect(kid()).toBe('31_0 7007');
});
