import {createElement} from 'react';
import {Strings} from './index';

afterEach(() => Strings.setLanguage('zh-cn'));

test('texts follow the language', () => {
  expect(Strings.have_known).toBe('知道了');
  Strings.setLanguage('en-us');
  expect(Strings.have_known).toBe('Got it');
});

test.each([
  ['第{0}章', [3], '第3章'],
  ['Clear {1} levels of {0} first', ['Nim', 0], 'Clear 0 levels of Nim first'],
  ['{0} time{1} today', ['{1}', ''], '{1} time today'],
  ['{0}% loaded', [], '{0}% loaded'],
])('formatString fills %j with %j', (text, values, filled) => {
  expect(Strings.formatString(text, ...values)).toBe(filled);
});

test('formatString keeps styled elements, in order, for a text view', () => {
  const coins = createElement('Text', null, 10);
  expect(Strings.formatString('You got {0} coins', coins)).toEqual([
    'You got ',
    expect.objectContaining({props: {children: 10}}),
    ' coins',
  ]);
});
