import type {Language} from '../../../content/art/kit';
import {element} from '../kit/dom';
import {texts} from '../kit/texts';

export const writingStyle = `
.fraction {
  display: inline-grid; margin: 0 0.12em; font-size: 0.66em; line-height: 1.08; text-align: center; vertical-align: middle;
}
.fraction > * { min-width: 0.6em; min-height: 1.08em; padding: 0 0.14em; }
.fraction > :first-child { border-bottom: 0.09em solid; }
.unknown { padding: 0 0.06em; font-family: serif; font-style: italic; font-weight: bold; line-height: 1; }
`;

const fraction = (numerator: string, denominator: string) => {
  const stacked = element('span', 'fraction', element('span', '', numerator), element('span', '', denominator));
  stacked.setAttribute('role', 'math');
  stacked.setAttribute('aria-label', `${numerator}/${denominator}`);
  return stacked;
};

const withRemainder = (text: string, language: Language) =>
  text.replace(/^(\d+)r(?=\d*$)/, `$1${texts.remainder[language]}`);

/**
 * Text as school writes it, also a half-typed answer: "3/4" is stacked and "7r2" gets its sign. An x is set in italics,
 * since the rounded font's looks like a times sign.
 */
export const written = (text: string, language: Language) =>
  withRemainder(text, language)
    .replace(/(?<=[\dx])-(?=[\dx])/g, '−')
    .split(/(\d+\/\d*|(?<![A-Za-z])x(?![a-z]))/)
    .map((part, i) => {
      if (i % 2 === 0) return part;
      const [numerator = '', denominator = ''] = part.split('/');
      return part === 'x' ? element('i', 'unknown', part) : fraction(numerator, denominator);
    });

const widths: [RegExp, number][] = [
  [/[\s.:,·iljtfr()[\]]/, 0.35],
  [/[MWmw\u2000-\uffff]/, 1],
  [/[A-Z]/, 0.72],
];
/** Roughly how wide a text is, in em. */
export const widthOf = (text: string) =>
  [...text].reduce((sum, character) => sum + (widths.find(([kind]) => kind.test(character))?.[1] ?? 0.59), 0);

/** Width of an answer in em, when it may break into two lines between words. */
export function answerWidth(text: string, language: Language) {
  const whole = widthOf(withRemainder(text, language).replace(/\d+\/(\d+)/g, '$1'));
  if (/^\d+r\d+$/.test(text)) return whole;
  const words = text.split(' ').map(widthOf);
  if (words.length > 1) return Math.min(whole, Math.max(...words, whole * 0.6));
  return /[\u4e00-\u9fff]/.test(text) && whole > 6 ? Math.ceil(whole / 2) : whole;
}
