// Runs in every frame before its scripts. All frames share one clock, which stands still until the driver moves it.
// Timers, display frames, `Date`, `performance.now`, the times of events, animations and the ends of sounds follow it.

/** Between two display frames, in ms. */
const FRAME = 16;
/** The browser really renders this often by the clock, in ms: it reports changed sizes only then. */
const RENDER = 200;

function makeClock(work) {
  const timers = new Map();
  let now = 0;
  let lastId = 0;
  let isFiring = false;

  /** A timer ends with the document that owns it. */
  function add(owner, run, delay, isRepeated = false) {
    // A timer that sets itself again at once must not stop the clock.
    const wait = Math.max(Math.ceil(delay) || 0, isFiring || isRepeated ? 1 : 0);
    timers.set(++lastId, {id: lastId, owner, run, at: now + wait, every: isRepeated && wait});
    return lastId;
  }
  function firstUntil(end) {
    let first;
    for (const timer of timers.values()) {
      if (!timer.owner.defaultView) timers.delete(timer.id);
      else if (timer.at <= end && (!first || timer.at < first.at)) first = timer;
    }
    return first;
  }

  /** Animation → the time up to which it has been moved. */
  const animations = new Map();
  function take(animation) {
    if (animations.has(animation) || animation.playState === 'finished') return;
    animations.set(animation, now);
    animation.pause();
    animation.currentTime = 0;
  }
  function moveAnimations() {
    for (const page of work.documents()) page.getAnimations().forEach(take);
    for (const [animation, since] of animations) {
      const {playState, effect, currentTime, playbackRate} = animation;
      const isAlive = playState !== 'idle' && effect.target?.ownerDocument.defaultView;
      const time = currentTime + (now - since) * playbackRate;
      if (isAlive && time < effect.getComputedTiming().endTime) {
        animation.currentTime = time;
        animations.set(animation, now);
      } else {
        animations.delete(animation);
        if (isAlive) animation.finish();
      }
    }
  }

  async function render() {
    moveAnimations();
    work.awaitFrame();
    await work.settle();
  }
  async function runUntil(end) {
    for (let timer = firstUntil(end); timer; timer = firstUntil(end)) {
      now = timer.at;
      if (timer.every) timer.at += timer.every;
      else timers.delete(timer.id);
      isFiring = true;
      try {
        timer.run();
      } catch (error) {
        reportError(error);
      }
      await work.settle();
      isFiring = false;
    }
    now = end;
  }
  async function advance(ms) {
    const end = now + ms;
    await work.settle();
    moveAnimations();
    do {
      await runUntil(Math.min(end, now + RENDER));
      await render();
    } while (now < end);
  }

  return {
    now: () => now,
    add,
    clear: id => void timers.delete(id),
    /** An animation that a script waits for ends on time, not at the next render. */
    follow(owner, animation) {
      take(animation);
      add(owner, moveAnimations, animation.effect.getComputedTiming().endTime);
    },
    advance,
  };
}

function followClock(clock, work) {
  const {now, clear} = clock;
  const timer = (run, delay, isRepeated) => clock.add(document, run, delay, isRepeated);
  const onFrame = run => timer(run, FRAME - (now() % FRAME));
  Object.assign(window, {
    setTimeout: (run, delay, ...input) => timer(() => run(...input), delay),
    setInterval: (run, delay, ...input) => timer(() => run(...input), delay, true),
    requestAnimationFrame: run => onFrame(() => run(now())),
    requestIdleCallback: run => onFrame(() => run({didTimeout: false, timeRemaining: () => FRAME})),
    clearTimeout: clear,
    clearInterval: clear,
    cancelAnimationFrame: clear,
    cancelIdleCallback: clear,
  });
  AbortSignal.timeout = delay => {
    const control = new AbortController();
    timer(() => control.abort(new DOMException('signal timed out', 'TimeoutError')), delay);
    return control.signal;
  };

  performance.now = now;
  // The speed of a finger is worked out from it.
  Object.defineProperty(Event.prototype, 'timeStamp', {get: now});
  const today = () => window.testStart + now();
  window.Date = new Proxy(Date, {
    apply: Real => new Real(today()).toString(),
    construct: (Real, input, Target) => Reflect.construct(Real, input.length ? input : [today()], Target),
    get: (Real, key) => (key === 'now' ? today : Real[key]),
  });

  const {animate} = Element.prototype;
  Element.prototype.animate = function (...input) {
    const animation = animate.apply(this, input);
    clock.follow(document, animation);
    return animation;
  };

  // A sound really starts, but is paused. When its time is over by the clock, it jumps to its end.
  const {play} = HTMLAudioElement.prototype;
  const ends = new WeakMap();
  HTMLAudioElement.prototype.play = function () {
    const finish = () => {
      if (this.paused || this.loop) return;
      const end = work.begin(document, 'end of a sound');
      for (const type of ['ended', 'pause', 'error', 'emptied']) this.addEventListener(type, end, {once: true});
      Object.assign(this, {currentTime: this.duration, playbackRate: 1});
    };
    this.playbackRate = 0;
    clear(ends.get(this));
    return play
      .call(this)
      .then(() => void ends.set(this, timer(finish, 1000 * (this.duration - this.currentTime))))
      .finally(work.begin(document, 'start of a sound'));
  };
}

if (window.testWork && !window.testClock) {
  window.testClock = top.testClock ?? makeClock(window.testWork);
  followClock(window.testClock, window.testWork);
}
