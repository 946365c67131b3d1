/** @jest-environment node */
import {GRADE_MAP, GRADE_MAP_EN} from '#/common/Constants';
import {canExplain, explainFormula} from '#/common/rules/formula';
import {CARD_LINK_PREFIX} from '#/data/webPages';
import {lecturesOf} from './lectures';
import {questionCards} from './questionCards';

const grades = {zh: GRADE_MAP, en: GRADE_MAP_EN};
const places = (['zh', 'en'] as const).flatMap(language =>
  grades[language].flatMap(grade => ['1', '2', '3'].map(category => [language, String(grade), category] as const)),
);

test.each(places)(
  '%s, grade %s, category %s: every formula is explained with numbers that its grade knows',
  (...place) => {
    const formulas = lecturesOf(...place).flatMap(({texts}) => texts);
    expect(formulas.length).toBeGreaterThan(5);
    // Counts within one grade and category; the same formula may come back in another.
    expect(formulas).toHaveLength(new Set(formulas).size);
    const lines = formulas.map(formula => {
      // A formula that cannot be explained becomes its own text with a question mark, which both
      // patterns below reject.
      const {start, steps, result} = explainFormula(formula) ?? {start: [], steps: [], result: [{text: `${formula}?`}]};
      return [start, ...steps.map(({line}) => line), result].map(line => line.map(({text}) => text).join('')).join(' ');
    });
    // A minus is negative only at the start or after a space, bracket or equals sign, so 7-2
    // passes. Grades below 41 also may not meet fractions or decimal points.
    const unknown = Number(place[1]) < 41 ? /(^|[ (=])-|[?{.]/ : /(^|[ (=])-|\?/;
    expect(lines.filter(line => unknown.test(line))).toEqual([]);
  },
);

test('five question cards are explained, and each of the other three is wrong in its own way', () => {
  const outcomes = questionCards.map(({text}) => {
    // Text that starts with the prefix splits into an empty first piece and the formula, so
    // anything in `before` makes it foreign.
    const [before, formula] = text.split(CARD_LINK_PREFIX);
    if (before || !formula) return 'foreign';
    try {
      return canExplain(decodeURIComponent(formula)) ? 'explained' : 'unsolved';
    } catch {
      // `decodeURIComponent` throws on a broken escape such as a lone %.
      return 'malformed';
    }
  });
  const explained = Array.from({length: 5}, () => 'explained');
  expect(outcomes).toEqual([...explained, 'foreign', 'malformed', 'unsolved']);
});
