import type {Language} from '../../../content/art/kit';
import {element} from '../kit/dom';
import {texts} from '../kit/texts';

export const writingStyle = `
.fraction {
  display: inline-grid; margin: 0 0.12em; font-size: 0.66em; line-height: 1.08; text-align: center; vertical-align: middle;
}
.fraction > * { min-width: 0.6em; min-height: 1.08em; padding: 0 0.14em; }
.fraction > :first-child { border-bottom: 0.09em solid; }
`;

export const fraction = (numerator: string, denominator: string) => {
  const stacked = element('span', 'fraction', element('span', '', numerator), element('span', '', denominator));
  stacked.setAttribute('role', 'math');
  stacked.setAttribute('aria-label', `${numerator}/${denominator}`);
  return stacked;
};

const withRemainder = (text: string, language: Language) =>
  text.replace(/^(\d+)r(?=\d*$)/, `$1${texts.remainder[language]}`);

/** An answer as school writes it, also a half-typed one: "3/4" is stacked, "7r2" gets its sign. */
export const written = (text: string, language: Language) =>
  withRemainder(text, language)
    .split(/(\d+\/\d*)/)
    .map((part, i) => {
      const [numerator = '', denominator = ''] = part.split('/');
      return i % 2 ? fraction(numerator, denominator) : part;
    });

/** Roughly how wide a text is, in em. */
export const widthOf = (text: string) =>
  [...text].reduce((sum, character) => sum + (character > '\u2000' ? 1 : /[\s.:,·]/.test(character) ? 0.3 : 0.59), 0);

/** Width of an answer in em, when it may break into two lines between words. */
export function answerWidth(text: string, language: Language) {
  const whole = widthOf(withRemainder(text, language).replace(/\d+\/(\d+)/g, '$1'));
  if (/^\d+r\d+$/.test(text)) return whole;
  const words = text.split(' ').map(widthOf);
  if (words.length > 1) return Math.min(whole, Math.max(...words, whole * 0.6));
  return /[\u4e00-\u9fff]/.test(text) && whole > 6 ? Math.ceil(whole / 2) : whole;
}
