import {range} from 'es-toolkit';
import {DataDB} from './DataDB';
import type {Reply} from './HttpService';
import {outbox} from './outbox';

type Choice = {grade?: number; level?: number};

test('of a value, the latest change follows the one under way, and what an older version has stored is sent too', async () => {
  DataDB.init();
  DataDB.setUserItemObj('choice', {grade: 41});
  const replies: ((reply: Reply<true>) => void)[] = [];
  const send = jest.fn((_: Choice[]) => new Promise<Reply<true>>(resolve => void replies.push(resolve)));
  const choice = outbox<Choice>({storageKey: 'choice', join: (waiting, change) => ({...waiting, ...change}), send});

  const sent = [1, 2, 3].map(level => choice().add({level}));
  const isNewerHere = choice().beforeFetch();
  await finishIo();
  expect(send.mock.calls).toEqual([[[{grade: 41, level: 1}]]]);
  replies[0]!({});
  await finishIo();
  replies[1]!({data: true});
  await Promise.all(sent);
  expect(send.mock.calls.slice(1)).toEqual([[[{grade: 41, level: 3}]]]);
  expect([(await isNewerHere)(), DataDB.getUserItemList('choice')]).toEqual([false, []]);

  // A grade that the server has accepted is not sent again with a level chosen in the meantime.
  void choice().add({grade: 42});
  void choice().add({level: 4});
  replies[2]!({data: true});
  await finishIo();
  expect(send.mock.calls.slice(2)).toEqual([[[{grade: 42}]], [[{level: 4}]]]);
});

test('a server that fails is asked less often, up to once a minute, until it answers', async () => {
  jest.useFakeTimers();
  const began = Date.now();
  const asked: number[] = [];
  const send = async (): Promise<Reply<true>> => {
    asked.push((Date.now() - began) / 1000);
    return asked.length === 6 ? {data: true} : {};
  };
  const results = outbox<Choice>({storageKey: 'results', send});
  void results().add({level: 1});
  await jest.advanceTimersByTimeAsync(600_000);
  void results().add({level: 2});
  await jest.advanceTimersByTimeAsync(10_000);
  expect(asked).toEqual([0, 10, 30, 70, 130, 190, 600, 610]);
});

test('an entry whose error can pass is kept, but holds up later ones for ten minutes at most', async () => {
  jest.useFakeTimers();
  const errors: Record<number, string[]> = {1: ['1301', ...Array(20).fill('')], 2: ['1102'], 3: Array(50).fill('')};
  const accepted: number[] = [];
  async function send([{level = 0} = {}]: Choice[]): Promise<Reply<true>> {
    const code = errors[level]?.shift();
    if (code !== undefined) return {error: {code}};
    accepted.push(level);
    return {data: true};
  }
  const answers = outbox<Choice>({storageKey: 'answers', batchSize: 1, send});
  // Each `add` also sends the oldest entry again.
  for (let level = 1; level <= 21; level++) await answers().add({level});
  await jest.advanceTimersByTimeAsync(60_000);
  expect(accepted).toEqual([1]);
  await jest.advanceTimersByTimeAsync(600_000);
  expect(accepted).toEqual([1, ...range(4, 22)]);
});

test('what the server refuses is dropped, but rewards are kept', async () => {
  DataDB.init();
  const send = async () => ({error: {code: '6001', msg: ''}});
  const boxes = [false, true].map(keepsRefused => outbox<Choice>({storageKey: `${keepsRefused}`, keepsRefused, send}));
  await Promise.all(boxes.map(box => box().add({level: 1})));
  expect(boxes.map(box => box().waiting)).toEqual([undefined, {level: 1}]);
});
