/*
 * Checks the table of recommended formulas and the draws from it. A draw is kept in the shared
 * table, so later tests see the draws of earlier ones.
 */
import {act, renderHook} from '@testing-library/react';
import {canExplain} from '#/common/rules/formula';
import {updateRecommends, useRecommendExplains} from './ExplainManager';
import {recommends} from './recommends';

test('each formula can be explained', () => {
  const formulas = Object.values(recommends).flatMap(({common, recommend}) => [...common, ...recommend]);
  expect(formulas.filter(formula => !canExplain(formula))).toEqual([]);
});

test('a new draw updates all views, and applies to its grade only', () => {
  const list = (grade: string) => renderHook(useRecommendExplains, {initialProps: grade});
  const shown = list('41_1');
  expect(shown.result.current).toEqual(recommends[41]!.recommend);

  const random = jest.spyOn(Math, 'random').mockReturnValue(0);
  act(() => updateRecommends('41'));
  // Random 0 takes place 0 twice. The last formula has moved there after the first draw, so it is
  // the second pick.
  const pick = [recommends[41]!.common[0], recommends[41]!.common.at(-1)];
  expect([shown.result.current, list('41').result.current]).toEqual([pick, pick]);
  shown.rerender('31_0');
  expect(shown.result.current).toEqual(recommends[31]!.recommend);

  // Both draws hit the same formula, which the pool holds several times.
  random.mockReturnValueOnce(4.5 / 20).mockReturnValueOnce(7.5 / 19);
  // Draws place 4 of 20, then 7 of the remaining 19. The repeated formula is skipped, which leaves
  // one.
  act(() => updateRecommends('51'));
  expect(shown.result.current).toEqual(['63÷(12-5)']);
});

// The nearest grade counts: 10 goes to 11, 61 to 51, and an empty grade is read as 0.
test.each([
  ['10_0', '11'],
  ['61_1', '51'],
  ['', '11'],
])('grade "%s" has the formulas of grade %s', (grade, key) => {
  const {result} = renderHook(useRecommendExplains, {initialProps: grade});
  const {current, recommend} = recommends[key]!;
  expect(result.current).toEqual(current.length ? current : recommend);
  act(() => updateRecommends(grade));
  expect(result.current).toEqual(recommends[key]!.current);
});
