// Tracks a test file's requests and file operations, so that tests can wait for these instead of a fixed time.
const {performance} = require('node:perf_hooks');

/** In ms. A timer of this length or more counts as a timeout. */
const SHORTEST_TIMEOUT = 500;
/** In ms. After this time a request counts as lost, so that a test that waits for its reply fails. */
const LONGEST_WORK = 300_000;

/**
 * Wraps `fetch`, `indexedDB` and the timers of the window, and adds `finishIo` and `holdReply` (host/tests.d.ts).
 * Returns a function that tracks other work.
 */
function trackIo(window) {
  const {fetch, indexedDB, setTimeout, setInterval, clearTimeout} = window;
  const pending = new Set();
  let begun = 0;

  const idleTime = () => performance.eventLoopUtilization().idle;
  let pendingSince = 0;
  let waited = 0;
  /** The time in ms that this process has been idle with nothing pending. */
  const quietTime = () => (pending.size > 0 ? pendingSince : idleTime()) - waited;

  function track(work) {
    begun++;
    if (pending.size === 0) pendingSince = idleTime();
    const lost = deferred();
    const timer = globalThis.setTimeout(lost.resolve, LONGEST_WORK).unref();
    const end = Promise.race([Promise.allSettled([work]), lost.promise]).finally(() => {
      globalThis.clearTimeout(timer);
      pending.delete(end);
      if (pending.size === 0) waited += idleTime() - pendingSince;
    });
    pending.add(end);
    return work;
  }

  async function finishIo() {
    // After a tick, the code that awaited the last operation has started its next one.
    const tick = () => new Promise(resolve => globalThis.setTimeout(resolve));
    // Work that ends within the first tick counts too: its result may still have to be rendered.
    const ended = begun - pending.size;
    for (await tick(); pending.size > 0; await tick()) await Promise.all(pending);
    return begun > ended;
  }

  const holds = [];
  function holdReply(match) {
    const [asked, released] = [deferred(), deferred()];
    holds.push({match, asked, released});
    return {asked: asked.promise, release: released.resolve};
  }
  /** A request is under way until its body has arrived. */
  async function fetchWhole(input, init) {
    const reply = await fetch(input, init);
    const whole = new Response(reply.body && (await reply.arrayBuffer()), reply);
    return Object.defineProperty(whole, 'url', {value: reply.url});
  }
  window.fetch = async (input, init) => {
    const request = `${input} ${typeof init?.body === 'string' ? init.body : ''}`;
    const index = holds.findIndex(({match}) => request.includes(match));
    const [hold] = index < 0 ? [] : holds.splice(index, 1);
    const reply = track(fetchWhole(input, init));
    if (!hold) return reply;
    await Promise.allSettled([reply]);
    hold.asked.resolve();
    const signal = init?.signal;
    if (!signal?.aborted) await Promise.race([hold.released.promise, ...(signal ? [eventOf(signal, 'abort')] : [])]);
    signal?.throwIfAborted();
    return reply;
  };

  const open = indexedDB.open.bind(indexedDB);
  indexedDB.open = (...name) => {
    const request = open(...name);
    track(eventOf(request, 'success', 'error'));
    request.addEventListener('success', () => {
      const base = request.result;
      base.transaction = (...scope) => {
        // Looked up at each call, since a test may spy on the prototype.
        const transaction = Object.getPrototypeOf(base).transaction.apply(base, scope);
        track(eventOf(transaction, 'complete', 'abort'));
        return transaction;
      };
    });
    return request;
  };

  // Timeouts of the app, the tests and Jest only count quiet time, or they would expire on a slow machine: before the
  // backend replies, or while modules load. To test a timeout, use fake timers.
  const timeouts = new Map();
  const startTimer = isRepeated =>
    function start(callback, ms = 0, ...args) {
      if (ms < SHORTEST_TIMEOUT) return (isRepeated ? setInterval : setTimeout)(callback, ms, ...args);
      let end = quietTime() + ms;
      const id = setTimeout(check, ms);
      const next = (step, delay) => timeouts.set(id, setTimeout(step, delay));
      async function check() {
        await finishIo();
        const left = end - quietTime();
        if (timeouts.has(id)) next(left > 0 ? check : expire, left);
      }
      function expire() {
        end = quietTime() + ms;
        if (isRepeated) next(check, ms);
        else timeouts.delete(id);
        callback(...args);
      }
      timeouts.set(id, id);
      return id;
    };
  const stopTimer = id => {
    clearTimeout(timeouts.get(id) ?? id);
    timeouts.delete(id);
  };
  Object.assign(window, {
    setTimeout: startTimer(false),
    setInterval: startTimer(true),
    clearTimeout: stopTimer,
    clearInterval: stopTimer,
  });

  Object.assign(window, {finishIo, holdReply});
  return track;
}

const eventOf = (target, ...types) =>
  new Promise(resolve => types.forEach(type => target.addEventListener(type, resolve)));

function deferred() {
  let resolve;
  const promise = new Promise(done => (resolve = done));
  return {promise, resolve};
}

module.exports = {trackIo};
