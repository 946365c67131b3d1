import type {ByLanguage} from '../../../content/questions/types';
import {Clock} from './Clock';
import {button, drawing, element} from './dom';
import {explainGlyph, leaveGlyph, pauseGlyph, skipGlyph} from './glyphs';
import type {Answer, Host, Result, Way} from './Host';
import {type Break, breakSheet, resultSheet} from './sheets';
import {texts} from './texts';

type Game = {
  /** Leaving would lose progress. */
  isUnderWay(): boolean;
  /** The result of what has been played so far. */
  result(): Result;
  readonly answers: Answer[];
  summary(result: Result): ByLanguage;
  /** Games without questions have nothing to explain. */
  explain?(): Promise<unknown>;
  /** Tests have this in place of `explain`. */
  skip?(): void;
  /** Called when the game pauses or ends. */
  rest?(): void;
  goOn?(): void;
};

/** Common frame of all games: the buttons at the top, and the cards over the game. */
export class Frame {
  /** Stops while the game is paused. */
  readonly clock = new Clock();
  private readonly stage: HTMLElement;
  private readonly view: HTMLElement;
  private readonly listen: (event: KeyboardEvent) => void;

  /** `above` is placed between the buttons at the top; `type` gets keyboard input while the game runs. */
  constructor(
    parent: HTMLElement,
    private readonly game: Game,
    private readonly host: Host,
    private readonly again: () => void,
    {kind, above, content, type}: {kind: string; above?: Node; content: Node[]; type?: (key: string) => void},
  ) {
    const {language} = host;
    const leave = this.click(() => (game.isUnderWay() ? this.rest('leaving') : this.giveUp()));
    const pause = this.click(() => this.rest('resting'));
    const explain = this.click(() => void game.explain?.().then(this.rest('explaining')));
    const skip = this.click(() => game.skip?.());
    this.stage = element(
      'main',
      `stage ${kind}`,
      button('round leave', texts.leave[language], leave, drawing('', leaveGlyph)),
      ...(above ? [above] : []),
      ...(game.explain && host.explain
        ? [button('round explain', texts.explain[language], explain, drawing('', explainGlyph))]
        : []),
      ...(game.skip ? [button('round skip', texts.skip[language], skip, drawing('', skipGlyph))] : []),
      button('round pause', texts.pause[language], pause, drawing('', pauseGlyph)),
      ...content,
    );
    this.view = element('div', 'frame', this.stage);
    parent.append(this.view);
    this.listen = ({key, repeat, ctrlKey, metaKey, target}) => {
      // Enter on a focused button clicks that button.
      if (key === 'Enter' && target instanceof HTMLButtonElement) return;
      if (this.isRunning && !repeat && !ctrlKey && !metaKey) type?.(key);
    };
    document.addEventListener('keydown', this.listen);
  }

  /** Called when the app goes to the background. The child finds a paused game on return. */
  pause() {
    if (this.isRunning) this.rest('resting');
  }
  /** Reports the result and shows it on a card. */
  finish() {
    const {host, game, clock} = this;
    if (!this.stage.isConnected) return;
    const result = game.result();
    const prospect = host.finished(result, game.answers);
    host.sound(result.star ? 'win' : 'lose');
    game.rest?.();
    // A tester can end the game at any time, so pending steps are dropped.
    clock.stop();
    clock.resume();
    this.view.replaceChildren();
    this.show(
      resultSheet({result, summary: game.summary(result), ...prospect}, host, clock, {
        again: this.click(() => (host.leavesForAgain ? this.leave('again') : this.again())),
        leave: to => this.click(() => this.leave(to))(),
      }),
    );
  }
  end() {
    this.clock.stop();
    this.game.rest?.();
    document.removeEventListener('keydown', this.listen);
    this.view.remove();
  }

  /** Neither over, nor left, nor covered by a card. */
  private get isRunning() {
    return this.stage.isConnected && !this.stage.inert && !this.view.inert;
  }
  private click(then: () => void) {
    return () => {
      this.host.sound('click');
      then();
    };
  }
  /** Pauses the game. Returns the function that resumes it unless the child already has. */
  private rest(why: Break) {
    const goOn = () => {
      if (!sheet.isConnected || this.view.inert) return;
      sheet.remove();
      this.stage.inert = false;
      this.clock.resume();
      this.game.goOn?.();
    };
    const sheet = breakSheet(why, this.host.language, {
      goOn: this.click(goOn),
      leave: this.click(() => this.giveUp()),
    });
    this.clock.pause();
    this.game.rest?.();
    this.show(sheet);
    return goOn;
  }
  private giveUp() {
    this.host.finished(this.game.result(), this.game.answers);
    this.leave('back');
  }
  private show(sheet: HTMLElement) {
    this.stage.inert = true;
    this.view.append(sheet);
    sheet.querySelector<HTMLElement>('.wide:not(.quiet)')?.focus();
  }
  private leave(to: Way) {
    this.clock.stop();
    this.view.inert = true;
    this.host.leave(to);
  }
}
