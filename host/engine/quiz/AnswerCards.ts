import {C, picture, shade} from '../../../content/art/kit';
import type {Option} from '../../../content/questions/types';
import {button, drawing, element} from '../kit/dom';
import {tickGlyph} from '../kit/glyphs';
import {u} from '../kit/unit';

const colours = [C.sky, C.orange, C.lilac, C.teal];

export const answerCardsStyle = `
.answers {
  grid-area: answers; min-height: 0; display: flex; flex-wrap: wrap; justify-content: center;
  align-content: center; gap: ${u(18)} ${u(12)};
}
.answer {
  --foot: ${u(7)}; position: relative; box-sizing: border-box; width: ${u(152)}; height: ${u(152)}; padding: ${u(8)};
  border-radius: ${u(22)}; background: ${C.white}; box-shadow: 0 var(--foot) 0 var(--colour);
  color: var(--colour); font-size: min(64 * var(--u), 150 * var(--u) / var(--length)); line-height: 1;
  transition: transform 0.35s cubic-bezier(0.3, 2.2, 0.5, 1), box-shadow 0.2s, background 0.2s, color 0.2s;
  animation: arrive 0.4s cubic-bezier(0.3, 1.4, 0.6, 1) both;
}
.pictured .answer {
  width: min(102 * var(--u), (100% - (var(--count) - 1) * 12 * var(--u)) / var(--count));
  height: clamp(114 * var(--u), 65%, 148 * var(--u));
}
.answer:nth-child(2) { animation-delay: 0.06s; }
.answer:nth-child(3) { animation-delay: 0.12s; }
.answer:nth-child(4) { animation-delay: 0.18s; }
.answer:has(.picture) { padding: ${u(4)}; }
.answer .picture, .answer .picture svg { display: block; width: 100%; height: 100%; }
.answer:active { transform: translateY(${u(5)}) scale(0.97); --foot: ${u(2)}; transition-duration: 0.06s; }
.answer.wrong, .settled .answer:not(.right) { --colour: #c3d2df !important; background: #e9f1f7; }
.answer.wrong { animation: shake 0.5s ease-in-out; }
.answer .picture { transition: opacity 0.3s; }
.answer.wrong .picture, .settled .answer:not(.right) .picture { opacity: 0.4; }
.answer.right {
  background: #dcfbea; color: ${shade(C.green, 0.3)}; box-shadow: 0 var(--foot) 0 ${C.green};
  transform: scale(1.06); z-index: 1;
}
.answer .tick {
  position: absolute; right: ${u(-6)}; top: ${u(-8)}; width: ${u(36)};
  animation: pop 0.35s cubic-bezier(0.3, 1.7, 0.6, 1) both;
}
@keyframes shake {
  15%, 55% { transform: translateX(-5%) rotate(-1.5deg); }
  35%, 75% { transform: translateX(5%) rotate(1.5deg); }
}
`;

/** Two to four cards; each can be picked until it proved wrong. */
export class AnswerCards {
  readonly view = element('div', 'answers');
  private readonly cards = new Map<string, HTMLButtonElement>();

  constructor(options: Option[], pick: (value: string) => void) {
    this.view.style.setProperty('--count', String(options.length));
    for (const [place, {value, show}] of options.entries()) {
      const face = show ? drawing('picture', picture(100, 100, show)) : value;
      const card = button('answer', value, () => pick(value), face);
      card.style.setProperty('--colour', colours[place % colours.length]!);
      card.style.setProperty('--length', String(Math.max(value.length, 2)));
      this.cards.set(value, card);
      this.view.append(card);
    }
  }

  refuse(value: string) {
    const card = this.cards.get(value);
    card?.classList.add('wrong');
    if (card) card.disabled = true;
  }
  /** Returns where the answer stands. */
  reveal(answer: string) {
    this.view.classList.add('settled');
    for (const card of this.cards.values()) card.disabled = true;
    const card = this.cards.get(answer);
    card?.classList.add('right');
    card?.append(drawing('tick', tickGlyph));
    return card;
  }
}
