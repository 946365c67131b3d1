import {GameKey} from '../../src/data/Enumerations';
import type {RequiredPackage} from '../../src/data/types/game';
import {Catalogue} from './Catalogue';
import {element} from './kit/dom';
import {Lesson} from './Lesson';
import {pay} from './payments';
import {Practice} from './practice';
import type {Launch} from './practice/launch';
import {raisePopup} from './popups';
import {type Globals, Run} from './Run';
import {SpaceLesson} from './SpaceLesson';
import {Test} from './Test';
import {TesterBar} from './TesterBar';
import {TestView} from './TestView';

type RunRequest = {gameName: string; requirePackages: RequiredPackage[]};
type Game = {open(packages: RequiredPackage[]): Promise<void>};

/** All others are games of the catalogue. */
const games: Partial<Record<string, new (run: Run) => Game>> = {
  [GameKey.lessonSection]: Lesson,
  [GameKey.problemTest]: Test,
  space_lesson: SpaceLesson,
};

/** Runs one game at a time and outlives the views that show it. */
export class Engine {
  private readonly screen = element('div', 'engine');
  /** The last one shows the screen. */
  private readonly frames: HTMLElement[] = [];
  private globals: Globals = {lang: 'zh-cn', isSound: true};
  private run?: Run;
  private isPaused = false;
  /** Set if the next game is the practice game. */
  private openPractice?: (run: Run) => Game;
  private readonly prepare = (launch: Launch) => {
    this.openPractice = run => new Practice(run, launch);
  };
  private readonly testerBar = new TesterBar({
    finish: star => this.run?.playOut(star),
    addScore: () => this.run?.addScore?.(),
    pay: payment => this.run && pay(this.run, payment),
    raise: popup => this.run && raisePopup(this.run, popup),
  });

  /** By the names that the app calls. */
  private readonly functions = {
    goCocosExercise: this.prepare,
    goCocosChapterTestExercise: this.prepare,
    goCocosChapterReview: this.prepare,
    goCocosLevelEvaluation: this.prepare,
    goCocosTestDrawPage: () => {
      this.openPractice = run => new TestView(run, 'draw');
    },
    goCocosPhoneView: () => {
      this.openPractice = run => new TestView(run, 'phone');
    },
    cocosRunSubGame: (request: RunRequest) => this.begin(request),
    exitGameFromApp: () => {
      const {run} = this;
      this.end();
      // As on a phone, the answer arrives after the app has gone on.
      void Promise.resolve().then(() => run?.exit());
    },
  };

  constructor() {
    Object.assign(this.screen.style, {position: 'relative', width: '100%', height: '100%'});
  }

  call(name: string, json: string) {
    if (!Object.hasOwn(this.functions, name)) throw new Error(`The engine has no function "${name}"`);
    this.functions[name as keyof typeof this.functions](JSON.parse(json));
  }
  answer(id: number, json: string) {
    this.run?.app.answer(id, JSON.parse(json));
  }
  setGlobals(json: string) {
    this.globals = JSON.parse(json);
  }
  /** In points; a negative one fills the view. */
  resize(width: number, height: number) {
    const length = (points: number) => (points < 0 ? '100%' : `${points}px`);
    Object.assign(this.screen.style, {width: length(width), height: length(height)});
  }
  pause() {
    this.isPaused = true;
    this.run?.pause();
  }
  resume() {
    this.isPaused = false;
  }

  /** Returns the function that detaches the view. As on a phone, the game runs on without one. */
  showIn(frame: HTMLElement) {
    this.frames.push(frame);
    frame.append(this.screen);
    return () => {
      this.frames.splice(this.frames.indexOf(frame), 1);
      const last = this.frames.at(-1);
      if (last) last.append(this.screen);
      else this.screen.remove();
    };
  }

  private begin({gameName, requirePackages}: RunRequest) {
    this.end();
    this.screen.replaceChildren();
    const run = new Run(
      this.screen,
      this.globals,
      () => this.isPaused,
      () => this.end(),
    );
    this.run = run;
    this.testerBar.show();
    const {openPractice} = this;
    this.openPractice = undefined;
    this.openGame(gameName, run, openPractice)
      .open(requirePackages)
      .catch(error => run.fail(error));
  }
  private openGame(name: string, run: Run, openPractice = (practice: Run): Game => new Practice(practice)) {
    if (name === GameKey.practice) return openPractice(run);
    const Game = Object.hasOwn(games, name) ? games[name] : undefined;
    return Game ? new Game(run) : new Catalogue(run, name);
  }
  private end() {
    if (!this.run) return;
    // Keeps a copy of the last picture, because the view stays visible until its exit animation ends.
    const picture = element('div', 'last', ...this.screen.cloneNode(true).childNodes);
    picture.ariaHidden = 'true';
    picture.inert = true;
    this.run.end();
    this.run = undefined;
    this.screen.replaceChildren(picture);
    this.testerBar.hide();
  }
}
