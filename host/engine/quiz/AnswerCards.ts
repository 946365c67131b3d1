import {C, type Language, shade} from '../../../content/art/kit';
import type {Question} from '../../../content/questions/types';
import {button, element} from '../kit/dom';
import {u} from '../kit/unit';
import {faceOf, fitFaces, nameOf} from './face';
import {showRight, tick} from './field';
import type {Input} from './Input';

const colours = [C.sky, C.orange, C.lilac, C.teal];
/** Texts that are wider, in em, get broad cards in two rows. */
const NARROW = 2.4;

export const answerCardsStyle = `
.answers {
  grid-area: answers; min-height: 0; display: flex; flex-wrap: wrap; justify-content: center;
  align-content: center; gap: ${u(18)} ${u(12)};
}
.answer {
  --foot: ${u(7)}; position: relative; box-sizing: border-box; width: ${u(152)}; height: ${u(152)}; padding: ${u(8)};
  container-type: size; border-radius: ${u(22)}; background: ${C.white}; box-shadow: 0 var(--foot) 0 var(--colour);
  color: var(--ink);
  transition: transform 0.35s cubic-bezier(0.3, 2.2, 0.5, 1), box-shadow 0.2s, background 0.2s, color 0.2s;
  animation: arrive 0.4s cubic-bezier(0.3, 1.4, 0.6, 1) both;
}
.pictured .answer {
  width: min(102 * var(--u), (100% - (var(--count) - 1) * 12 * var(--u)) / var(--count));
  height: clamp(102 * var(--u), 65%, 132 * var(--u));
}
.pictured .answers { padding-top: ${u(8)}; }
.pictured .broad { gap: ${u(13)} ${u(12)}; }
.pictured .broad .answer {
  --foot: ${u(5)}; width: calc(50% - 7 * var(--u)); height: min(50% - 10 * var(--u), 84 * var(--u));
  padding: ${u(4)} ${u(10)}; border-radius: ${u(18)};
}
.broad .face.words { font-size: min(34 * var(--u), 100cqw / var(--width), 100cqh / var(--height)); }
.answer:nth-child(2) { animation-delay: 0.06s; }
.answer:nth-child(3) { animation-delay: 0.12s; }
.answer:nth-child(4) { animation-delay: 0.18s; }
.answer:has(.picture) { padding: ${u(4)}; }
.answer:active { transform: translateY(${u(5)}) scale(0.97); --foot: ${u(2)}; transition-duration: 0.06s; }
.answer.wrong, .settled .answer:not(.right) { --colour: #c3d2df !important; background: #e9f1f7; color: #aebfce; }
.answer.wrong { animation: shake 0.5s ease-in-out; }
.answer .picture { transition: opacity 0.3s; }
.answer.wrong .picture, .settled .answer:not(.right) .picture { opacity: 0.4; }
.answer.right {
  background: #dcfbea; color: ${shade(C.green, 0.3)}; box-shadow: 0 var(--foot) 0 ${C.green};
  transform: scale(1.06); z-index: 1;
}
.answer .tick { right: ${u(-6)}; top: ${u(-8)}; width: ${u(36)}; }
@keyframes shake {
  15%, 55% { transform: translateX(-5%) rotate(-1.5deg); }
  35%, 75% { transform: translateX(5%) rotate(1.5deg); }
}
`;

/** Two to four cards. A card stays enabled until it proves wrong. */
export class AnswerCards implements Input {
  readonly view = element('div', 'answers');
  readonly field?: HTMLElement;
  private readonly cards = new Map<string, HTMLButtonElement>();

  constructor(
    private readonly question: Question,
    private readonly language: Language,
    pick: (value: string) => void,
  ) {
    const {options, text} = question;
    if (text.includes('()')) this.field = element('output', 'field asking', '?');
    this.view.style.setProperty('--count', String(options.length));
    this.view.classList.toggle('broad', fitFaces(this.view, options, language) > NARROW);
    for (const [place, option] of options.entries()) {
      const card = button('answer', nameOf(option, language), () => pick(option.value), faceOf(option, language));
      const colour = colours[place % colours.length]!;
      card.style.setProperty('--colour', colour);
      card.style.setProperty('--ink', shade(colour, 0.4));
      this.cards.set(option.value, card);
      this.view.append(card);
    }
  }

  refuse(value: string) {
    const card = this.cards.get(value);
    card?.classList.add('wrong');
    if (card) card.disabled = true;
  }
  reveal(answer: string) {
    this.view.classList.add('settled');
    for (const card of this.cards.values()) card.disabled = true;
    const right = this.question.options.find(({value}) => value === answer);
    if (this.field && right && !right.show) showRight(this.field, nameOf(right, this.language), this.language);
    const card = this.cards.get(answer);
    card?.classList.add('right');
    card?.append(tick());
    return card;
  }
}
