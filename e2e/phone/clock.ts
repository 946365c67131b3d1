/// <reference types="node" />
type Timer = {run(): void; at: number; every?: number};

/** Runs everything that was started before, with its promises. */
const turn = () => new Promise<void>(resolve => void setImmediate(resolve));

/** Counts how often the time of a phone has moved, for the thread of `watch.js`. */
export const steps = new Int32Array(new SharedArrayBuffer(4));

/**
 * The phone's time and its queue of tasks. The time moves only in `advance`. Real work, such as a request, is awaited
 * without moving it, so a busy machine changes nothing.
 */
export class Clock {
  /** In ms since the start. */
  now = 0;
  #tasks: (() => void)[] = [];
  #timers = new Map<number, Timer>();
  #lastTimer = 0;
  #open = 0;
  #wake?: () => void;

  /** `onError` gets what a task or a timer throws. `start`: the date at 0. */
  constructor(
    readonly start: number,
    private readonly onError: (error: unknown) => void,
  ) {}

  get date() {
    return this.start + this.now;
  }

  /** Queues a task behind those that wait. */
  post(task: () => void) {
    this.#tasks.push(task);
    this.#wake?.();
  }

  addTimer(run: () => void, delay = 0, isRepeated = false) {
    // A timer that sets itself again at once must not stop the clock.
    const wait = Math.max(Number(delay) || 0, 1);
    this.#timers.set(++this.#lastTimer, {run, at: this.now + wait, every: isRepeated ? wait : undefined});
    return this.#lastTimer;
  }
  removeTimer(id: number) {
    this.#timers.delete(id);
  }

  /** Awaits real work, and queues a task for its end. */
  await<T>(work: Promise<T>, done: (result: T) => void, failed: (error: unknown) => void) {
    this.#open++;
    const finish = (task: () => void) => {
      this.#open--;
      this.post(task);
    };
    work.then(
      result => finish(() => done(result)),
      (error: unknown) => finish(() => failed(error)),
    );
  }

  async #run(task: () => void) {
    try {
      task();
    } catch (error) {
      this.onError(error);
    }
    await turn();
  }
  #firstTimer() {
    let first: [id: number, timer: Timer] | undefined;
    for (const entry of this.#timers) if (!first || entry[1].at < first[1].at) first = entry;
    return first;
  }

  async advance(ms: number) {
    const end = this.now + ms;
    await turn();
    for (;;) {
      const task = this.#tasks.shift();
      if (task) {
        await this.#run(task);
        continue;
      }
      if (this.#open) {
        await new Promise<void>(resolve => (this.#wake = resolve));
        continue;
      }
      const [id, timer] = this.#firstTimer() ?? [];
      if (id === undefined || !timer || timer.at > end) break;
      this.now = Math.max(this.now, timer.at);
      steps[0]!++;
      if (timer.every) timer.at = this.now + timer.every;
      else this.#timers.delete(id);
      await this.#run(timer.run);
    }
    this.now = end;
  }
}
