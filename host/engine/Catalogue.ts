import type {Play} from '../../content/questions/types';
import {RewardActionType} from '../../src/data/DataType';
import type {ChapterRecord, GameRecord, LevelRecord, RequiredPackage} from '../../src/data/types/game';
import type {Prospect, Result} from './kit/Host';
import {Levels} from './Levels';
import {readSettings} from './packages';
import type {Run} from './Run';

const LEVELS = 12;

/** With the level's best result; a level that was skipped has an empty one. */
export function addLevel(record: ChapterRecord = {}, level: number, {star, score}: Result): ChapterRecord {
  const {levels: known = [], max_score = 0} = record;
  const levels = Array.from({length: Math.max(known.length, level)}, (_, i): LevelRecord => {
    const before = known[i] ?? {star: 0, score: 0};
    if (i !== level - 1) return before;
    return {...before, star: Math.max(star, before.star ?? 0), score: Math.max(score, before.score ?? 0)};
  });
  return {...record, levels, max_score: Math.max(score, max_score)};
}

/** Plays a game of the catalogue, level by level. */
export class Catalogue {
  private chapter = '';
  private wanted: Play = {};
  background?: string;
  private records: GameRecord = {};

  constructor(
    private readonly run: Run,
    private readonly gameKey: string,
  ) {}

  async open(packages: RequiredPackage[]) {
    const {run} = this;
    const start = await run.app.readStart();
    const {chapters = {}, background} = await run.whileRunning(readSettings(packages));
    this.chapter = start.chapter ?? Object.keys(chapters)[0] ?? '';
    const wanted = chapters[this.chapter];
    if (!wanted) throw new Error(`${this.gameKey} has no chapter ${this.chapter} to play`);
    this.wanted = wanted;
    this.background = background;
    this.records = start.user_data;

    await run.waitForTitle();
    run.keepClear(start);
    new Levels(run, this).open(start.level);
    run.app.report({kind: 'loaded'});
  }

  get title() {
    return this.wanted.title;
  }
  get stars() {
    const {levels = []} = this.records[this.chapter] ?? {};
    return Array.from({length: this.wanted.levels ?? LEVELS}, (_, i) => levels[i]?.star ?? 0);
  }
  playOf() {
    return this.wanted;
  }

  finish(level: number, result: Result): Prospect {
    const {chapter, gameKey, stars} = this;
    const {app} = this.run;
    const {star, score, duration, un_answer} = result;
    if (un_answer) return {hasNext: false};

    app.tell('finishStage', {
      module_name: gameKey,
      game_stage: level,
      difficulty: chapter,
      grades: score,
      game_duration: duration,
      stars: star,
    });
    app.track('finish_stage', {game_stage: level, is_success: star > 0, stars: star, game_duration: duration});
    if (!star) return {hasNext: false};

    this.records = {...this.records, [chapter]: addLevel(this.records[chapter], level, result)};
    app.report({kind: 'userData', data: this.records});
    return {coins: star > stars[level - 1]! ? this.earn(level) : undefined, hasNext: level < stars.length};
  }

  /** The app pays by its first rule for stars, whatever their number; `grades` names that rule to the server. */
  private async earn(level: number) {
    const {addCoins} = await this.run.app.ask<{addCoins: number}>('ZorService.getAppReward', {
      module_name: this.gameKey,
      action_type: RewardActionType.Achievement,
      reward_item: {game_stage: level, chapter: this.chapter, grades: 1},
    });
    return addCoins;
  }
}
