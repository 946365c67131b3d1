import Sound from 'react-native-sound';
import {skillOf} from '../../content/questions/makeQuestion';
import type {Play} from '../../content/questions/types';
import {ExitGameType} from '../../src/data/Enumerations';
import type {GameInitParams} from '../../src/data/types/game';
import {device} from '../libraries/device';
import {AppSide} from './AppSide';
import type {Host} from './kit/Host';
import {BrokenPackage} from './packages';
import {play} from './play';
import {Voice} from './Voice';

/** Sent by the app before each run. Its members for other kinds of games are left out here. */
export type Globals = {
  lang: string;
  isSound: boolean;
  /** Of the kid. */
  gradeId?: number;
  /** How long the loading screen shows and reads out its title, in ms. */
  loadAnimationTimeData?: {duration: number; startTime: number};
};

/** Something on the screen. */
type Shown = {end(): void; pause?(): void; playOut?(star: number, right?: number): void};

/** One game, from the app's request to the way out. */
export class Run {
  readonly app = new AppSide();
  readonly language: Host['language'];
  readonly gradeId?: number;
  /** Turns off the sound effects. Sums are still read out. */
  isSilent = false;
  private readonly voice: Voice;
  private isOver = false;
  private shown?: Shown;
  /** For testers: raises the best score, in a game that keeps one. */
  addScore?: () => void;

  constructor(
    private readonly screen: HTMLElement,
    private readonly globals: Globals,
    /** Whether the app has paused the engine, because the child doesn't see the game. */
    private readonly isPaused: () => boolean,
    /** Called when the app has answered the game's exit. */
    private readonly onExit: () => void,
  ) {
    this.language = globals.lang === 'en-us' ? 'en' : 'zh';
    this.gradeId = globals.gradeId;
    this.voice = new Voice(this.language);
  }

  readonly sound = (name: string) => {
    if (!this.globals.isSound || this.isSilent) return;
    const sound = new Sound(`${name}.mp3`, 'bundle-assets://local_assets/sound', error => {
      if (error) device.note(`the game is silent: ${error.message}`);
      else sound.play(() => sound.release());
    });
  };

  /** Resolves when the child has closed the explanation video. After a lock has closed it, the child presses a button. */
  private readonly explain: NonNullable<Host['explain']> = ({id}) => {
    const {code, name} = skillOf(id);
    const params = {video: String(code), id, title: name[this.language]};
    const message = {type: 'NAVIGATE', payload: {name: 'VideoExplain', params}};
    return new Promise(resolve => {
      void this.app.ask('navigate', message, reply => this.isPaused() || resolve(reply));
    });
  };

  /** Leaves room for the phone's status bar. */
  keepClear({global_config}: GameInitParams) {
    this.screen.style.setProperty('--top', `${(global_config?.top_margin ?? 0) * 100}cqh`);
  }
  /** Settles like `work`, but never after the end of the game. */
  whileRunning<Result>(work: Promise<Result>) {
    return new Promise<Result>((resolve, reject) => {
      work.then(
        result => !this.isOver && resolve(result),
        error => !this.isOver && reject(error),
      );
    });
  }
  /** Waits until the loading screen has read out the title of the game. */
  async waitForTitle({duration, startTime} = this.globals.loadAnimationTimeData ?? {duration: 0, startTime: 0}) {
    const left = startTime + duration - Date.now();
    if (left > 0) await this.whileRunning(new Promise(resolve => setTimeout(resolve, left)));
  }
  /** Replaces what is on the screen. */
  show(open: (screen: HTMLElement) => Shown) {
    this.shown?.end();
    this.shown = open(this.screen);
    if (this.isPaused()) this.pause();
  }
  play(wanted: Play, host: Omit<Host, 'language' | 'sound' | 'voice' | 'explain'>) {
    const {language, sound, voice, explain} = this;
    this.show(screen => play(screen, wanted, {language, sound, voice, explain, ...host}));
  }
  pause() {
    this.shown?.pause?.();
  }
  playOut(star: number, right?: number) {
    this.shown?.playOut?.(star, right);
  }

  exit() {
    this.leave('exitGame', {type: ExitGameType.normal});
  }
  /** After a lesson, the app may show the day's badge before it goes back. */
  exitLesson() {
    this.leave('goFinishDailyOrBack', {});
  }
  /** Reports a broken package, so that the app downloads it again next time. */
  fail(error: unknown) {
    const err = String(error);
    if (error instanceof BrokenPackage) this.leave('ZorService.onLoadBundleFail', {bundleName: error.gameKey, err});
    else this.leave('exitGame', {type: ExitGameType.bundle_error, err});
  }
  private leave(operation: string, params: object) {
    void this.app.ask(operation, params).then(this.onExit);
  }
  end() {
    this.isOver = true;
    this.app.forget();
    this.shown?.end();
  }
}
