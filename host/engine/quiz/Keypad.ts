import {C, ln, picture, shade} from '../../../content/art/kit';
import {glyphs, PEN} from '../../../src/resource/glyphs';
import type {Clock} from '../kit/Clock';
import {drawing, element, replay} from '../kit/dom';
import {tickGlyph} from '../kit/glyphs';
import type {Host} from '../kit/Host';
import {texts} from '../kit/texts';
import {u} from '../kit/unit';

export const keypadStyle = `
.keypad {
  grid-area: answers; min-height: 0; margin-top: ${u(14)}; display: grid; gap: ${u(11)} ${u(9)};
  grid-template: repeat(4, minmax(0, ${u(62)})) / repeat(3, minmax(0, ${u(116)})); place-content: center;
}
.key {
  padding: 0; border-radius: ${u(16)}; background: ${C.white}; box-shadow: 0 ${u(5)} 0 ${C.sky};
  color: ${shade(C.sky)}; font-size: ${u(34)}; line-height: 1;
}
.key.zero { grid-column: span 2; }
.key.delete { display: grid; place-items: center; background: #e9f1f7; box-shadow: 0 ${u(5)} 0 #b9d0e2; }
.key.delete svg { display: block; width: ${u(36)}; height: auto; }
.key:active { transform: translateY(${u(4)}); box-shadow: none; }

.field {
  position: relative; display: inline-grid; place-items: center; box-sizing: border-box; min-width: ${u(66)};
  height: ${u(60)}; padding: 0 ${u(10)}; border: ${u(3)} solid ${C.sky}; border-radius: ${u(16)}; background: #eef8ff;
  color: ${C.ink}; font-size: ${u(40)}; line-height: 1;
}
.sum .field { min-width: ${u(52)}; height: ${u(42)}; font-size: inherit; vertical-align: top; }
.field:empty::before {
  content: ''; width: ${u(3)}; height: 55%; border-radius: ${u(2)}; background: ${C.sky}; animation: blink 1.1s steps(2) infinite;
}
.field.wrong { border-color: ${C.orange}; background: #fff0ea; color: ${shade(C.orange)}; animation: shake 0.5s ease-in-out; }
.field.right { border-color: ${C.green}; background: #dcfbea; color: ${shade(C.green, 0.3)}; }
.field .tick {
  position: absolute; right: ${u(-16)}; top: ${u(-16)}; width: ${u(32)};
  animation: pop 0.35s cubic-bezier(0.3, 1.7, 0.6, 1) both;
}
@keyframes blink { to { opacity: 0; } }
`;

const deleteGlyph = picture(24, 24, [ln(glyphs.backspace.line!, C.mute, PEN)]);
const DELETE = 'Backspace';
/** A number too short for the answer counts as given when nobody adds to it for so long, in ms. */
const REST = 2000;

/** Number keys, and the field they write into. There is no key to confirm: as many digits as the answer has are one. */
export class Keypad {
  readonly field = element('output', 'field');
  readonly view = element('div', 'keypad');
  private entry = '';
  private strokes = 0;
  private isSettled = false;

  constructor(
    private readonly answer: string,
    language: Host['language'],
    private readonly clock: Clock,
    private readonly give: (value: string) => void,
  ) {
    // The focus stays with the question, for a reader and for a keyboard.
    this.view.addEventListener('mousedown', event => event.preventDefault());
    for (const digit of '1234567890') this.addKey(digit, digit === '0' ? 'key zero' : 'key', digit);
    this.addKey(DELETE, 'key delete', drawing('', deleteGlyph)).setAttribute('aria-label', texts.delete[language]);
  }

  /** As `KeyboardEvent.key` names it. */
  type(key: string) {
    if (this.isSettled || !/^(\d|Backspace)$/.test(key)) return;
    const stroke = ++this.strokes;
    this.entry = key === DELETE ? this.entry.slice(0, -1) : this.entry + key;
    this.field.classList.remove('wrong');
    this.field.textContent = this.entry;
    if (this.entry.length === this.answer.length) {
      this.give(this.entry);
    } else if (!this.answer.startsWith(this.entry)) {
      this.clock.after(REST, () => {
        if (stroke === this.strokes && !this.isSettled) this.give(this.entry);
      });
    }
  }
  /** It stays to be seen until the next key. */
  refuse() {
    this.entry = '';
    replay(this.field, 'wrong');
  }
  /** Returns where the answer stands. */
  reveal(answer: string) {
    this.isSettled = true;
    this.field.className = 'field right';
    this.field.replaceChildren(answer, drawing('tick', tickGlyph));
    return this.field;
  }

  /** Not one of the kit's buttons, which take a quick second tap for a slip: "11" is two of them. */
  private addKey(key: string, className: string, face: Node | string) {
    const made = element('button', className, face);
    made.type = 'button';
    made.addEventListener('click', () => this.type(key));
    this.view.append(made);
    return made;
  }
}
