/*
 * Takes a child through a list of questions, one after the other, up to a result sheet. Control
 * goes in a circle: `ask` puts up a question, `pick` judges the pressed card, and `settle` reveals
 * the right one and calls `ask` again after a delay, until the questions run out and `finish`
 * reports. The length of `outcomes` doubles as the index of the next question, so it has to grow
 * by exactly one per question.
 */
import type {Play, Question} from '../../content/questions/types';
import {AnswerCards} from './AnswerCards';
import {Clock} from './Clock';
import {button, drawing, element} from './dom';
import {leaveGlyph, pauseGlyph} from './glyphs';
import type {Host} from './Host';
import {questionCard} from './questionCard';
import {type Outcome, points, resultOf} from './rules';
import {breakSheet, resultSheet} from './sheets';
import {sparks} from './sparks';
import {inARow, praises, texts} from './texts';
import {Walk} from './Walk';

/** So long a child looks at what came of an answer, in ms. */
const pause = {right: 1400, shown: 2800, goal: 1000};

/** A question on the screen; its outcome is there from the first try on. */
type Turn = {question: Question; cards: AnswerCards; since: number; outcome?: Outcome};

/** From the first question to the result card. */
export class Round {
  private readonly clock = new Clock();
  private readonly outcomes: Outcome[] = [];
  private readonly walk: Walk;
  private readonly task = element('div', 'task');
  private readonly stage: HTMLElement;
  private readonly frame: HTMLElement;
  /** Right answers since the last wrong one. */
  private row = 0;

  constructor(
    game: HTMLElement,
    private readonly questions: Question[],
    private readonly goal: Play['goal'],
    private readonly host: Host,
    private readonly again: () => void,
  ) {
    const {language} = host;
    this.walk = new Walk(questions.length);
    // Before the first answer, the leave button gives up at once; later on, it brings up the break
    // sheet first.
    this.stage = element(
      'main',
      'stage',
      button(
        'round leave',
        texts.leave[language],
        () => (this.outcomes.length ? this.rest('leaving') : this.giveUp()),
        drawing('', leaveGlyph),
      ),
      this.walk.view,
      button('round pause', texts.pause[language], () => this.rest('resting'), drawing('', pauseGlyph)),
      this.task,
    );
    this.frame = element('div', 'frame', this.stage);
    game.append(this.frame);
    this.ask();
  }

  end() {
    this.clock.stop();
    this.frame.remove();
  }

  private ask() {
    const question = this.questions[this.outcomes.length];
    if (!question) {
      this.finish();
      return;
    }
    // The callback names `turn` before it is declared. That works because a card is pressed later;
    // a call from within the constructor would throw.
    const cards = new AnswerCards(question.options ?? [], value => this.pick(turn, value));
    const turn: Turn = {question, cards, since: this.clock.now};
    const card = questionCard(question, this.host.language);
    this.task.className = card.length > 1 ? 'task pictured' : 'task';
    this.task.replaceChildren(...card, cards.view);
    // The buttons of the question before are gone, and the focus with them; a screen reader reads on from here.
    this.task.querySelector('h2')?.focus({preventScroll: true});
  }

  private pick(turn: Turn, value: string) {
    const {question, cards, since} = turn;
    const right = value === question.answer;
    // An outcome that is already there means a second try. It sets `retried` on the very object
    // that `outcomes` holds, but the first verdict, the row and the report to the host stay as
    // they are. The right card is then revealed even if this try is wrong too.
    if (turn.outcome) {
      turn.outcome.retried = true;
      this.settle(turn, right);
      return;
    }
    turn.outcome = {right, retried: false};
    this.outcomes.push(turn.outcome);
    this.row = right ? this.row + 1 : 0;
    // The outcome has just been pushed, so its question has the last index: the first answer marks
    // stone 0.
    this.walk.mark(this.outcomes.length - 1, right);
    this.host.answered({question, given: value, right, seconds: (this.clock.now - since) / 1000});
    if (right) {
      this.settle(turn, true);
    } else {
      this.host.sound('wrong_01');
      cards.refuse(value);
      this.walk.pose('comfort', texts.tryAgain[this.host.language]);
    }
  }

  /** Shows the right card, praises whoever found it, and goes on. */
  private settle({question, cards, outcome}: Turn, found: boolean) {
    const {language} = this.host;
    cards.reveal(question.answer);
    if (found) {
      // After a wrong first try `row` is 0, so a child who finds the answer then sees sparks
      // without points and gets a praise from the general list.
      const first = outcome?.right;
      this.host.sound(first ? 'right_01' : 'right_02');
      cards.card(question.answer)?.append(sparks(10, 90, first ? `+${points(this.row)}` : ''));
      const praise = this.row >= 3 ? inARow(this.row) : praises[this.outcomes.length % praises.length]!;
      this.walk.pose('joy', praise[language]);
    } else {
      this.host.sound('wrong_02');
      this.walk.pose('happy', texts.lookHere[language]);
    }
    this.clock.after(found ? pause.right : pause.shown, () => {
      // The answered question is counted already: after the second of five this is 2, the index of
      // the third. After the last it is 5, which takes the walker to the flag.
      this.walk.hopTo(this.outcomes.length);
      this.ask();
    });
  }

  private finish() {
    this.clock.after(pause.goal, () => {
      const result = this.report();
      this.host.sound('win');
      this.stage.remove();
      this.show(
        resultSheet(result, this.host, this.clock, {
          again: () => {
            this.host.sound('click');
            this.again();
          },
          next: () => this.leave('next'),
          leave: () => this.leave('back'),
        }),
      );
    });
  }

  /**
   * `goOn` has to undo what happens here and in `show`: the stage must take presses again, and the
   * clock must run on.
   */
  private rest(why: 'resting' | 'leaving') {
    this.host.sound('click');
    this.clock.pause();
    const sheet = breakSheet(why, this.host.language, {
      goOn: () => {
        this.host.sound('click');
        sheet.remove();
        this.stage.inert = false;
        this.clock.resume();
      },
      leave: () => this.giveUp(),
    });
    this.show(sheet);
  }

  /**
   * A round that is broken off is reported too, with the answers so far against the full number of
   * questions.
   */
  private giveUp() {
    this.report();
    this.leave('back');
  }

  private show(sheet: HTMLElement) {
    this.stage.inert = true;
    this.frame.append(sheet);
    sheet.querySelector<HTMLElement>('.wide:not(.quiet)')?.focus();
  }

  private report() {
    const {outcomes, goal} = this;
    const result = resultOf({
      level: this.host.level,
      questionCount: this.questions.length,
      outcomes,
      seconds: this.clock.now / 1000,
      goal,
    });
    this.host.finished(result);
    return result;
  }

  private leave(to: 'back' | 'next') {
    this.host.sound('click');
    this.clock.stop();
    // An inert frame takes no more presses, so the child can't leave a second time.
    this.frame.inert = true;
    this.host.leave(to);
  }
}
