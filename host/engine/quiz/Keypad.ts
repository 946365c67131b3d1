import {C, type Language, ln, picture, shade} from '../../../content/art/kit';
import {isSameAnswer} from '../../../content/questions/answers';
import {skillOf} from '../../../content/questions/makeQuestion';
import type {Question} from '../../../content/questions/types';
import {glyphs, PEN} from '../../../src/resource/glyphs';
import type {Clock} from '../kit/Clock';
import {drawing, element, replay, tapButton} from '../kit/dom';
import {checkGlyph, fractionGlyph, pointGlyph} from '../kit/glyphs';
import {texts} from '../kit/texts';
import {u} from '../kit/unit';
import {showRight, tick} from './field';
import type {Input} from './Input';
import {written} from './writing';

export const keypadStyle = `
.keypad {
  grid-area: answers; min-height: 0; margin-top: ${u(14)}; display: grid; gap: ${u(11)} ${u(9)};
  grid-template: repeat(4, minmax(0, ${u(62)})) / repeat(3, minmax(0, ${u(116)})); place-content: center;
}
.keypad.checked { grid-template-columns: repeat(4, minmax(0, ${u(100)})); }
.key {
  display: grid; place-content: center; padding: 0; border-radius: ${u(16)}; background: ${C.white};
  box-shadow: 0 ${u(5)} 0 ${C.sky}; color: ${shade(C.sky)}; font-size: ${u(34)}; line-height: 1;
}
.key svg { display: block; width: ${u(34)}; height: auto; }
.key.zero { grid-column: span 2; }
.key.delete { background: #e9f1f7; box-shadow: 0 ${u(5)} 0 #b9d0e2; }
.key.mark { font-size: ${u(28)}; }
.key.check { background: ${C.yellow}; box-shadow: 0 ${u(5)} 0 ${C.yellowEdge}; }
.key.check:disabled { background: #fff3c4; box-shadow: 0 ${u(5)} 0 #ecd99a; }
.key.check:disabled svg { opacity: 0.3; }
.key.mark svg { width: ${u(28)}; }
.checked:not(.marked) .zero { grid-column: span 3; }
.checked .delete { grid-area: 1 / 4; }
.checked .check { grid-area: 2 / 4 / span 3; }
.key:enabled:active { transform: translateY(${u(4)}); box-shadow: none; }
/* Below a picture there is room for rows of five only. */
@container game (orientation: portrait) {
  .drawn .keypad { grid-template: repeat(2, minmax(0, ${u(68)})) / repeat(6, minmax(0, 1fr)); gap: ${u(11)} ${u(6)}; }
  .drawn .key { border-radius: ${u(14)}; }
  .drawn .keypad .key.zero { grid-column: auto; }
  .drawn .delete { grid-area: 1 / 6 / span 2; }
  .drawn .checked .delete { grid-area: 1 / 6; }
  .drawn .checked .check { grid-area: 2 / 6; }
  .drawn .keypad.marked { grid-template-columns: repeat(7, minmax(0, 1fr)); column-gap: ${u(4)}; }
  .drawn .marked .check { grid-area: 1 / 7 / span 2; }
}
`;

const deleteGlyph = picture(24, 24, [ln(glyphs.backspace.line!, C.mute, PEN)]);
const DELETE = 'Backspace';
const CHECK = 'Enter';
/** A number that is shorter than the answer is submitted after this time without a key, in ms. */
const REST = 2000;
/** How long keys are ignored after a wrong single digit, in ms. Otherwise the 0 of a 10 would use up the second try. */
const AFTER_WRONG = 900;
/** Characters that fit into the field. */
const MAX_LENGTH = 10;
/**
 * From this level on, the child confirms a number. Otherwise 120 would count as right for a child who is typing 1200.
 */
const FIRST_CHECKED_LEVEL = 6;

/** The character that the extra key writes, which is also its key on a keyboard. */
const marks = {decimal: '.', fraction: '/', remainder: 'r'};

/** Whether the pad has a key to confirm. The youngest give their number with its last digit. */
export const isChecked = ({id, keys}: Question) => Boolean(keys) || skillOf(id).level >= FIRST_CHECKED_LEVEL;

/** Number keys, and the field they write into. */
export class Keypad implements Input {
  readonly field = element('output', 'field');
  readonly view = element('div', 'keypad');
  private readonly mark?: string;
  private readonly check?: HTMLButtonElement;
  private entry = '';
  private strokes = 0;
  private isSettled = false;
  private ignoresUntil = 0;

  constructor(
    private readonly question: Question,
    private readonly language: Language,
    private readonly clock: Clock,
    private readonly give: (value: string) => void,
  ) {
    const {keys} = question;
    // Keeps the focus on the question, for screen readers and keyboards.
    this.view.addEventListener('mousedown', event => event.preventDefault());
    for (const digit of '1234567890') this.addKey(digit, digit === '0' ? 'zero' : '', digit, digit);
    if (keys) {
      this.mark = marks[keys];
      const faces = {
        decimal: drawing('', pointGlyph),
        fraction: drawing('', fractionGlyph),
        remainder: texts.remainderKey[language],
      };
      this.addKey(this.mark, 'mark', texts[`${keys}Name`][language], faces[keys]);
      this.view.classList.add('marked');
      this.field.classList.toggle('tall', keys === 'fraction');
    }
    this.addKey(DELETE, 'delete', texts.delete[language], drawing('', deleteGlyph));
    if (isChecked(question)) {
      this.check = this.addKey(CHECK, 'check', texts.check[language], drawing('', checkGlyph));
      this.view.classList.add('checked');
    }
    this.offerCheck();
  }

  type(key: string) {
    if (this.isSettled || this.clock.now < this.ignoresUntil) return;
    if (key === CHECK && this.check && !this.check.disabled) this.give(this.entry);
    const entry = this.after(key);
    if (entry === undefined) return;
    this.entry = entry;
    this.field.classList.remove('wrong');
    this.field.replaceChildren(...written(entry, this.language).filter(Boolean));
    if (this.check) this.offerCheck();
    else this.giveWhenLongEnough();
  }
  /** The wrong number stays visible until the next key. */
  refuse() {
    if (!this.check && this.question.answer.length === 1) this.ignoresUntil = this.clock.now + AFTER_WRONG;
    this.entry = '';
    this.offerCheck();
    replay(this.field, 'wrong');
  }
  reveal(answer: string) {
    this.isSettled = true;
    this.view.classList.add('settled');
    showRight(this.field, isSameAnswer(this.entry, answer) ? this.entry : answer, this.language);
    this.field.append(tick());
    return this.field;
  }

  /** The entry after this key; nothing if the key does not apply. */
  private after(key: string) {
    const {entry, mark} = this;
    if (key === DELETE) return entry.slice(0, -1);
    if (entry.length >= MAX_LENGTH) return undefined;
    if (key === mark) return /^\d+$/.test(entry) ? entry + mark : undefined;
    return /^\d$/.test(key) ? entry + key : undefined;
  }
  private offerCheck() {
    if (this.check) this.check.disabled = !/\d$/.test(this.entry);
  }
  private giveWhenLongEnough() {
    const {answer} = this.question;
    const stroke = ++this.strokes;
    if (this.entry.length === answer.length) {
      this.give(this.entry);
    } else if (!answer.startsWith(this.entry)) {
      this.clock.after(REST, () => {
        if (stroke === this.strokes && !this.isSettled) this.give(this.entry);
      });
    }
  }
  private addKey(key: string, className: string, label: string, face: Node | string) {
    const made = tapButton(`key ${className}`, label, () => this.type(key), face);
    this.view.append(made);
    return made;
  }
}
