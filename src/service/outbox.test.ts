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
});
