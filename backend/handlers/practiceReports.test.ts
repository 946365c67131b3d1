/** @jest-environment node */
import type {Context} from '../Context';
import {practiceTree, recordPractice, semestersOf} from '../practice';
import type {Kid} from '../store';
import {fields} from './practiceReports';

const kid = {} as Kid;
const context = {session: () => ({kid}), store: {world: {}}, language: 'en'} as Context;
const ask = (name: string, sent: object) => fields[name]!(sent as never, context);

test('a section is reported as it was played; one without answers has no report', () => {
  const section = semestersOf(practiceTree(context))[0]!.chapters[0]!.children[0]!;
  const stage_id = section.node_id;
  expect([ask('stageStudyReport', {stage_id}), ask('stageStudyReport', {stage_id: 5})]).toEqual([null, null]);

  const finish = (place: number, client_timestamp: number, stars: number, right: number) => ({
    node_id: section.children[place]!.node_id,
    type: 2,
    client_timestamp,
    stars,
    right,
    problem_count: 8,
    game_duration: 40,
  });
  recordPractice(kid, [finish(0, 1, 1, 4), finish(0, 2, 3, 8), finish(1, 3, 2, 7), {...finish(2, 4, 3, 8), type: 1}]);
  expect(ask('stageStudyReport', {stage_id})).toMatchObject({
    grade: 'B+',
    question_right: 19,
    question_wrong: 5,
    duration: 120,
    get_stars_cnt: 5,
    good: [section.children[0]!.label],
    bad: [section.children[1]!.label],
  });

  recordPractice(kid, [finish(0, 5, 0, 0), ...section.children.map((_set, place) => finish(place, 6 + place, 3, 8))]);
  expect(ask('stageStudyReport', {stage_id})).toMatchObject({grade: 'B+', comment: 'Every set has all its stars.'});
});

test('the result of a chapter test is one report, also when it is sent again', () => {
  const first = {node_id: 1, ps_id: 10, score: 80, stars: 2, question_right: 8, duration: 61.5};
  const better = {...first, score: 100, stars: 3, question_right: 10};
  const sent = [first, first, better, {...first, ps_id: 11}, better, first].map(
    result => (ask('setChapterTestStudyReport', result) as {report_id: number}).report_id,
  );
  expect(sent).toEqual([1, 1, 2, 3, 2, 4]);
  const list = ask('chapterTestStudyReportList', {chapter_ps_id: 10}) as {report_list: {score: number}[]};
  expect(list.report_list.map(({score}) => score)).toEqual([80, 100, 80]);
});
