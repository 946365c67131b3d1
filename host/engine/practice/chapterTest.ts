import type {ByLanguage, Play} from '../../../content/questions/types';
import {LearningType} from '../../../src/data/DataType';
import type {ChapterTestInfo} from '../../../src/data/types/practice';
import type {AppSide} from '../AppSide';
import type {Answer, Host, Result} from '../kit/Host';
import {readProblemSet} from '../packages';
import {type Exercise, problemsOf} from './Exercise';

export type ChapterTestLevel = Pick<ChapterTestInfo, 'node_id' | 'ps_id' | 'chapter_test_time'>;

/** By stars. */
const comments: ByLanguage[] = [
  {zh: '别着急，再练一练，下次一定能通过！', en: 'No hurry. Practise a little more and you will pass!'},
  {zh: '通过啦！错的题再看一看，会更好！', en: 'You passed! Look at the tricky ones once more.'},
  {zh: '真不错！离满分只差一点点！', en: 'Well done! Only a step away from full marks.'},
  {zh: '全都答对了，太了不起啦！', en: 'All of them right. That is wonderful!'},
];

function countAnswers(answers: Answer[]) {
  const right = answers.filter(answer => answer.right).length;
  const skipped = answers.filter(answer => answer.skipped).length;
  return {right, skipped, wrong: answers.length - right - skipped};
}

function reportOf({score, star, combo, duration}: Result, answers: Answer[], language: Host['language']) {
  const {right, wrong, skipped} = countAnswers(answers);
  return {
    score,
    stars: star,
    question_right: right,
    question_wrong: wrong,
    question_skip: skipped,
    combo,
    comment: comments[star]![language],
    duration,
  };
}

/** Against the clock, and with a report of its own. */
export async function openChapterTest(
  app: AppSide,
  level: ChapterTestLevel,
  language: Host['language'],
): Promise<Exercise> {
  const {node_id, ps_id, chapter_test_time: sec} = level;
  const play = await readProblemSet<Play>(app, ps_id);
  return {
    about: {learning_type: LearningType.ChapterTestNew, node_id, ps_id},
    play: {...play, sec},
    describe({score, star}, answers) {
      const {right, wrong} = countAnswers(answers);
      return {score, is_win: star > 0, play_count: right + wrong, problem_json: problemsOf(answers)};
    },
    report: (result, answers) =>
      app.tell('jump2ChapterTestReport', {node_id, ps_id, reportData: reportOf(result, answers, language)}),
    again: () => openChapterTest(app, level, language),
  };
}
