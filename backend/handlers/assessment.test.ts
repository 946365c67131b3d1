/** @jest-environment node */
import type {Context} from '../Context';
import type {Kid} from '../store';
import {fields} from './assessment';

test('two evaluations can be played; the last one of each grade has a report with the level that suits', () => {
  const kid = {practice: [{learning_type: 1}]} as unknown as Kid;
  const context = {session: () => ({kid}), language: 'en'} as Context;
  const ask = () =>
    [fields.levelAssessmentRemainTimes, fields.levelAssessmentReport].map(f => f!({} as never, context));
  const play = (grade_id: string, ...shares: [code: number, right: number][]) => {
    const skills = shares.map(([code, right]) => ({code, right, count: 4}));
    // An engine may send it as text.
    const problem_json = JSON.stringify({grade_id, skills: [...skills, {code: 9, right: 1, count: 1}]});
    kid.practice!.push({learning_type: 10, game_duration: 90, problem_json} as never);
  };
  expect(ask()).toEqual([{count: 2}, {data: null}]);
  kid.practice!.push({learning_type: 10, problem_json: 'broken'} as never);
  expect(ask()).toEqual([{count: 1}, {data: null}]);

  play('21_0_0', [411, 1]);
  // A few slips in what is easy cost no level.
  play('31_0_0', [411, 2], [611, 4], [711, 4]);
  play('21_0_0', [411, 4], [511, 2], [611, 0]);
  const level = (label: string) => ({level: expect.objectContaining({label})});
  expect(ask()).toMatchObject([
    {count: 0},
    {data: {'21_0_0': {right: 6, count: 12, ...level('L4')}, '31_0_0': {right: 10, duration: 90, ...level('L6')}}},
  ]);
});
