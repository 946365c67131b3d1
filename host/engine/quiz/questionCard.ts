import {C, picture, shade} from '../../../content/art/kit';
import type {Question} from '../../../content/questions/types';
import {drawing, element} from '../kit/dom';
import type {Host} from '../kit/Host';
import {u} from '../kit/unit';

// Upright, the heading and what it asks about are one card; on a wide screen the second stands below, beside the answers.
export const questionCardStyle = `
.heading, .shown .card {
  box-sizing: border-box; padding: ${u(12)}; border-radius: ${u(22)}; background: ${C.white};
  box-shadow: 0 ${u(5)} 0 #b9d9ee; text-align: center;
}
.heading { grid-area: heading; padding-top: ${u(27)}; }
.heading h2 {
  margin: 0; color: ${C.ink}; font: inherit; font-size: ${u(23)}; line-height: 1.25;
  text-wrap: balance; outline: none;
}
.heading b { color: ${shade(C.orange)}; font-weight: inherit; font-size: 1.35em; line-height: 1; }
.shown { grid-area: shown; }
.shown svg { display: block; width: 100%; height: auto; }
.shown .sum { color: ${C.ink}; font-size: ${u(32)}; line-height: ${u(42)}; }
.heading h2, .shown .card > * { animation: arrive 0.4s cubic-bezier(0.3, 1.4, 0.6, 1) both; }
.shown .card:has(.picture + .field) { display: grid; grid-template-columns: minmax(0, 1fr) auto; align-items: center; gap: ${u(12)}; }
@container game (orientation: portrait) {
  .pictured .heading { padding-bottom: ${u(9)}; border-radius: ${u(22)} ${u(22)} 0 0; box-shadow: none; }
  .shown .card { padding-top: 0; border-radius: 0 0 ${u(22)} ${u(22)}; }
}
@container game (orientation: landscape) {
  .heading { padding: ${u(24)} ${u(12)} ${u(9)}; }
  .shown { container-type: size; display: grid; place-items: center; }
  .shown .card { --rest: ${u(29)}; width: min(100cqw, (100cqh - var(--rest)) * 1.6 + 24 * var(--u)); }
  .shown .card:has(.sum) { --rest: ${u(71)}; }
  .shown .card:has(.picture + .field) { width: min(100cqw, (100cqh - var(--rest)) * 1.6 + 102 * var(--u)); }
}
/* After a mistake: look again. */
.task:has(.wrong) .shown .picture { animation: look 0.6s 0.4s ease-in-out; }
@keyframes look { 50% { transform: scale(1.07); } }
@keyframes arrive { from { transform: translateY(8%) scale(0.94); opacity: 0; } }
`;

const signs: Record<string, string> = {'-': '−', '*': '×', '/': '÷'};
const spaced = (sum: string) => sum.replace(/[-+*/=]/g, sign => ` ${signs[sign] ?? sign} `);

/** The field takes the place of what is asked for, or stands at the end. */
function sumLine(text: string, field?: HTMLElement) {
  const [before = '', after = ''] = field ? text.split('?') : [text];
  return element('div', 'sum', spaced(before), ...(field ? [field] : []), spaced(after));
}

/** What is asked, and what it is about when the cards don't show it themselves. A typed answer stands in its `field`. */
export function questionCard({ask, text, show}: Question, language: Host['language'], field?: HTMLElement) {
  // Who can't read yet finds the number.
  const words = ask[language].split(/(\d+)/).map((part, i) => (i % 2 ? element('b', '', part) : part));
  const heading = element('h2', '', ...words);
  heading.tabIndex = -1;
  const top = element('div', 'heading', heading);
  const card = element('div', 'card');
  if (show.length) card.append(drawing('picture', picture(320, 200, show)));
  if (text) card.append(sumLine(text, field));
  else if (field) card.append(field);
  return card.hasChildNodes() ? [top, element('div', 'shown', card)] : [top];
}
