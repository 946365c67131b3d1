import {isSameAnswer} from '../../../content/questions/answers';
import type {Play, Question} from '../../../content/questions/types';
import {element} from '../kit/dom';
import {Frame} from '../kit/Frame';
import {tickGlyph} from '../kit/glyphs';
import type {Answer, Host, Result} from '../kit/Host';
import {points, resultOf} from '../kit/results';
import {sparks} from '../kit/sparks';
import {inARow, praises, quizSummary, raceSummary, texts} from '../kit/texts';
import {AnswerCards} from './AnswerCards';
import {drawQuestions, wayOf} from './drawQuestions';
import type {Input} from './Input';
import {Keypad} from './Keypad';
import {Placing} from './Placing';
import {PointsSign} from './PointsSign';
import {questionCard} from './questionCard';
import {Race} from './Race';
import {titleSign} from './titleSign';
import {Walk} from './Walk';

/** So long a child looks at what came of an answer, in ms. */
const pauses = {quiz: {right: 1400, shown: 2800}, race: {right: 600, shown: 1600}};
/** And at what came of them all. */
const GOAL = 1000;

/** A question on the screen; its answer is there from the first try on. */
type Turn = {question: Question; input: Input; since: number; answer?: Answer};

/** A quiz, from the first question to the result card: of so many questions, or of as many as there is time for. */
export class Round {
  readonly frame: Frame;
  answers: Answer[] = [];
  private readonly questions: Question[];
  private readonly race?: Race;
  private readonly way: Walk | Race;
  private readonly task = element('div', 'task');
  private readonly score?: PointsSign;
  private input?: Input;
  private question?: Question;
  /** Right answers since the last wrong one. */
  private row = 0;
  private isTimeUp = false;

  constructor(
    parent: HTMLElement,
    private readonly play: Play,
    private readonly host: Host,
    again: () => void,
  ) {
    this.questions = drawQuestions(play);
    if (play.sec) this.race = new Race(play.sec);
    this.way = this.race ?? new Walk(this.questions.length);
    if (this.race) this.score = new PointsSign(tickGlyph);
    else if (host.forPoints) this.score = new PointsSign();
    this.frame = new Frame(parent, this, host, again, {
      kind: 'quiz',
      above: this.score?.view ?? (play.title && titleSign(play.title[host.language])),
      content: [this.way.view, this.task],
      type: key => this.input?.type?.(key),
    });
    this.ask();
    this.race?.run(this.frame.clock, () => this.stop());
  }

  isUnderWay() {
    return this.answers.length > 0;
  }
  result() {
    // Whoever leaves a race leaves the question that is on the screen.
    const asked = this.answers.length + (this.isTimeUp ? 0 : 1);
    return resultOf({
      level: this.host.level,
      questionCount: this.race ? asked : this.questions.length,
      outcomes: this.answers,
      seconds: this.frame.clock.now / 1000,
      goal: this.play.goal,
    });
  }
  summary(result: Result) {
    return this.race ? raceSummary(result) : quizSummary(result);
  }
  /** The question on the screen, or the last one. */
  async explain() {
    if (this.question) await this.host.explain(this.question);
  }
  /** For testers: as if it had been played to its end; without stars, as if it had been left. */
  playOut(star: number) {
    const {goal} = this.play;
    const length = (this.race && goal?.[2]) || this.questions.length;
    const right = goal?.[star - 1] ?? length - [0, Math.floor(length / 5) + 1, 1, 0][star]!;
    this.isTimeUp = star > 0;
    this.answers = this.questions.slice(0, star && length).map((question, i) => {
      const isRight = i >= length - right;
      return {question, given: isRight ? question.answer : '', right: isRight, retried: false, seconds: 3};
    });
    this.frame.finish();
  }

  private ask() {
    const {host, frame, race, questions} = this;
    const place = this.answers.length;
    const question = questions[race ? place % questions.length : place];
    if (!question) {
      frame.clock.after(GOAL, () => frame.finish());
      return;
    }
    this.question = question;
    const input = (this.input = this.inputFor(question, value => this.take(turn, value)));
    const turn: Turn = {question, input, since: frame.clock.now};
    const card = questionCard(question, host.language, input);
    this.task.classList.toggle('pictured', card.length > 1);
    this.task.classList.toggle('drawn', question.show.length > 0);
    this.task.dataset.question = String(question.id);
    this.task.replaceChildren(...card, input.view);
    // The buttons of the question before are gone, and the focus with them; a screen reader reads on from here.
    this.task.querySelector('h2')?.focus({preventScroll: true});
  }

  private inputFor(question: Question, give: (value: string) => void): Input {
    const {play, host, frame} = this;
    const way = wayOf(question, play.by);
    if (way === 'keys') return new Keypad(question, host.language, frame.clock, give);
    if (way === 'place') return new Placing(question, host, frame.clock, give);
    return new AnswerCards(question, host.language, give);
  }

  private take(turn: Turn, value: string) {
    if (this.isTimeUp) return;
    const {question, input, since} = turn;
    const right = isSameAnswer(value, question.answer);
    if (turn.answer) {
      turn.answer.retried = true;
      this.settle(turn, right);
      return;
    }
    turn.answer = {question, given: value, right, retried: false, seconds: (this.frame.clock.now - since) / 1000};
    this.answers.push(turn.answer);
    this.row = right ? this.row + 1 : 0;
    this.way.mark(this.answers.length - 1, right);
    if (right) {
      this.settle(turn, true);
    } else {
      this.host.sound('wrong_01');
      input.refuse(value);
      this.way.pose('comfort', texts.tryAgain[this.host.language]);
    }
  }

  /** Shows the right answer, praises whoever found it, and goes on. */
  private settle({question, input, answer}: Turn, found: boolean) {
    const {host, race} = this;
    const shown = input.reveal(question.answer);
    if (found) {
      const first = answer?.right;
      const won = race ? 1 : points(this.row);
      host.sound(first ? 'right_01' : 'right_02');
      shown?.append(sparks(10, 90, first ? `+${won}` : ''));
      if (first) this.score?.add(won);
      const praise = this.row >= 3 ? inARow(this.row) : praises[this.answers.length % praises.length]!;
      this.way.pose('joy', praise[host.language]);
    } else {
      host.sound('wrong_02');
      this.way.pose('happy', texts.lookHere[host.language]);
    }
    const pause = pauses[race ? 'race' : 'quiz'];
    this.frame.clock.after(found ? pause.right : pause.shown, () => {
      if (this.isTimeUp) return;
      this.way.hopTo(this.answers.length);
      this.ask();
    });
  }

  /** The time is over, whatever is on the screen. */
  private stop() {
    this.isTimeUp = true;
    this.way.pose('joy', texts.timeUp[this.host.language]);
    this.frame.clock.after(GOAL, () => this.frame.finish());
  }
}
