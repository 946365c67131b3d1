// @ts-check
// Tracks a test file's requests and file operations, so that tests can wait for these instead of a fixed time.

/** In ms. After this time, work counts as lost, so that `finishIo` always ends. */
const WORK_TIMEOUT = 300_000;

/**
 * Wraps `fetch` and `indexedDB` of the window, and adds `finishIo` and `holdReply` (host/tests.d.ts). Returns a function
 * that tracks other work.
 * @param {Pick<typeof globalThis, 'fetch' | 'indexedDB'>} window
 */
function trackIo(window) {
  const {fetch, indexedDB} = window;
  /** @type {Set<Promise<unknown>>} */
  const pending = new Set();
  let begun = 0;

  /** @template Result @param {Promise<Result>} work */
  function track(work) {
    begun++;
    const lost = deferred();
    const timer = setTimeout(lost.resolve, WORK_TIMEOUT).unref();
    const end = Promise.race([Promise.allSettled([work]), lost.promise]).finally(() => {
      clearTimeout(timer);
      pending.delete(end);
    });
    pending.add(end);
    return work;
  }

  async function finishIo() {
    // After a tick, the code that awaited the last operation has started its next one.
    const tick = () => new Promise(resolve => setTimeout(resolve));
    // Work that ends within the first tick counts too: its result may still have to be rendered.
    const ended = begun - pending.size;
    for (await tick(); pending.size > 0; await tick()) await Promise.all(pending);
    return begun > ended;
  }

  /** @type {{match: string, asked: Deferred, released: Deferred}[]} */
  const holds = [];
  /** @param {string} match */
  function holdReply(match) {
    const [asked, released] = [deferred(), deferred()];
    holds.push({match, asked, released});
    return {asked: asked.promise, release: released.resolve};
  }
  /**
   * A request is under way until its body has arrived.
   * @param {RequestInfo | URL} input @param {RequestInit} [init]
   */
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

  Object.assign(window, {finishIo, holdReply});
  return track;
}

/** @param {EventTarget} target @param {string[]} types */
const eventOf = (target, ...types) =>
  new Promise(resolve => types.forEach(type => target.addEventListener(type, resolve)));

/** @typedef {ReturnType<typeof deferred>} Deferred */
function deferred() {
  let resolve = () => {};
  /** @type {Promise<void>} */
  const promise = new Promise(done => (resolve = done));
  return {promise, resolve};
}

module.exports = {trackIo};
