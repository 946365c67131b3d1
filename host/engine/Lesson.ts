/*
 * Leads through the stages of a section and on into the next one. `enter` loads the section that
 * the app names and starts a stage. When the stage ends, `finish` saves, logs and pays, and its
 * answer tells the result card whether more follows. Leaving the card then plays on, enters the
 * next section or exits. `enter` sets the lesson, section and record that the other methods share,
 * so it has to come first.
 */
import {sumBy} from 'es-toolkit';
import type {Play} from '../../content/questions/types';
import {SectionId, sectionGameKey} from '../../src/data/Enumerations';
import type {SectionRecord} from '../../src/data/types/course';
import type {GamePackageInfo} from '../../src/data/types/game';
import * as files from '../libraries/files';
import {reach} from '../network';
import type {Answer, Prospect, Result} from './kit/Host';
import {readSettings} from './packages';
import {gradedAnswers, payStars, sendSectionLog, trackEnd} from './records';
import type {Run} from './Run';
import {addStage, findStage, retake} from './sectionRecord';

/** By the stages' ids, in the order in which they are played. */
type Section = {id: number; levels: Record<string, Play>};

/** The app's operation that opens the report of a lesson which ends with this section. */
function reportOf(lessonId: number, lastSection: number) {
  // The range comes first and excludes both ends: lesson 10,021 gets this report whatever its last
  // section is.
  if (lessonId > 10_000 && lessonId < 20_000) return 'jump2SectionReport';
  if (lastSection === SectionId.unitTest) return 'jump2UnitTestReport';
  return lastSection === SectionId.sprint ? 'showComputingTopicsReport' : 'jump2CourseProgress';
}

/** Plays one stage of a lesson's section after the other, and then the next section. */
export class Lesson {
  private lessonId = 0;
  private sections: Section[] = [];
  private section: Section = {id: 0, levels: {}};
  /**
   * Replaced after each stage that won a star, so the next one is compared with the latest state.
   */
  private record: SectionRecord = {};
  private background?: string;

  constructor(private readonly run: Run) {}

  private get key() {
    // Depends on both the lesson and the section, so it changes when the next section is entered.
    // Lesson 1283 with section 1 gives `section_1283_1`.
    return sectionGameKey(this.lessonId, this.section.id);
  }
  private get stages() {
    // JavaScript lists whole-number keys in ascending order, however they were written. Ids must
    // therefore rise in the order of play.
    return Object.keys(this.section.levels).map(Number);
  }

  open() {
    return this.enter();
  }

  /** The section that the app has chosen, from its packages to its first question. */
  private async enter(title?: {duration: number; startTime: number}) {
    const {run} = this;
    const {app} = run;
    const start = await app.readStart();
    // If the app sends no lesson id, the lesson's pack contains it.
    this.lessonId = start.lesson_id ?? Number(start.lesson_config?.lesson_id ?? 0);
    // Missing sections become an empty list, which ends in the error below.
    this.sections = (start.lesson_config?.sections ?? []) as Section[];
    const section = this.sections.find(({id}) => id === start.id);
    if (!section) throw new Error(`Lesson ${start.lesson_id} has no section ${start.id} to play`);
    this.section = section;

    // An empty answer leaves `info` undefined, and the settings are then read from no packages.
    const [info] = await app.ask<GamePackageInfo[]>('ZorService.getGameInfos', {gameKeyArr: [this.key]});
    await app.unpackSection(this.key);
    const settings = await run.whileRunning(readSettings(info?.requirePackages ?? []));
    this.background = settings.background;
    const data = (await app.readPrivateData(this.key, 'user_data')) as Record<string, SectionRecord> | null;
    // The stored data is keyed by section id. With nothing stored for this one, it starts with an
    // empty record.
    this.record = data?.[section.id] ?? {};

    await run.waitForTitle(title);
    run.keepClear(start);
    // If the app names no stage, the section starts with its first.
    this.play(start.level_id ?? this.stages[0]!);
    app.report({kind: 'loaded'});
  }

  private play(stage: number) {
    const {run, section, background} = this;
    const wanted = section.levels[stage];
    if (!wanted) throw new Error(`Section ${section.id} has no stage ${stage}`);
    run.app.track('enter_level', this.about(stage));
    let isLessonDone = false;
    run.play(wanted, {
      level: stage,
      background,
      forPoints: section.id === SectionId.train,
      // Runs before `leave`, which relies on `isLessonDone`. The flag stays false without a star
      // or with more to play, and leaving is then a plain exit.
      finished: (result, answers) => {
        const prospect = this.finish(stage, result, answers);
        isLessonDone = result.star > 0 && !prospect.hasNext;
        return prospect;
      },
      leave: to => {
        // Nobody waits for this promise, so an error on the way to the next stage has to be passed
        // to the run here.
        if (to === 'next') this.goOn(stage).catch(error => run.fail(error));
        else if (isLessonDone) run.exitLesson();
        else run.exit();
      },
    });
  }

  private about(stage: number) {
    return {topic: 'mini_course', lesson_id: this.lessonId, section_id: this.section.id, level_id: stage};
  }

  private finish(stage: number, result: Result, answers: Answer[]): Prospect {
    const {section, record: before} = this;
    const {app} = this.run;
    // Tracked before the check for stars, so that lost and abandoned plays are reported too.
    trackEnd(app, this.about(stage), result, answers);
    // The game was left early, or no star was won.
    if (!result.star) return {hasNext: false};

    const isTest = section.id === SectionId.unitTest;
    const {star, right, wrong, duration} = result;
    const played = {id: stage, star, right, wrong, duration, ...(isTest && {detail: gradedAnswers(answers)})};
    // A unit test replaces its record by way of `retake` and keeps the graded answers. In other
    // sections the stage joins the earlier ones, measured against the full list of stages.
    const after = isTest ? retake(before, played) : addStage(before, this.stages, played);
    this.record = after;
    app.report({
      kind: 'privateData',
      data: {gameKey: this.key, name: 'user_data', value: {[section.id]: after}},
    });
    // Not awaited, so the result card needn't wait for the log. A section without stars of its own
    // isn't logged yet.
    const logged = after.star ? this.logSection(after.star, after) : undefined;
    const coins = Promise.resolve(this.pay(before, after, played));
    // A following stage comes before a following section. The report and the badge are offered
    // only when there is neither.
    if (this.following(stage) ?? this.nextSection()) return {coins, hasNext: true};
    const {lessonId} = this;
    return {
      coins,
      hasNext: false,
      report: () => app.tell(reportOf(lessonId, section.id), {lesson_id: lessonId}),
      surprise: this.readSurprise(logged),
    };
  }

  /** The day's badge, when this lesson has earned it. */
  private async readSurprise(logged?: Promise<void>) {
    // The log and its event have to be through before the app is asked for the badge. If no
    // section was logged, there is nothing to wait for.
    await logged;
    const picture = await this.run.app.ask<unknown>('getFinishDailyEntryIcon');
    return typeof picture === 'string' && picture ? reach(files.address(picture)) : undefined;
  }

  /** Pays for new stars of the whole section, or else for those of the stage. */
  private pay(before: SectionRecord, {star: all}: {star: number}, {id, star}: {id: number; star: number}) {
    const {app} = this.run;
    const {lessonId, section} = this;
    // With a best of 2, a section that now has 3 stars is paid as a section from 2 to 3. If the
    // best was already 3, the stage is paid instead, measured against that best, or against the
    // stage's own earlier stars if the record has no `best`.
    const best = before.best ?? before.star ?? 0;
    if (all > best) return payStars(app, 'section', {lessonId, level: section.id, star: all, before: best});
    return payStars(app, 'stage', {lessonId, level: id, star, before: before.best ?? findStage(before, id)?.star});
  }

  /** The event comes last: the app then asks the server for the lesson's grade. */
  private async logSection(stars: number, {levels = []}: SectionRecord) {
    const {app} = this.run;
    const {lessonId, section} = this;
    // A stage without the value counts as 0.
    const sum = (member: 'right' | 'wrong' | 'duration') => sumBy(levels, level => level[member] ?? 0);
    const log = {
      section_id: section.id,
      stars,
      levels: levels.map(({id = 0, star = 0}) => ({id, star})),
      right: sum('right'),
      wrong: sum('wrong'),
      duration: sum('duration'),
      detail: levels[0]?.detail,
    };
    await sendSectionLog(app, log, lessonId);
    app.track('finish_section', {section_id: section.id, lesson_id: lessonId, stars});
  }

  private following(stage: number) {
    // Undefined after the last stage. The stage must belong to the section: an unknown id has the
    // index -1 and would lead to the first stage.
    return this.stages[this.stages.indexOf(stage) + 1];
  }
  private nextSection() {
    // Finds the section by identity, so `section` must be the very object from `sections`, as
    // `enter` sets it.
    return this.sections[this.sections.indexOf(this.section) + 1];
  }
  /**
   * After stage 1001 comes 1002. After 1002, the last one, the next section is entered, and
   * `enter` takes it from the start data that the app gives by then.
   */
  private async goOn(stage: number) {
    const following = this.following(stage);
    const section = this.nextSection();
    if (following) return this.play(following);
    if (!section) return this.run.exit();
    const level_id = Number(Object.keys(section.levels)[0]);
    // Built by hand, because `key` still belongs to the section just finished.
    const game_key = sectionGameKey(this.lessonId, section.id);
    // The app's loading screen covers the game until the section is ready.
    await this.enter(await this.run.app.ask('showLoading', {game_key, level_id}));
  }
}
