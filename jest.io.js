// Tracks a test file's requests and file operations, so that tests can wait for these instead of a fixed time.

/** In ms. A timer of this length or more counts as a timeout. */
const SHORTEST_TIMEOUT = 500;

/** Wraps `fetch`, `indexedDB` and `setTimeout` of the window, and adds `finishIo` and `holdReply` (host/tests.d.ts). */
function trackIo(window) {
  const {fetch, indexedDB, setTimeout, clearTimeout} = window;
  const pending = new Set();
  let begun = 0;
  function track(work) {
    begun++;
    const end = Promise.allSettled([work]).then(() => pending.delete(end));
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

  // On a busy machine, the app's timeouts would expire before the backend answers. To test a timeout, use fake timers.
  const overdue = new Set();
  window.setTimeout = (callback, ms = 0, ...args) => {
    if (ms < SHORTEST_TIMEOUT) return setTimeout(callback, ms, ...args);
    const id = setTimeout(async () => {
      overdue.add(id);
      await finishIo();
      setTimeout(() => overdue.delete(id) && callback(...args));
    }, ms);
    return id;
  };
  window.clearTimeout = id => {
    overdue.delete(id);
    clearTimeout(id);
  };

  Object.assign(window, {finishIo, holdReply});
}

const eventOf = (target, ...types) =>
  new Promise(resolve => types.forEach(type => target.addEventListener(type, resolve)));

function deferred() {
  let resolve;
  const promise = new Promise(done => (resolve = done));
  return {promise, resolve};
}

module.exports = {trackIo};
