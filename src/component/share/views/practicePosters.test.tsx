import React from 'react';
import {range} from 'es-toolkit';
import {screen} from '@testing-library/react';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import {ShareConfigKey} from '#/data/Enumerations';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {ResManager, ResType} from '#/managers/ResManager';
import {overRate} from '#/managers/ShareManager/overRate';
import {renderView, resetUser, setLanguage} from '#/testing';
import {OralCalcPoster} from './OralCalcPoster';
import {ProblemSetPoster} from './ProblemSetPoster';

const SET = 21_010_101;
const practice = KnowledgeManager.getInstance();
const common = {posterBgUrl: 'ground.png'};
const run = {...common, shareConfigKey: ShareConfigKey.PROBLEM_SET, right_num: 10, answer_num: 10};

beforeAll(async () => {
  await startBackend();
  setLanguage('zh');
  resetUser();
  await ResManager.getInstance().loadLocalRes(ResType.fun_practice_press_tree);
  await practice.init();
});

test.each([
  [10, 10, ['95%', '96%']],
  [0, 10, ['91%', '92%']],
  [1, 1, ['99%']],
  [0, 0, ['']],
])('%i right of %i: better than %j', (right, answers, expected) => {
  const rates = new Set(
    [0, 0.4, 0.99].map(part => (jest.spyOn(Math, 'random').mockReturnValue(part), overRate(right, answers))),
  );
  jest.restoreAllMocks();
  expect([...rates].toSorted()).toEqual(expected);
});

test.each([
  // Stars so far, average time, the poster's text
  ['an unknown set', 7, 0, 3.25, /^我家宝贝完成挑战超过全国用户答对10题平均用时3.3秒\/题$/],
  ['two stars', SET, 2, 3.05, /^我家宝贝完成挑战超过全国用户.+-学一学答对10题平均用时3秒\/题$/],
  ['three stars', SET, 3, undefined, /^我家宝贝完成挑战超过全国9[56]%用户.+-学一学答对10题平均用时0秒\/题$/],
])('the poster of exercises: %s', async (_, node_id, stars, average_time, expected) => {
  const log = {node_id, type: ProblemSetLogType.FINISH, learning_type: LearningType.PracticeCategory};
  practice.addProblemSetLog([{...log, stars, updateTime: stars}]);
  const data = {...run, node_id, average_time: average_time as number};
  const {container} = await renderView(<ProblemSetPoster data={data} viewShotCallback={() => {}} />);
  expect(container.textContent).toMatch(expected);
});

test.each([
  ['1+1=2', 16, 15, '65px'],
  ['100+100=200+0', 15, 15, '129px'],
  ['1000+1000=2000', 2, 2, '130px'],
])('the poster of sums: %s, %i times', async (formula, count, shown, width) => {
  const texts = {level: 'A', right: count, title: 'T', subtitle: 'S', label: 'L'};
  const data = {
    ...common,
    ...texts,
    shareConfigKey: ShareConfigKey.ORAL_CALC,
    right_formulas: range(count).map(() => formula),
  };
  await renderView(<OralCalcPoster data={data} viewShotCallback={() => {}} />);
  const formulas = screen.getAllByText(formula);
  expect([formulas.length, formulas[0]?.parentElement?.style.width]).toEqual([shown, width]);
});
