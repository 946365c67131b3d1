import type {Play, Question} from '../../../content/questions/types';
import {element} from '../kit/dom';
import {Frame} from '../kit/Frame';
import type {Answer, Host} from '../kit/Host';
import {points, resultOf} from '../kit/results';
import {sparks} from '../kit/sparks';
import {inARow, praises, quizSummary, texts} from '../kit/texts';
import {AnswerCards} from './AnswerCards';
import {drawQuestions} from './drawQuestions';
import {PointsSign} from './PointsSign';
import {questionCard} from './questionCard';
import {Walk} from './Walk';

/** So long a child looks at what came of an answer, in ms. */
const pause = {right: 1400, shown: 2800, goal: 1000};

/** A question on the screen; its answer is there from the first try on. */
type Turn = {question: Question; cards: AnswerCards; since: number; answer?: Answer};

/** A quiz, from the first question to the result card. */
export class Round {
  readonly frame: Frame;
  answers: Answer[] = [];
  readonly summary = quizSummary;
  private readonly questions: Question[];
  private readonly walk: Walk;
  private readonly task = element('div', 'task');
  private readonly score?: PointsSign;
  /** Right answers since the last wrong one. */
  private row = 0;

  constructor(
    parent: HTMLElement,
    private readonly play: Play,
    private readonly host: Host,
    again: () => void,
  ) {
    this.questions = drawQuestions(play);
    this.walk = new Walk(this.questions.length);
    if (host.forPoints) this.score = new PointsSign();
    this.frame = new Frame(parent, this, host, again, {
      kind: 'quiz',
      above: this.score?.view,
      content: [this.walk.view, this.task],
    });
    this.ask();
  }

  isUnderWay() {
    return this.answers.length > 0;
  }
  result() {
    return resultOf({
      level: this.host.level,
      questionCount: this.questions.length,
      outcomes: this.answers,
      seconds: this.frame.clock.now / 1000,
      goal: this.play.goal,
    });
  }
  /** For testers: as if it had been played to its end; without stars, as if it had been left. */
  playOut(star: number) {
    const {length} = this.questions;
    const mistakes = [0, Math.floor(length / 5) + 1, 1, 0][star]!;
    this.answers = this.questions.slice(0, star && length).map((question, i) => {
      const right = i >= mistakes;
      return {question, given: right ? question.answer : '', right, retried: false, seconds: 3};
    });
    this.frame.finish();
  }

  private ask() {
    const question = this.questions[this.answers.length];
    if (!question) {
      this.frame.clock.after(pause.goal, () => this.frame.finish());
      return;
    }
    const cards = new AnswerCards(question.options ?? [], value => this.pick(turn, value));
    const turn: Turn = {question, cards, since: this.frame.clock.now};
    const card = questionCard(question, this.host.language);
    this.task.className = card.length > 1 ? 'task pictured' : 'task';
    this.task.replaceChildren(...card, cards.view);
    // The buttons of the question before are gone, and the focus with them; a screen reader reads on from here.
    this.task.querySelector('h2')?.focus({preventScroll: true});
  }

  private pick(turn: Turn, value: string) {
    const {question, cards, since} = turn;
    const right = value === question.answer;
    if (turn.answer) {
      turn.answer.retried = true;
      this.settle(turn, right);
      return;
    }
    turn.answer = {question, given: value, right, retried: false, seconds: (this.frame.clock.now - since) / 1000};
    this.answers.push(turn.answer);
    this.row = right ? this.row + 1 : 0;
    this.walk.mark(this.answers.length - 1, right);
    if (right) {
      this.settle(turn, true);
    } else {
      this.host.sound('wrong_01');
      cards.refuse(value);
      this.walk.pose('comfort', texts.tryAgain[this.host.language]);
    }
  }

  /** Shows the right card, praises whoever found it, and goes on. */
  private settle({question, cards, answer}: Turn, found: boolean) {
    const {language} = this.host;
    cards.reveal(question.answer);
    if (found) {
      const first = answer?.right;
      this.host.sound(first ? 'right_01' : 'right_02');
      cards.card(question.answer)?.append(sparks(10, 90, first ? `+${points(this.row)}` : ''));
      if (first) this.score?.add(points(this.row));
      const praise = this.row >= 3 ? inARow(this.row) : praises[this.answers.length % praises.length]!;
      this.walk.pose('joy', praise[language]);
    } else {
      this.host.sound('wrong_02');
      this.walk.pose('happy', texts.lookHere[language]);
    }
    this.frame.clock.after(found ? pause.right : pause.shown, () => {
      this.walk.hopTo(this.answers.length);
      this.ask();
    });
  }
}
