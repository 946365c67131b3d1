import type {Play} from '../../content/questions/types';
import {SectionId, sectionGameKey} from '../../src/data/Enumerations';
import type {SectionRecord} from '../../src/data/types/course';
import type {GamePackageInfo, RewardRequest} from '../../src/data/types/game';
import {coinsFor} from './coins';
import type {Answer, Prospect, Result} from './kit/Host';
import {readSettings} from './packages';
import {play} from './play';
import type {Run} from './Run';
import {addStage, findStage} from './sectionRecord';

/** By the stages' ids, in the order in which they are played. */
type Section = {id: number; levels: Record<string, Play>};

const addSectionLog = `mutation addCourseLessonSectionLog($lesson_id: Int, $section_logs: [GenericScalar]!) {
  addCourseLessonSectionLog(lesson_id: $lesson_id, section_logs: $section_logs) {status}
}`;

const problemRecord = ({question, given, right, seconds}: Answer) => ({
  problem_id: question.id,
  text: question.text,
  answer: given,
  is_success: right,
  duration: Math.round(seconds * 10) / 10,
});

/** Plays one stage of a lesson's section after the other, and then the next section. */
export class Lesson {
  private lessonId = 0;
  private sections: Section[] = [];
  private section: Section = {id: 0, levels: {}};
  private record: SectionRecord = {};
  private background?: string;

  constructor(private readonly run: Run) {}

  private get key() {
    return sectionGameKey(this.lessonId, this.section.id);
  }
  private get stages() {
    return Object.keys(this.section.levels).map(Number);
  }

  /** The section that the app has chosen, from its packages to its first question. */
  async open(title?: {duration: number; startTime: number}) {
    const {run} = this;
    const {app} = run;
    const start = await app.readStart();
    this.lessonId = start.lesson_id ?? 0;
    this.sections = (start.lesson_config?.sections ?? []) as Section[];
    const section = this.sections.find(({id}) => id === start.id);
    if (!section) throw new Error(`Lesson ${start.lesson_id} has no section ${start.id} to play`);
    this.section = section;

    const [info] = await app.ask<GamePackageInfo[]>('ZorService.getGameInfos', {gameKeyArr: [this.key]});
    await app.unpackSection(this.key);
    const settings = await run.whileRunning(readSettings(info?.requirePackages ?? []));
    this.background = settings.background;
    const data = (await app.readPrivateData(this.key, 'user_data')) as Record<string, SectionRecord> | null;
    this.record = data?.[section.id] ?? {};

    await run.waitForTitle(title);
    run.keepClear(start);
    this.play(start.level_id ?? this.stages[0]!);
    app.report({kind: 'loaded'});
  }

  private play(stage: number) {
    const {run, section, background} = this;
    const wanted = section.levels[stage];
    if (!wanted) throw new Error(`Section ${section.id} has no stage ${stage}`);
    run.app.track('enter_level', this.about(stage));
    run.show(screen =>
      play(screen, wanted, {
        language: run.language,
        sound: run.sound,
        level: stage,
        background,
        forPoints: section.id === SectionId.train,
        finished: (result, answers) => this.finish(stage, result, answers),
        leave: to => {
          if (to === 'next') this.goOn(stage).catch(error => run.fail(error));
          else run.exit();
        },
      }),
    );
  }

  private about(stage: number) {
    return {topic: 'mini_course', lesson_id: this.lessonId, section_id: this.section.id, level_id: stage};
  }

  private finish(stage: number, result: Result, answers: Answer[]): Prospect {
    const {run, section, record: before} = this;
    const records = answers.map(problemRecord);
    run.app.track(result.un_answer ? 'quit_level' : 'finish_level', {
      ...this.about(stage),
      ...result,
      detail: JSON.stringify(records),
    });
    // Left, or nothing won.
    if (!result.star) return {coins: Promise.resolve(0), hasNext: false};

    // The grade of a unit's test comes from its answers.
    const detail =
      section.id === SectionId.unitTest
        ? JSON.stringify(records.map(({is_success, duration}) => ({is_success, duration})))
        : undefined;
    const after = addStage(before, this.stages, {id: stage, star: result.star, ...(detail && {detail})});
    this.record = after;
    run.app.report({
      kind: 'privateData',
      data: {gameKey: this.key, name: 'user_data', value: {[section.id]: after}},
    });
    if (after.star) void this.logSection(after.star, detail);
    const isRaised = after.star > (before.star ?? 0);
    const coins = isRaised
      ? this.pay('section', section.id, after.star, before.star)
      : this.pay('stage', stage, result.star, findStage(before, stage)?.star);
    return {coins: Promise.resolve(coins), hasNext: Boolean(this.following(stage) ?? this.nextSection())};
  }

  /** The event comes last: the app then asks the server for the lesson's grade. */
  private async logSection(stars: number, detail?: string) {
    const {app} = this.run;
    const {lessonId, section} = this;
    const time = await app.ask<number>('ZorService.getAppTime');
    const log = {section_id: section.id, stars, client_timestamp: Math.floor(time / 1000), ...(detail && {detail})};
    app.tell('ZorService.mutateGraphQL', {
      mutation: addSectionLog,
      variables: {lesson_id: lessonId, section_logs: [log]},
    });
    app.track('finish_section', {section_id: section.id, lesson_id: lessonId, stars});
  }

  private pay(what: 'section' | 'stage', level: number, star: number, before?: number) {
    const {strategies_id, count} = coinsFor(what, star, before);
    const request: RewardRequest = {
      rewards: [{id: 1, count}],
      is_show: false,
      data: {topic: 'mini_course', chapter: String(this.lessonId), level, strategies_id, star},
    };
    this.run.app.tell('getReward', request);
    return count;
  }

  private following(stage: number) {
    return this.stages[this.stages.indexOf(stage) + 1];
  }
  private nextSection() {
    return this.sections[this.sections.indexOf(this.section) + 1];
  }
  private async goOn(stage: number) {
    const following = this.following(stage);
    const section = this.nextSection();
    if (following) return this.play(following);
    if (!section) return this.run.exit();
    const level_id = Number(Object.keys(section.levels)[0]);
    const game_key = sectionGameKey(this.lessonId, section.id);
    // The app covers the game meanwhile.
    await this.open(await this.run.app.ask('showLoading', {game_key, level_id}));
  }
}
