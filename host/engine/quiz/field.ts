import {C, type Language, shade} from '../../../content/art/kit';
import {drawing} from '../kit/dom';
import {tickGlyph} from '../kit/glyphs';
import {u} from '../kit/unit';
import {written} from './writing';

export const fieldStyle = `
.field {
  position: relative; display: inline-flex; align-items: center; justify-content: center; box-sizing: border-box;
  min-width: ${u(56)}; min-height: ${u(44)}; padding: 0 ${u(8)}; border: ${u(3)} solid ${C.sky}; border-radius: ${u(14)};
  background: #eef8ff; color: ${C.ink};
}
.field.tall { min-height: ${u(56)}; }
.field.asking { color: ${shade(C.sky)}; }
.field:empty::before, .field .fraction > :empty::before {
  content: ''; display: inline-block; width: 0.55em; height: ${u(3)}; margin-top: 0.6em; border-radius: ${u(2)}; background: ${C.sky};
  animation: blink 1.1s steps(2) infinite;
}
.field.wrong { border-color: ${C.orange}; background: #fff0ea; color: ${shade(C.orange)}; animation: shake 0.5s ease-in-out; }
.field.right { border-color: ${C.green}; background: #dcfbea; color: ${shade(C.green, 0.3)}; }
.tick {
  position: absolute; right: ${u(-16)}; top: ${u(-16)}; width: ${u(25)}; z-index: 1;
  animation: pop 0.35s cubic-bezier(0.3, 1.7, 0.6, 1) both;
}
.tick svg { display: block; width: 100%; height: auto; }
@keyframes blink { to { opacity: 0; } }
`;

export const tick = () => drawing('tick', tickGlyph);

export function showRight(field: HTMLElement, answer: string, language: Language) {
  field.classList.remove('wrong', 'asking');
  field.classList.add('right');
  field.replaceChildren(...written(answer, language));
}
