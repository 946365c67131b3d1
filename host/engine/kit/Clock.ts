type Wait = {due: number; run: () => void; timer?: ReturnType<typeof setTimeout>};

/** Game time in ms. A pause stops it, together with everything that waits for it. */
export class Clock {
  private readonly waits = new Set<Wait>();
  private passed = 0;
  /** Undefined during a pause. */
  private since: number | undefined = performance.now();

  get now() {
    return this.passed + (this.since === undefined ? 0 : performance.now() - this.since);
  }
  get isRunning() {
    return this.since !== undefined;
  }
  after(ms: number, run: () => void) {
    const wait: Wait = {due: this.now + ms, run};
    this.waits.add(wait);
    if (this.since !== undefined) this.begin(wait);
  }
  pause() {
    this.passed = this.now;
    this.since = undefined;
    for (const {timer} of this.waits) clearTimeout(timer);
  }
  resume() {
    if (this.since !== undefined) return;
    this.since = performance.now();
    for (const wait of this.waits) this.begin(wait);
  }
  /** Also drops everything that still waits. */
  stop() {
    this.pause();
    this.waits.clear();
  }

  private begin(wait: Wait) {
    wait.timer = setTimeout(() => {
      this.waits.delete(wait);
      wait.run();
    }, wait.due - this.now);
  }
}
