import {motions} from '#/resource/generated';
import {figuresOf, getMedalLottieJson, lessonsOf, summaryLines} from './rules';

const counted = {rating: 'A', game_count_sum: 10, problem_count_sum: 63, question_right_sum: 50} as const;

test.each([
  [undefined, 0, [17, 17, 17, 13]],
  [{...counted, rating: undefined}, 0, [17, 17, 17, 13]],
  [counted, 123, [17, 17, 17, 15]],
  [{...counted, problem_count_sum: null as never}, 60, [17, 17, 17, 14]],
])('the encouragement over %j counts %d, in lines of %j letters', (report, count, lengths) => {
  const lines = summaryLines(report);
  expect(lines.map(line => line.length)).toEqual(lengths);
  expect(lines.join('')).toContain(`在${count}次互动中`);
});

test.each([
  ['A+', 'A_plus'],
  ['A', 'A'],
  ['B', 'B'],
  ...['B+', 'B-', 'C', '', undefined, 'constructor'].map(rating => [rating, 'B_sub'] as const),
] as const)('the medal for %s is %s', (rating, name) => {
  expect(getMedalLottieJson(rating)).toEqual({
    in: motions[`report_${name}_in`],
    loop: motions[`report_${name}_loop`],
  });
});

test('a record with missing members shows the rest', () => {
  const lesson_info = [{title: 'One', knowledge_point: ['a', '', null]}, null, {icon: 7}] as never;
  expect(lessonsOf({lesson_info})).toEqual([
    {title: 'One', points: ['a', '', '']},
    {title: '', points: []},
  ]);
  expect(lessonsOf({lesson_info: 'text' as never})).toEqual([]);
  const seen = figuresOf({game_count_sum: 0, problem_count_sum: null as never, duration: 3.5});
  expect(seen.map(({label, value}) => [label, value])).toEqual([
    ['游戏', 0],
    ['分钟', 1],
  ]);
});
