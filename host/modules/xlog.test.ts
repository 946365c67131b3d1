import * as files from '../libraries/files';

const FOLDER = '/data/files/log/';

/** Each start of the app loads the module again. */
async function start() {
  jest.resetModules();
  const {xlog} = jest.requireActual<typeof import('./xlog')>('./xlog');
  await xlog.openAppender(FOLDER, 'App');
  return xlog;
}
const read = async (name: string) => new TextDecoder().decode(await files.load(FOLDER + name));

test('one file per day, ten are kept, and the last lines of a run are there after the next start', async () => {
  jest.useFakeTimers({now: new Date(2026, 2, 1, 9), doNotFake: ['setTimeout', 'setImmediate', 'queueMicrotask']});
  const first = await start();
  for (let day = 1; day <= 12; day++) {
    first.write('i', `day ${day}`);
    await first.appenderFlush(true);
    jest.setSystemTime(new Date(2026, 2, day + 1, 9));
  }
  const names = await files.list(FOLDER);
  expect([names.length, names[0], names.at(-1)]).toEqual([10, 'App_20260303.xlog', 'App_20260312.xlog']);

  first.write('i', 'morning');
  await first.appenderFlush(true);
  first.write('e', 'the end');
  window.dispatchEvent(new Event('pagehide'));
  const second = await start();
  second.write('d', 'again');
  await second.appenderFlush(true);
  expect(await read('App_20260313.xlog')).toBe('[I][09:00:00] morning\n[E][09:00:00] the end\n[D][09:00:00] again\n');
  jest.useRealTimers();
});
