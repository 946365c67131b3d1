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

/** What the app hands over before each run; further members are for games of other kinds. */
export type Globals = {
  lang: string;
  isSound: boolean;
  /** Of the kid. */
  gradeId?: number;
  /** The loading screen's title is shown and read out for so long, in ms. */
  loadAnimationTimeData?: {duration: number; startTime: number};
};

/** Something on the screen. */
type Shown = {end(): void; pause?(): void; playOut?(star: number, right?: number): void};

/** One game, from the app's request to the way out. */
export class Run {
  readonly app = new AppSide();
  readonly language: Host['language'];
  readonly gradeId?: number;
  /** Without effects. Sums are read out all the same. */
  isSilent = false;
  private readonly voice: Voice;
  private isOver = false;
  private shown?: Shown;
  /** For testers: raises the best score, in a game that keeps one. */
  addScore?: () => void;

  constructor(
    private readonly screen: HTMLElement,
    private readonly globals: Globals,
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

  /** Done when the app has closed the video over the game. */
  private readonly explain: NonNullable<Host['explain']> = ({id}) => {
    const {code, name} = skillOf(id);
    const params = {video: String(code), id, title: name[this.language]};
    const message = {type: 'NAVIGATE', payload: {name: 'VideoExplain', params}};
    return new Promise(resolve => void this.app.ask('navigate', message, resolve));
  };

  /** A game keeps clear of the phone's status bar. */
  keepClear({global_config}: GameInitParams) {
    this.screen.style.setProperty('--top', `${(global_config?.top_margin ?? 0) * 100}cqh`);
  }
  /** Whoever waits for this goes on only while the game runs. */
  whileRunning<Result>(work: Promise<Result>) {
    return new Promise<Result>((resolve, reject) => {
      work.then(
        result => !this.isOver && resolve(result),
        error => !this.isOver && reject(error),
      );
    });
  }
  /** The child hears the title of the game to its end. */
  async waitForTitle({duration, startTime} = this.globals.loadAnimationTimeData ?? {duration: 0, startTime: 0}) {
    const left = startTime + duration - Date.now();
    if (left > 0) await this.whileRunning(new Promise(resolve => setTimeout(resolve, left)));
  }
  /** In place of what was there. */
  show(open: (screen: HTMLElement) => Shown) {
    this.shown?.end();
    this.shown = open(this.screen);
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
  /** From the end of a lesson the app may lead on to what the day has brought. */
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
