import {device} from '../../host/libraries/device';
import {Log, prettyErrorStr} from './LogUtils';

/** Lines that the logger printed. The analytics module prints to the console too. */
const printed: unknown[][] = [];

beforeAll(() => {
  jest.useFakeTimers();
  for (const level of ['log', 'warn', 'error'] as const) {
    jest.spyOn(console, level).mockImplementation((...line: unknown[]) => {
      if (String(line[0]).startsWith('[id:')) printed.push([level, ...line]);
    });
  }
});

test('all levels print, and all but `i` send an analytics event', async () => {
  const self: Record<string, unknown> = {};
  self.self = self;
  const broken = {
    toString() {
      throw new Error('no text');
    },
  };

  Log.i('first', {code: 5});
  Log.d('text', {code: 5}, null, undefined, [1], self, new RangeError('far'));
  Log.d();
  Log.w('text', {code: 5}, null, [1, 2], broken);
  Log.e(new TypeError('gone'), {url: '/a?user_token=abc'});
  await jest.advanceTimersByTimeAsync(3000);

  expect(printed).toEqual([
    ['log', '[id:1]', 'first', {code: 5}],
    ['log', '[id:2]', 'text', {code: 5}, null, undefined, [1], self, new RangeError('far')],
    ['log', '[id:3]'],
    ['warn', '[id:4]', 'text', {code: 5}, null, [1, 2], broken],
    ['error', '[id:5]', new TypeError('gone'), {url: '/a?user_token=***'}],
    ['log', '[id:6]', 'checkLogServiceStatus'],
  ]);
  expect(device.events.map(({eventName, properties}) => [eventName, properties.fail_reason])).toEqual([
    ['debug', 'text,{"code":5},null,,[1],[object],RangeError: far'],
    ['debug', ''],
    ['warn', 'text,[object Object],,1,2,[object]'],
    ['error', 'TypeError: gone,[object Object]'],
  ]);
  expect(device.events[0]?.properties.dev_module_name).toBe('app');
  expect(device.log).toEqual([
    'crash report (warning): text,[object Object],,1,2,[object]',
    'crash report (error): TypeError: gone,[object Object]',
  ]);
});

test('any thrown value becomes one text', () => {
  const error = new RangeError('too far');
  expect(prettyErrorStr('Start', error, true)).toBe(
    `App Error(Fatal): Start -> \nRangeError: too far\n${error.stack ?? ''}`,
  );
  expect(prettyErrorStr()).toBe('App Error: Unknown Error -> \n{}\n');
  expect(prettyErrorStr('Start', {code: 5})).toBe('App Error: Start -> \n{\n  "code": 5\n}\n');
});
