/*
 * Plays one test taken from the start data and keeps its best result with the app. `open` reads
 * the settings and the stored record before the first question, and `finish` compares the new
 * stars with that record, saves it and pays.
 */
import type {ExamPlay} from '../../content/questions/types';
import type {GameInitParams, RequiredPackage} from '../../src/data/types/game';
import type {Answer, Prospect, Result} from './kit/Host';
import {readSettings} from './packages';
import {payStars, sendStudyReport, trackEnd} from './records';
import type {Run} from './Run';

type ExamRecord = {is_finished?: boolean; star?: number};

/** Plays the test at the end of a course beside the units. */
export class Exam {
  private record: ExamRecord = {};

  constructor(private readonly run: Run) {}

  async open(start: GameInitParams, packages: RequiredPackage[]) {
    const {run} = this;
    const {app} = run;
    // The play must name its record, because that says where the result is read and saved.
    const wanted = start.lesson_config as ExamPlay | undefined;
    if (!wanted?.record) throw new Error('There is no exam to play');
    const {background} = await run.whileRunning(readSettings(packages));
    const {gameKey, name} = wanted.record;
    this.record = ((await app.readPrivateData(gameKey, name)) ?? {}) as ExamRecord;

    await run.waitForTitle();
    run.keepClear(start);
    run.play(wanted, {
      level: 1,
      background,
      finished: (result, answers) => this.finish(wanted, start.lesson_id ?? 0, result, answers),
      leave: () => run.exit(),
    });
    app.report({kind: 'loaded'});
  }

  private finish({record, course_id}: ExamPlay, lessonId: number, result: Result, answers: Answer[]): Prospect {
    const {app} = this.run;
    const {star, id: level} = result;
    trackEnd(app, {topic: 'course_test', lesson_id: lessonId, level_id: level}, result, answers);
    // A play without stars is tracked but neither saved nor paid.
    if (!star) return {hasNext: false};

    // Has to be read before the record is replaced. After 3 stars, a play with 2 keeps 3 in the
    // record, and the payment gets `star` 2 and `before` 3.
    const before = this.record.star ?? 0;
    this.record = {is_finished: true, star: Math.max(star, before)};
    app.report({kind: 'privateData', data: {...record, value: this.record}});
    void sendStudyReport(app, {course_id, lesson_id: lessonId}, result);
    return {coins: Promise.resolve(payStars(app, 'stage', {lessonId, level, star, before})), hasNext: false};
  }
}
