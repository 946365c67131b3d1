/*
 * Loads a lesson's stages and the child's saved record, opens the list of stages, and books the
 * result of each finished one. `open` has to come first, because it fills the ids, plays and
 * record that the other methods read. `finish` then replaces the record with an updated one and
 * hands it to the app to store.
 */
import type {ByLanguage, CoursePlays, Play} from '../../content/questions/types';
import {extendCourseGameKey} from '../../src/data/Enumerations';
import type {LessonGameData, RequiredPackage} from '../../src/data/types/game';
import type {Answer, Prospect, Result} from './kit/Host';
import {Levels} from './Levels';
import {readSettings} from './packages';
import {payStars, sendStudyReport, trackEnd} from './records';
import type {Run} from './Run';

/** The app counts the stars of these stages only. Stages of the other type belong to a mascot. */
const ORDINARY = 1;

/** Plays a lesson of a course beside the units: a few stages, chosen from their list. */
export class SpaceLesson {
  title?: ByLanguage;
  background?: string;
  private courseId = 0;
  private lessonId = 0;
  private gameKey = '';
  /** By the stages' ids, from 1 on. */
  private plays: Record<string, Play> = {};
  private record: LessonGameData = {};

  constructor(private readonly run: Run) {}

  async open(packages: RequiredPackage[]) {
    const {run} = this;
    const {app} = run;
    const start = await app.readStart();
    const {lesson_id = 0, old_course_id = 0} = start;
    const {title, levels = {}} = (start.lesson_config ?? {}) as Partial<CoursePlays>;
    this.courseId = old_course_id;
    this.lessonId = lesson_id;
    this.gameKey = extendCourseGameKey(old_course_id, lesson_id);
    this.title = title;
    this.plays = levels;
    if (!this.plays[1]) throw new Error(`Lesson ${lesson_id} has no stage to play`);
    this.background = (await run.whileRunning(readSettings(packages))).background;
    this.record = ((await app.readPrivateData(this.gameKey, 'game')) ?? {}) as LessonGameData;

    await run.waitForTitle();
    run.keepClear(start);
    new Levels(run, this).open();
    app.report({kind: 'loaded'});
  }

  get stars() {
    // Number-like keys come in ascending order, so the stars are sorted by stage id.
    return Object.keys(this.plays).map(id => this.starOf(Number(id)));
  }
  playOf(level: number) {
    return this.plays[level]!;
  }
  private starOf(level: number) {
    return this.record.levels?.find(({id}) => id === level)?.star ?? 0;
  }

  finish(level: number, result: Result, answers: Answer[]): Prospect {
    const {courseId, lessonId, gameKey, record} = this;
    const {app} = this.run;
    trackEnd(app, {topic: 'space_lesson', lesson_id: lessonId, level_id: level}, result, answers);
    const {star} = result;
    // A run without stars is tracked, but it changes no record and pays nothing.
    if (!star) return {hasNext: false};

    // Read before the record is replaced, since the payment needs both the old and the new stars.
    const before = this.starOf(level);
    // The best result stays: 2 stars after an earlier 3 are saved as 3.
    const played = {id: level, star: Math.max(star, before), levelType: ORDINARY, isTobuLevel: false};
    // Taking out the old entry first keeps one entry per stage. With 1 and 3 saved, finishing 2
    // gives 1, 3, 2, which is then sorted to 1, 2, 3.
    const levels = [...(record.levels ?? []).filter(({id}) => id !== level), played].toSorted((a, b) => a.id - b.id);
    this.record = {...record, levels};
    // `stars` reads `this.record`, so this has to follow the assignment above. The lesson is
    // complete once each stage has at least one star.
    this.record.complete_lesson = this.stars.every(Boolean);
    app.report({kind: 'privateData', data: {gameKey, name: 'game', value: this.record}});
    void sendStudyReport(app, {course_id: courseId, lesson_id: lessonId}, result);
    const coins = payStars(app, 'stage', {lessonId, level, star, before});
    return {coins: Promise.resolve(coins), hasNext: level < this.stars.length};
  }
}
