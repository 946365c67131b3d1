import type {ByLanguage, GameSettings, Play} from '../../content/questions/types';
import {RewardActionType} from '../../src/data/DataType';
import {ShareConfigKey} from '../../src/data/Enumerations';
import type {ChapterRecord, GameRecord, RequiredPackage} from '../../src/data/types/game';
import type {Answer, Host, Prospect, Result} from './kit/Host';
import type {Payout} from './AppSide';
import {picnicVerdict, texts} from './kit/texts';
import {invitation} from './invitation';
import {addLevel} from './levelRecord';
import {Levels} from './Levels';
import {playOfLevel} from './levelPlay';
import {readSettings} from './packages';
import {trackEnd} from './records';
import type {Run} from './Run';
import {Tournament} from './Tournament';

const LEVELS = 12;
/** Used if the app names no grade, or an unknown one. */
const FIRST_GRADE = 21;
/** Per cent for each right answer. */
const STEP = 2;

/** Plays a game of the catalogue: level by level, or again and again for a better score. */
export class Catalogue {
  private chapter = '';
  private wanted: Play = {};
  /** Of the whole game; `title` is that of the mode. */
  private gameTitle?: ByLanguage;
  private type: GameSettings['type'];
  readonly skin: string;
  isStarless?: boolean;
  private records: GameRecord = {};
  private tournament?: Tournament;
  /** Right answers in the run that a tester has ended last. */
  private testScore = 0;

  constructor(
    private readonly run: Run,
    private readonly gameKey: string,
  ) {
    this.skin = gameKey;
  }

  async open(packages: RequiredPackage[]) {
    const {run} = this;
    const start = await run.app.readStart();
    const {title, chapters = {}, type, isStarless} = await run.whileRunning(readSettings(packages));
    this.chapter = start.chapter ?? Object.keys(chapters)[0] ?? '';
    const wanted = chapters[this.chapter];
    if (!wanted) throw new Error(`${this.gameKey} has no chapter ${this.chapter} to play`);
    this.gameTitle = title;
    this.type = type;
    this.isStarless = isStarless;
    const {skillsOfGrade} = wanted;
    this.wanted = skillsOfGrade
      ? {...wanted, skills: skillsOfGrade[run.gradeId ?? FIRST_GRADE] ?? skillsOfGrade[FIRST_GRADE]}
      : wanted;
    this.records = start.user_data ?? {};
    if (start.challengeId) this.enter(new Tournament(run.app, start.challengeId), start.level);

    await run.waitForTitle();
    run.keepClear(start);
    if (this.hasLevels) new Levels(run, this).open(start.level);
    else this.playOn();
    run.addScore = this.tournament ? this.playBetter : () => this.addScore();
    run.app.report({kind: 'loaded'});
  }

  private get hasLevels() {
    return this.isOfLevels && !this.tournament;
  }
  private get isOfLevels() {
    return (this.type ?? 'levels') === 'levels' && !this.wanted.rival;
  }
  get title() {
    return this.wanted.title;
  }
  get stars() {
    const {levels = []} = this.record;
    return Array.from({length: this.wanted.levels ?? LEVELS}, (_, i) => levels[i]?.star ?? 0);
  }
  playOf(level: number) {
    return playOfLevel(this.wanted, level);
  }

  finish(level: number, result: Result, answers: Answer[]): Prospect {
    const before = this.stars[level - 1]!;
    if (!this.log(level, result, answers) || !result.star) return {hasNext: false};
    this.keep(addLevel(this.record, level, result));
    return {
      coins: result.star > before ? this.earn(level, result.star) : undefined,
      hasNext: level < this.stars.length,
    };
  }

  /** What the result card offers to share. */
  get sharing(): Pick<Host, 'share' | 'invite'> {
    const {app, language} = this.run;
    if (this.tournament) {
      return {share: () => app.tell('shareGame', {shareConfigKey: ShareConfigKey.CHALLENGE_ACHIEVEMENT})};
    }
    const friends = invitation(this.gameKey, this.gameTitle, language);
    // The English build has no chat apps, so it has no picture of a duel either.
    const isDuel = Boolean(this.wanted.rival) && language === 'zh';
    const shareConfigKey = isDuel ? ShareConfigKey.PK_ACHIEVEMENT : ShareConfigKey.GAME;
    return {
      share: () => app.tell('shareGame', {shareConfigKey}),
      ...(language === 'zh' && {invite: () => app.tell('inviteWechatFriends', friends)}),
    };
  }

  // ───── Without levels ─────

  private playOn() {
    const {run, skin, sharing, tournament} = this;
    run.play(this.wanted, {
      level: 1,
      skin,
      ...sharing,
      leavesForAgain: Boolean(tournament),
      finished: (result, answers) => this.finishRound(result, answers),
      leave: to => {
        if (to === 'again') void this.repeat();
        else run.exit();
      },
    });
  }

  private finishRound(result: Result, answers: Answer[]): Prospect {
    if (!this.log(1, result, answers)) return {hasNext: false};
    if (result.rank) return this.finishDuel(result, result.rank);
    const standing = this.tournament?.post(result.score);
    // The record of a game of levels is made of its levels.
    return this.isOfLevels ? {standing, hasNext: false} : {...this.keepBest(result), standing};
  }

  private keepBest(result: Result): Prospect {
    const {max_score: before = 0} = this.record;
    const isInPerCent = this.type === 'progress';
    const score = isInPerCent ? Math.min(100, before + STEP * result.right) : Math.max(before, result.score);
    if (score <= before) return {hasNext: false};
    this.keep({...this.record, max_score: score});
    return {
      verdict: isInPerCent ? picnicVerdict(score) : texts.newRecord,
      coins: result.star ? this.earn(1, score) : undefined,
      hasNext: false,
    };
  }

  private finishDuel({score}: Result, rank: number): Prospect {
    this.keep({...this.record, max_score: Math.max(score, this.record.max_score ?? 0)});
    const {app} = this.run;
    const coins = app.askForReply<Payout>('getPKCoins', {rank}).then(paid => paid?.addCoins ?? 0);
    return {coins, hasNext: false};
  }

  /** For testers: a better record, without a game. */
  private addScore() {
    const {max_score = 0} = this.record;
    const best = max_score + (this.type === 'progress' ? 25 : 100);
    this.keep({...this.record, max_score: this.type === 'progress' ? Math.min(best, 100) : best});
  }

  // ───── In a tournament ─────

  private enter(tournament: Tournament, level: number) {
    this.tournament = tournament;
    this.wanted = tournament.playOf(this.isOfLevels ? this.playOf(level || 1) : this.wanted);
  }

  private async repeat() {
    if (await this.tournament?.mayRepeat()) this.playOn();
    else this.run.exit();
  }

  /** For testers: ends the run with more right answers each time. */
  private readonly playBetter = () => {
    this.testScore += 5;
    this.run.playOut(3, this.testScore);
  };

  // ───── Reports to the app ─────

  private get record(): ChapterRecord {
    return this.records[this.chapter] ?? {};
  }
  private keep(record: ChapterRecord) {
    this.records = {...this.records, [this.chapter]: record};
    this.run.app.report({kind: 'userData', data: this.records});
  }

  /** Returns false for a game that was left early, which does not count. */
  private log(level: number, result: Result, answers: Answer[]) {
    const {star, score, duration, un_answer} = result;
    const {app} = this.run;
    // A game without questions has no answers for the server.
    if (answers.length) trackEnd(app, {topic: this.gameKey, level_id: level}, result, answers);
    if (un_answer) return false;
    app.tell('finishStage', {
      module_name: this.gameKey,
      game_stage: level,
      difficulty: this.chapter,
      grades: score,
      game_duration: duration,
      stars: star,
    });
    app.track('finish_stage', {game_stage: level, is_success: star > 0, stars: star, game_duration: duration});
    return true;
  }

  /**
   * The app pays by its first rule for any number of stars; `grades` names that rule to the server, which pays once for
   * each `best` result.
   */
  private async earn(level: number, best: number) {
    const paid = await this.run.app.ask<Payout>('ZorService.getAppReward', {
      module_name: this.gameKey,
      action_type: RewardActionType.Achievement,
      reward_item: {game_stage: level, chapter: this.chapter, grades: 1, best},
    });
    return paid?.addCoins ?? 0;
  }
}
