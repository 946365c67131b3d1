import {C, inLanguage, type Language, picture, shade} from '../../../content/art/kit';
import type {Question} from '../../../content/questions/types';
import {drawing, element} from '../kit/dom';
import {u} from '../kit/unit';
import type {Input} from './Input';
import {widthOf, written} from './writing';

// On an upright screen, the heading and the picture share one card. On a wide screen, the picture has its own card
// below, beside the answers. If there is not enough height, the picture shrinks.
export const questionCardStyle = `
.heading, .shown .card {
  box-sizing: border-box; padding: ${u(12)}; border-radius: ${u(22)}; background: ${C.white};
  box-shadow: 0 ${u(5)} 0 var(--edge); text-align: center;
}
.heading { grid-area: heading; padding-top: ${u(27)}; }
.heading h2 {
  margin: 0; color: ${C.ink}; font: inherit; font-size: ${u(23)}; line-height: 1.25;
  text-wrap: balance; word-break: keep-all; outline: none;
}
.heading b { color: ${shade(C.orange, 0.5)}; font-weight: inherit; font-size: 1.35em; line-height: 0.9; }
.heading .clause { display: inline-block; }
.heading .long { font-size: ${u(19)}; }
.heading .story { font-size: ${u(17)}; }
.heading :is(.long, .story) b { font-size: 1.15em; }
.shown { grid-area: shown; min-height: 0; display: flex; flex-direction: column; justify-content: center; }
.shown .card { min-height: 0; display: flex; flex-direction: column; gap: ${u(6)}; container-type: inline-size; }
.shown .room { min-height: 0; aspect-ratio: 1.6; container-type: size; display: grid; place-items: center; }
.shown .canvas { position: relative; width: min(100cqw, 160cqh); aspect-ratio: 1.6; }
.canvas > .picture > svg { display: block; width: 100%; height: auto; }
.shown .sum {
  flex: none; display: flex; flex-wrap: wrap; align-items: center; justify-content: center; gap: 0 0.2em;
  color: ${C.ink}; line-height: 1.2; white-space: pre;
  font-size: clamp(21 * var(--u), (100cqw - var(--field) * var(--u)) / var(--length), 32 * var(--u));
}
.shown .sum:only-child { margin: ${u(16)} 0; }
.sum .unit { font-size: 0.7em; }
.heading h2, .shown .card > * { animation: arrive 0.4s cubic-bezier(0.3, 1.4, 0.6, 1) backwards; }
@container game (orientation: portrait) {
  .pictured .heading { padding-bottom: ${u(9)}; border-radius: ${u(22)} ${u(22)} 0 0; box-shadow: none; }
  .shown .card { margin-top: -1px; padding-top: 0; border-radius: 0 0 ${u(22)} ${u(22)}; }
}
@container game (orientation: landscape) {
  .heading { padding: ${u(24)} ${u(12)} ${u(9)}; }
}
/* After a mistake: look again. */
.task:has(.answer.wrong, .field.wrong) .canvas { animation: look 0.6s 0.4s ease-in-out; }
@keyframes look { 50% { transform: scale(1.07); } }
@keyframes arrive { from { transform: translateY(8%) scale(0.94); opacity: 0; } }
`;

/** Room that the field takes in a formula, in units. */
const fieldWidth = ({answer}: Question) => Math.max(66, 22 + 36 * Math.min(answer.length, 4));

/** The field replaces the blank, or is added at the end. */
export function sumLine(question: Question, language: Language, field?: HTMLElement) {
  const {text, unit} = question;
  const parts = text.split(/(\(\)|\{\{\d+\/\d+\}\}|[-+×÷=<>≈])/).filter(Boolean);
  const terms = parts.map(part => {
    if (part === '()') return field ?? '?';
    return element('span', '', ...written(part.replace(/[{}]/g, '').replace('-', '−'), language));
  });
  const line = element('div', 'sum', ...terms);
  if (field && !parts.includes('()')) line.append(field);
  if (field && unit) line.append(element('span', 'unit', unit[language]));
  const characters = text.replace(/\(\)|\{\{\d+\/|\}\}/g, '') + (unit?.[language] ?? '');
  line.style.setProperty('--length', (widthOf(characters) + 0.2 * parts.length + 0.1).toFixed(2));
  line.style.setProperty('--field', String(field ? fieldWidth(question) : 0));
  return line;
}

const chineseWords = new Intl.Segmenter('zh', {granularity: 'word'});
/** Chinese has no spaces: a line may break between words, but not between a number and its measure word. */
const withBreaks = (text: string) =>
  [...chineseWords.segment(text)].flatMap(({segment}, i) =>
    i > 0 && /^[\u4e00-\u9fff]/.test(segment) ? [element('wbr', ''), segment] : segment,
  );

/** Numbers are bold, so that children who can't read yet find them. */
const marked = (text: string, language: Language) =>
  text.split(/([$¥]?\d+(?:[./:,]\d+)*°?)/).flatMap((part, i) => {
    const pieces = written(part, language);
    if (i % 2) return element('b', '', ...pieces);
    return pieces.flatMap(piece => (typeof piece === 'string' ? withBreaks(piece) : piece));
  });

export function heading(ask: string, language: Language) {
  const width = widthOf(ask);
  const size = width > 34 ? 'story' : width > 24 ? 'long' : '';
  // A line of Chinese ends with a clause if the question is short or has two clauses.
  const clauses = ask.split(/(?<=[，。？：])/);
  const words =
    clauses.length === 2 || width < 16
      ? clauses.map(clause => element('span', 'clause', ...marked(clause, language)))
      : marked(ask, language);
  const made = element('h2', size, ...words);
  made.tabIndex = -1;
  return element('div', 'heading', made);
}

/** The question, with a picture or a sum unless the cards show it themselves. */
export function questionCard(question: Question, language: Language, {field, overlay}: Input) {
  const {ask, text, show} = question;
  const card = element('div', 'card');
  if (show.length || overlay) {
    const canvas = element('div', 'canvas', drawing('picture', picture(320, 200, inLanguage(show, language))));
    if (overlay) canvas.append(overlay);
    card.append(element('div', 'room', canvas));
  }
  if (text || field) card.append(sumLine(question, language, field));
  const top = heading(ask[language], language);
  return card.hasChildNodes() ? [top, element('div', 'shown', card)] : [top];
}
