import {isSameAnswer} from '../../../content/questions/answers';
import {rightFor} from '../../../content/questions/stars';
import type {ByLanguage, Play, Question} from '../../../content/questions/types';
import {element} from '../kit/dom';
import {Frame} from '../kit/Frame';
import {tickGlyph} from '../kit/glyphs';
import type {Answer, Host, Result} from '../kit/Host';
import {lookOf} from '../kit/looks';
import {points, resultOf} from '../kit/results';
import {sparks} from '../kit/sparks';
import {duelSummary, inARow, praises, quizSummary, raceSummary, texts} from '../kit/texts';
import {AnswerCards} from './AnswerCards';
import {drawQuestions, wayOf} from './drawQuestions';
import {Duel} from './Duel';
import type {Input} from './Input';
import {Keypad} from './Keypad';
import {Listening} from './Listening';
import {Lives} from './Lives';
import {Placing} from './Placing';
import {PointsSign} from './PointsSign';
import {questionCard} from './questionCard';
import {Race} from './Race';
import {titleSign} from './titleSign';
import {Walk} from './Walk';

/** Pause after each answer, in ms. */
const pauses = {quiz: {right: 1400, shown: 2800}, race: {right: 600, shown: 1600}};
/** Pause after the last answer, in ms. */
const GOAL = 1000;
/** Number of stones if the number of questions is open. The path starts again after its flag. */
const LAP = 10;

const skippedAnswer = (question: Question): Answer => ({
  question,
  given: '',
  right: false,
  retried: false,
  seconds: 0,
  skipped: true,
});

/** The current question. `answer` is set by the first try. */
type Turn = {question: Question; input: Input; since: number; answer?: Answer};

/**
 * A quiz, from the first question to the result card. It has a fixed number of questions, or ends by time, mistakes or
 * a rival. A test has both a number of questions and a time.
 */
export class Round {
  readonly frame: Frame;
  answers: Answer[] = [];
  private readonly questions: Question[];
  private readonly race?: Race;
  private readonly duel?: Duel;
  private readonly lives?: Lives;
  private readonly way: Walk | Race | Duel;
  private readonly task = element('div', 'task');
  private readonly score?: PointsSign;
  private readonly isTest: boolean;
  /** Which question of a test it is. */
  private readonly place = titleSign('');
  readonly explain?: () => Promise<unknown>;
  readonly skip?: () => void;
  private input?: Input;
  private question?: Question;
  private listening?: Listening;
  /** Undefined once the question is settled. */
  private turn?: Turn;
  /** Right answers since the last wrong one. */
  private row = 0;
  /** Further input is ignored. */
  private isStopped = false;

  constructor(
    parent: HTMLElement,
    private readonly play: Play,
    private readonly host: Host,
    again: () => void,
  ) {
    const {sec, lives, rival, n = LAP, title} = play;
    const {who, prize, rival: other = 'red'} = lookOf(host.skin);
    this.questions = drawQuestions(play);
    this.isTest = Boolean(play.sec && play.n);
    if (this.isTest) this.skip = () => this.leaveOut();
    else this.explain = async () => this.question && host.explain?.(this.question);
    if (sec) this.race = new Race(sec);
    else if (rival) this.duel = new Duel(n, rival, other);
    else if (lives) this.lives = new Lives(lives);
    this.way = this.race ?? this.duel ?? new Walk(lives ? LAP : this.questions.length, {who, prize});
    if (this.race && !this.isTest) this.score = new PointsSign(tickGlyph);
    else if (host.forPoints || lives) this.score = new PointsSign();
    if (this.lives) this.score?.view.append(this.lives.view);
    this.frame = new Frame(parent, this, host, again, {
      kind: 'quiz',
      above: this.isTest
        ? this.place
        : (this.duel?.sign ?? this.score?.view ?? (title && titleSign(title[host.language]))),
      content: [this.way.view, this.task],
      type: key => this.input?.type?.(key),
    });
    this.ask();
    this.race?.run(this.frame.clock, () => this.stop(texts.timeUp));
    this.duel?.run(this.frame.clock, () => this.stop(texts.rivalWon));
  }

  /** Ends by something else than its number of questions. */
  private get isOpen() {
    return !this.isTest && Boolean(this.race ?? this.duel ?? this.lives);
  }
  private get isOver() {
    if (this.isOpen) return Boolean(this.lives?.isOver || this.duel?.isOver);
    return this.answers.length >= this.questions.length;
  }

  isUnderWay() {
    return this.answers.length > 0;
  }
  result(): Result {
    const {duel} = this;
    // If the child leaves an open game, the question on the screen counts as asked.
    const asked = this.answers.length + (this.isStopped ? 0 : 1);
    const result = resultOf({
      level: this.host.level,
      questionCount: this.isOpen ? asked : this.questions.length,
      outcomes: this.answers,
      seconds: this.frame.clock.now / 1000,
      goal: this.play.goal,
    });
    if (this.isTest) return {...result, score: Math.round((100 * result.right) / result.questionCount)};
    if (!duel || result.un_answer) return result;
    return duel.isWon ? {...result, star: Math.max(result.star, 2), rank: 1} : {...result, star: 1, rank: 2};
  }
  summary(result: Result) {
    if (this.duel) return duelSummary(this.duel.won, this.duel.lost);
    return this.isOpen ? raceSummary(result) : quizSummary(result);
  }
  rest() {
    this.listening?.stop();
  }
  goOn() {
    if (this.turn) this.listening?.say();
  }
  /**
   * For testers: ends the game as if it had been played, with this many stars or right answers. Without a `goal`, 0
   * stars means that the child has left early.
   */
  playOut(star: number, wanted?: number) {
    const {goal, n = LAP} = this.play;
    const usual = this.duel ? n : (this.isOpen && goal?.[2]) || this.questions.length;
    const length = this.isOpen ? Math.max(usual, wanted ?? 0) : usual;
    const right = wanted ?? rightFor(star, usual, goal);
    const isPlayed = star > 0 || Boolean(goal);
    this.isStopped = isPlayed;
    const played = Array.from({length: isPlayed ? length : 0}, (_, i) => this.questions[i % this.questions.length]!);
    this.answers = played.map((question, i) => {
      const isRight = i >= length - right;
      return {question, given: isRight ? question.answer : '', right: isRight, retried: false, seconds: 3};
    });
    this.duel?.decide(star > 1);
    this.frame.finish();
  }

  private ask() {
    const {host, frame, questions} = this;
    if (this.isOver) {
      this.isStopped = true;
      frame.clock.after(GOAL, () => frame.finish());
      return;
    }
    const question = questions[this.answers.length % questions.length]!;
    this.question = question;
    const input = (this.input = this.inputFor(question, value => this.take(turn, value)));
    const turn: Turn = {question, input, since: frame.clock.now};
    this.turn = turn;
    this.place.textContent = `${this.answers.length + 1} / ${questions.length}`;
    const {language, voice} = host;
    const isHeard = this.play.say && question.text;
    this.listening = isHeard && voice ? new Listening(question, language, voice, input.field) : undefined;
    const card = this.listening?.card ?? questionCard(question, language, input);
    this.task.classList.toggle('pictured', card.length > 1);
    this.task.classList.toggle('drawn', !this.listening && question.show.length > 0);
    this.task.dataset.question = String(question.id);
    this.task.replaceChildren(...card, input.view);
    // The buttons of the last question are removed, which loses the focus. Screen readers continue from here.
    this.task.querySelector('h2')?.focus({preventScroll: true});
    this.listening?.say();
  }

  private inputFor(question: Question, give: (value: string) => void): Input {
    const {play, host, frame} = this;
    const way = wayOf(question, play.by);
    if (way === 'keys') return new Keypad(question, host.language, frame.clock, give);
    if (way === 'place') return new Placing(question, host, frame.clock, give);
    return new AnswerCards(question, host.language, give);
  }

  private take(turn: Turn, value: string) {
    if (this.isStopped) return;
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
      this.lives?.lose();
      this.host.sound('wrong_01');
      input.refuse(value);
      this.way.pose('comfort', texts.tryAgain[this.host.language]);
    }
  }

  /** Shows the right answer, with praise if the child has `found` it, and continues. */
  private settle({question, input, answer}: Turn, found: boolean) {
    const {host, race, duel} = this;
    this.turn = undefined;
    const shown = input.reveal(question.answer);
    this.listening?.reveal();
    if (found) {
      const first = answer?.right;
      const won = race || duel ? 1 : points(this.row);
      host.sound(first ? 'right_01' : 'right_02');
      shown?.append(sparks(10, 90, first ? `+${won}` : ''));
      if (first) this.score?.add(won);
      const praise = this.row >= 3 ? inARow(this.row) : praises[this.answers.length % praises.length]!;
      this.way.pose('joy', praise[host.language]);
    } else {
      host.sound('wrong_02');
      this.way.pose('happy', texts.lookHere[host.language]);
    }
    const pause = pauses[race || duel ? 'race' : 'quiz'];
    this.frame.clock.after(found ? pause.right : pause.shown, () => this.askNext());
  }
  private askNext() {
    if (this.isStopped) return;
    this.way.hopTo(this.answers.length, this.isOver);
    this.ask();
  }
  /** Skips the question, or after a wrong answer its second try. */
  private leaveOut() {
    const {turn} = this;
    if (!turn || this.isStopped) return;
    this.turn = undefined;
    if (!turn.answer) {
      this.answers.push({...skippedAnswer(turn.question), seconds: (this.frame.clock.now - turn.since) / 1000});
      this.row = 0;
    }
    this.askNext();
  }

  /** Ends the game in the middle of a question. */
  private stop(words: ByLanguage) {
    if (this.isStopped) return;
    this.isStopped = true;
    if (this.isTest) this.answers.push(...this.questions.slice(this.answers.length).map(skippedAnswer));
    this.duel?.end();
    this.way.pose('joy', words[this.host.language]);
    this.frame.clock.after(GOAL, () => this.frame.finish());
  }
}
