import type {ByLanguage, Play} from '../../content/questions/types';
import type {GameInitParams, GameRecord} from '../../src/data/types/game';
import type {Host, Prospect, Result} from '../engine/kit/Host';
import {addLevel} from '../engine/levelRecord';
import {type Stage, Levels} from '../engine/Levels';
import {play} from '../engine/play';
import {ask, tell} from './app';

export type Settings = {
  gameKey: string;
  title: ByLanguage;
  /** Colour of the sky. */
  background: string;
  /** What each level plays. */
  levels: Play[];
};
type Shown = {end(): void; pause?(): void};

/** The page lies two folders below the app's assets. */
const SOUNDS = '../../local_assets/sound/';

/**
 * A game with levels on a web page of its own. It uses the engine's runtime, and reaches the app through the web view's
 * channel.
 */
export class LevelGame implements Stage {
  readonly language: Host['language'];
  readonly title: ByLanguage;
  readonly background: string;
  /** Key of the scenery, which is the game's own key. */
  readonly skin: string;
  private readonly chapter: string;
  private records: GameRecord;
  private shown?: Shown;

  constructor(
    private readonly screen: HTMLElement,
    private readonly settings: Settings,
    private readonly start: Partial<GameInitParams>,
  ) {
    const {global_config: config, chapter = '1', user_data = {}} = start;
    this.language = /^en/i.test(config?.language ?? '') ? 'en' : 'zh';
    this.title = settings.title;
    this.background = settings.background;
    this.skin = settings.gameKey;
    this.chapter = chapter;
    this.records = user_data;
    // Leaves room for the phone's status bar.
    screen.style.setProperty('--top', `${(config?.top_margin ?? 0) * 100}vh`);
    document.title = settings.title[this.language];
    document.addEventListener('visibilitychange', this.rest);
  }

  open() {
    new Levels(this, this).open(this.start.level);
  }

  // ───── For the levels ─────

  readonly sound = (name: string) => {
    if (this.start.global_config?.sound_effect === false) return;
    // Before the first touch, a browser refuses to play.
    new Audio(`${SOUNDS}${name}.mp3`).play().catch(() => {});
  };
  show(open: (screen: HTMLElement) => Shown) {
    this.shown?.end();
    this.shown = open(this.screen);
    this.rest();
  }
  /** The page can be hidden before the game has loaded. */
  private readonly rest = () => {
    if (document.hidden) this.shown?.pause?.();
  };
  play(wanted: Play, host: Omit<Host, 'language' | 'sound' | 'explain'>) {
    const {language, sound} = this;
    this.show(screen => play(screen, wanted, {language, sound, ...host}));
  }
  /** The app closes the page. */
  exit() {
    tell('exit');
  }

  // ───── The game ─────

  get stars() {
    const {levels = []} = this.records[this.chapter] ?? {};
    return this.settings.levels.map((_, i) => levels[i]?.star ?? 0);
  }
  playOf = (level: number) => this.settings.levels[level - 1]!;

  finish(level: number, result: Result): Prospect {
    const {star, score, duration, un_answer} = result;
    if (un_answer) return {hasNext: false};

    const stage = {game_stage: level, stars: star, game_duration: duration};
    tell('finishStage', {finish_stage: {...stage, difficulty: this.chapter, grades: score}});
    tell('log', {event: 'finish_stage', params: {...stage, is_success: star > 0}});
    if (!star) return {hasNext: false};

    const before = this.stars[level - 1]!;
    this.records = {...this.records, [this.chapter]: addLevel(this.records[this.chapter], level, result)};
    // The app compares this record with the one before to pay for new stars.
    tell('user_data', {user_data: this.records});
    tell('vibration', {continuous: false});
    return {coins: star > before ? this.earn() : undefined, hasNext: level < this.settings.levels.length};
  }
  private async earn() {
    const {addCoins} = await ask<{addCoins: number}>('getCoins');
    return addCoins;
  }
}
