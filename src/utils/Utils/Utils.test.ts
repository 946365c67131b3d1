import {change_api} from '#/common/Config';
import {Env} from '#/data/Enumerations';
import {saveServerTime} from '#/managers/env/serverClock';
import {
  canParseToJSON,
  formatRemoteString,
  formatShowText,
  getBigIconUrl,
  getSecurePhoneNumber,
  getSmallIconUrl,
  isPhoneNumber,
  isValid,
  shuffleArray,
  toAliyunLogJSON,
  toHump,
  toStringArray,
} from '.';

test('templates from the server are filled in, but never executed', () => {
  const user = {nickname: '小明 $&', coins: 1.5, kid: null, tags: ['a'], isNew: false};
  const self: Record<string, unknown> = {};
  self.self = self;
  const fill = (template: string) => formatRemoteString(template, user, {GLOBAL: {lang: 'zh-cn'}, self});
  const cases: [template: string, filled: string][] = [
    ['\\n 5$ {a}', '\\n 5$ {a}'],
    ['${ userInfo.nickname }: ${userInfo.coins}, ${userInfo.isNew}', '小明 $&: 1.5, false'],
    ['${extInfo.GLOBAL.lang}${userInfo.kid.name}${extInfo.a.b}', 'zh-cn'],
    ['${userInfo.tags}${extInfo.self}${userInfo.toString}', '["a"]'],
    ['${userInfo.coins + 1} ${alert(1)} ${userInfo} ${open', '${userInfo.coins + 1} ${alert(1)} ${userInfo} ${open'],
  ];
  expect(cases.map(([template]) => fill(template))).toEqual(cases.map(([, filled]) => filled));
  expect(formatRemoteString('hi ${userInfo.nickname}!')).toBe('hi !');

  // The server's clock is ahead of the device's.
  jest.useFakeTimers({now: 1000});
  saveServerTime(9000);
  const times = [Env.release, Env.develop].map(env => {
    change_api(true, env, '', '', '', '');
    return formatRemoteString('${Date.now()}');
  });
  expect(times).toEqual(['1000', '9000']);
  jest.useRealTimers();
});

test('texts', () => {
  const cases: [got: unknown, wanted: unknown][] = [
    [formatShowText('【3{{x}}】 a'), '3_xa'],
    [formatShowText(undefined), ''],
    [toHump('grade_sem_id_2'), 'gradeSemId2'],
    [toStringArray(['a%20b', undefined, {a: 1}, null]), ['a b', 'undefined', '{"a":1}', 'null']],
    [
      toAliyunLogJSON({a: {b: '&'}, c: '一 ', d: null, e: 1, f: undefined}),
      {a: '%7B%22b%22%3A%22%26%22%7D', c: '%E4%B8%80%20', d: 'null', e: 1, f: undefined},
    ],
    [['{}', '[1]', 'null', '"a"', '1', '{a'].map(canParseToJSON), [true, true, false, false, false, false]],
    [['13812345670', '138', '1381'].map(getSecurePhoneNumber), ['138*******0', '138', '1381']],
    [['13812345670', '12812345670', '138123456701', '+13812345670'].map(isPhoneNumber), [true, false, false, false]],
    [['a-b_12', 'a-b_1', 'a'.repeat(17), 'abc def', '一二三四五六'].map(isValid), [true, false, false, false, false]],
  ];
  expect(cases.map(([got]) => got)).toEqual(cases.map(([, wanted]) => wanted));
});

test('names of head pictures depend on the worn outfit', () => {
  expect([undefined, [], [2017, 2018, 12], [7001]].map(getBigIconUrl)).toEqual([
    'head/1000_2000_3000_4000_5000.png',
    'head/1000_2000_3000_4000_5000.png',
    'head/1000_2018_3000_4000_5000.png',
    'head/1000_2000_3000_4000_5000__7001.png',
  ]);
  expect(getSmallIconUrl([2017])).toBe('head/2017_3000_4000.png');
});

test('shuffling keeps all elements, and every order is equally likely', () => {
  const counts: Record<string, number> = {};
  for (let i = 0; i < 6000; i++) {
    const list = [1, 2, 3];
    shuffleArray(list);
    counts[list.join('')] = (counts[list.join('')] ?? 0) + 1;
  }
  expect(Object.keys(counts).sort()).toEqual(['123', '132', '213', '231', '312', '321']);
  expect(Math.min(...Object.values(counts))).toBeGreaterThan(800);
});
