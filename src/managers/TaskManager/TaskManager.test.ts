import {device} from '../../../host/libraries/device';
import {Log} from '#/utils/LogUtils';
import {TaskManager} from '.';
import {registerFetch} from './registerFetch';

interface Task {
  priority?: number;
  timeout?: number;
  /** Registered with `registerTask`. */
  immediate?: boolean;
  /** Seconds until its promise settles; if absent, it returns none. */
  lasts?: number;
  fails?: boolean;
  /** What else it does when it starts. */
  also?: (bus: TaskManager, self: () => unknown) => void;
}

const HOUR = 3_600_000;
let start = 0;
/** "second event", in the order in which they happened. */
let story: string[] = [];
const tell = (what: string) => story.push(`${Math.round((Date.now() - start) / 1000)} ${what}`);

beforeEach(() => {
  jest.useFakeTimers();
  start = Date.now();
  story = [];
  jest.spyOn(console, 'debug').mockReturnValue();
  for (const level of ['i', 'd', 'e'] as const) {
    jest.spyOn(Log, level).mockImplementation((line, ...more) => {
      const [, told] = /^TaskManager (?:_sendTask |runFunc )(.*) : $/.exec(String(line)) ?? [];
      const name = more.find(value => /^[a-z]$/.test(String(value))) ?? '';
      if (told) tell(`${level}: ${told} ${name}`.trim());
    });
  }
});
afterEach(() => {
  device.set({appState: 'active'});
  jest.restoreAllMocks();
  jest.useRealTimers();
});

function register(bus: TaskManager, debugName: string, {immediate, lasts, fails, also, ...options}: Task) {
  const handler = () => {
    tell(debugName);
    also?.(bus, handler);
    if (lasts === undefined) {
      if (fails) throw new Error('at once');
      return undefined;
    }
    return new Promise<void>((resolve, reject) => {
      setTimeout(() => (fails ? reject(new Error('later')) : resolve()), lasts * 1000);
    });
  };
  bus[immediate ? 'registerTask' : 'registerAsyncTask']('Phase', handler, {debugName, ...options});
  return handler;
}

const cases: [string, Record<string, Task>, string][] = [
  ['no task is registered', {}, '0 over'],
  [
    'priorities run one after the other, the highest first; equal ones run in parallel',
    {
      e: {lasts: 1},
      d: {priority: 4, lasts: 1},
      a: {priority: 999, lasts: 1},
      c: {priority: 50, lasts: 2},
      b: {priority: 100, lasts: 1},
      f: {lasts: 1},
    },
    '0 a, 1 b, 2 c, 4 d, 5 e, 5 f, 6 over',
  ],
  [
    'a task that takes too long',
    {a: {priority: 1, lasts: 8}, b: {lasts: 4}},
    '0 a, 5 e: Promise TimeOut Error a, 5 b, 9 over',
  ],
  [
    'a task without a timeout',
    {a: {priority: 1, lasts: 8, timeout: -1}, b: {}},
    '0 a, 5 d: Promise TimeOut Warn a, 8 b, 8 over',
  ],
  [
    'an immediate task that returns a promise',
    {a: {priority: 1, immediate: true, lasts: 8}, b: {}},
    '0 a, 8 b, 8 over',
  ],
  [
    'if that promise fails, lower priorities are not awaited',
    {a: {priority: 2, immediate: true, lasts: 1, fails: true}, b: {priority: 1, lasts: 4}, c: {lasts: 4}},
    '0 a, 1 e: Promise Error, 1 b, 1 e: Promise Error, 1 c, 1 e: Promise Error, 1 over',
  ],
  [
    'other failures do not delay the rest',
    {
      a: {priority: 1, fails: true},
      b: {priority: 1, immediate: true, fails: true},
      c: {priority: 1, lasts: 2, fails: true},
      d: {},
    },
    '0 a, 0 e: Error a, 0 b, 0 e: Error b, 0 c, 2 e: Error c, 2 d, 2 over',
  ],
  [
    'a task removed while it runs is still awaited, and no other task is skipped',
    {a: {priority: 1, lasts: 8, also: (bus, self) => bus.unregisterAllTask(self)}, b: {priority: 1}, c: {}},
    '0 a, 0 b, 5 i: Callback Removed, 8 c, 8 over',
  ],
  [
    'tasks registered while others run are included if their priority is already waiting',
    {
      a: {
        priority: 2,
        also(bus) {
          register(bus, 'x', {priority: 1});
          register(bus, 'y', {});
        },
      },
      b: {priority: 1},
    },
    '0 a, 0 b, 0 x, 0 over',
  ],
  [
    'all tasks are removed while the first one runs',
    {a: {priority: 1, also: bus => bus.clearAllTask()}, b: {}},
    '0 a, 0 b, 0 over',
  ],
];
test.each(cases)('%s', async (_, tasks, expected) => {
  const bus = new TaskManager();
  for (const [name, task] of Object.entries(tasks)) register(bus, name, task);
  void bus.sendTask('Phase').then(() => tell('over'));
  await jest.advanceTimersByTimeAsync(20_000);
  expect(story.join(', ')).toBe(expected);
});

test('a handler can be registered only once for a condition', async () => {
  const bus = new TaskManager();
  const handler = jest.fn();
  bus.registerTask(['A', 'B'], handler);
  expect(() => bus.registerAsyncTask('A', handler, {priority: 1})).toThrow('registerOneTask error : repeat');
  bus.unregisterTask('C', handler);
  bus.unregisterTask('A', handler);
  bus.registerTask('A', handler, {priority: 1});
  await bus.sendTask('A');
  expect(handler).toHaveBeenCalledTimes(1);
});

test('the tick comes every twelve hours, but not in the background', async () => {
  const bus = new TaskManager();
  bus.registerTask('DailyTask', () => story.push(String((Date.now() - start) / HOUR)));
  const pass = (hours: number) => jest.advanceTimersByTimeAsync(hours * HOUR);

  await pass(23);
  device.set({appState: 'inactive'});
  device.set({appState: 'background'});
  await pass(0.5);
  device.set({appState: 'active'});
  await pass(1);
  device.set({appState: 'background'});
  await pass(13);
  device.set({appState: 'active'});
  await pass(12);
  expect(story).toEqual(['12', '24', '37.5', '49.5']);
});

test('a start that registers a guest fetches its data once, at the end; a login fetches it at once', async () => {
  registerFetch('Colours', () => tell('fetch'));
  for (const phase of ['AppLaunch', 'UserLogin', 'WillShowNavigation', 'ShowNavigation', 'UserLogin']) {
    tell(phase);
    await TaskManager.getInstance().sendTask(phase);
  }
  expect(story.join(', ')).toBe(
    '0 AppLaunch, 0 UserLogin, 0 WillShowNavigation, 0 ShowNavigation, 0 fetch, 0 UserLogin, 0 fetch',
  );
});
