import {AsyncTaskQueue} from './AsyncTaskQueue';

const settle = () => new Promise(resolve => setTimeout(resolve));

/** A queue whose tasks record their start and run until the test calls `end`. */
function stage() {
  const queue = new AsyncTaskQueue();
  const started: string[] = [];
  const ends: Record<string, (failure?: Error) => void> = {};
  return {
    queue,
    started,
    add: (name: string, list?: string) =>
      queue.add(() => {
        started.push(name);
        return new Promise<void>((resolve, reject) => {
          ends[name] = failure => (failure ? reject(failure) : resolve());
        });
      }, list),
    async end(name: string, failure?: Error) {
      ends[name]!(failure);
      await settle();
    },
  };
}

test('tasks of one list run one after the other, and lists do not wait for each other', async () => {
  const {add, end, started} = stage();
  for (const name of ['a', 'b', 'c']) add(name);
  add('game', 'cocos');
  expect(started).toEqual(['a', 'game']);
  await end('a');
  expect(started).toEqual(['a', 'game', 'b']);
  await end('b');
  expect(started).toEqual(['a', 'game', 'b', 'c']);
});

test('a failed task blocks its list until the list is cleared, and cleared tasks never run', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  const {add, end, started, queue} = stage();
  add('fails');
  add('waits');
  await end('fails', new Error('no login'));
  expect(started).toEqual(['fails']);

  queue.clearAllTasks();
  add('runs');
  add('dropped');
  queue.clearAllTasks();
  add('new');
  add('newer');
  await end('runs');
  expect(started).toEqual(['fails', 'runs', 'new']);
  await end('new');
  expect(started).toEqual(['fails', 'runs', 'new', 'newer']);
});
