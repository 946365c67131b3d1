// Runs in every frame before its scripts and before clock.js. It tracks real work (requests, storage, decoding,
// rendering), so that the test's clock can wait for it: however slow the machine is, work takes no clock time.

/** The browser's limit for one server. While this many requests hang, it queues all others, images and sounds too. */
const CONNECTIONS = 6;
/** Real ms between two checks for unfinished work. Only the speed of a test depends on it. */
const LOOK_AGAIN = 20;
/** Real ms after which the server is asked whether it holds a load back. */
const ASK_AFTER = 500;
/** Real ms after which the test fails with a list of what is still open. */
const STUCK = 90_000;

function makeWork() {
  const {setTimeout, clearTimeout, requestAnimationFrame, fetch} = window;
  const realNow = performance.now.bind(performance);
  const jobs = new Set();
  /** Requests that the server never answers, until they are aborted. */
  const hanging = new Set();
  let wake;
  let isDirty = false;

  const {port1, port2} = new MessageChannel();
  const post = port2.postMessage.bind(port2);
  const nextTask = () =>
    new Promise(resolve => {
      port1.onmessage = resolve;
      post(0);
    });
  const documentsIn = page => [
    page,
    ...[...page.getElementsByTagName('iframe')].flatMap(({contentDocument: inner}) =>
      inner ? documentsIn(inner) : [],
    ),
  ];
  const documents = () => documentsIn(document);
  /** For each document, the function that ends its loading job. */
  const loading = new WeakMap();

  /** A job ends with its document. `address` marks a load by an element; `canQueue`: see CONNECTIONS. */
  function begin(owner, name, more, list = jobs) {
    const job = {owner, name, ...more};
    list.add(job);
    return () => {
      if (!list.delete(job)) return;
      isDirty = true;
      wake?.();
    };
  }
  function openJobs() {
    // A new frame shows an empty page until its first one arrives.
    for (const page of documents()) {
      if (page.URL !== 'about:blank' && page.readyState === 'complete') loading.get(page)?.();
      else if (!loading.has(page)) loading.set(page, begin(page, 'iframe', {address: ''}));
    }
    for (const list of [jobs, hanging]) for (const job of list) if (!job.owner.defaultView) list.delete(job);
    return [...jobs].filter(({canQueue}) => !canQueue || hanging.size < CONNECTIONS);
  }

  /** An element cannot read the reply's headers as `fetch` does, so the server is asked what it holds back. */
  async function dropHeldLoads() {
    const loads = [...jobs].filter(({address}) => address !== undefined);
    if (loads.length === 0) return;
    const {requests} = await (await fetch('/admin/log')).json();
    const held = requests.filter(({heldFor, status}) => heldFor && !status);
    const isHeld = ({name, address}) => held.some(({heldFor, path}) => heldFor === name && address.includes(path));
    const isFrameHeld = held.some(({heldFor}) => heldFor === 'iframe');
    for (const job of loads) if (job.name === 'iframe' ? isFrameHeld : isHeld(job)) jobs.delete(job);
  }

  /** Resolves when no job is open and the last one to end has started no other. */
  async function settle() {
    const began = realNow();
    let asked = began;
    do {
      for (let open = openJobs(); open.length > 0; open = openJobs()) {
        if (realNow() - began > STUCK) throw new Error(`Work that never ends: ${open.map(describe).join(', ')}`);
        if (realNow() - asked > ASK_AFTER) {
          asked = realNow();
          await dropHeldLoads();
        }
        let timer;
        await new Promise(resolve => {
          wake = resolve;
          timer = setTimeout(resolve, LOOK_AGAIN);
        });
        clearTimeout(timer);
      }
      isDirty = false;
      await nextTask();
    } while (isDirty || openJobs().length > 0);
  }
  const describe = ({name, address = ''}) => `${name} ${address}`.trim();

  let endFrame;
  /** Layout events and the events of animations come with a frame that the browser really renders. */
  function awaitFrame() {
    if (endFrame) return;
    endFrame = begin(document, 'frame');
    requestAnimationFrame(() => {
      endFrame();
      endFrame = undefined;
    });
  }

  return {
    begin,
    hang: owner => begin(owner, 'request', {}, hanging),
    /** A task is queued: `settle` takes another turn. */
    touch: () => (isDirty = true),
    documents,
    awaitFrame,
    settle,
  };
}

function trackWork(work) {
  const begin = (name, more) => work.begin(document, name, more);
  const wrap = (owner, name, around) => {
    const real = owner[name];
    owner[name] = function (...input) {
      return around.call(this, real.apply(this, input));
    };
  };
  function untilEvent(target, types, end) {
    for (const type of types) target.addEventListener(type, end, {once: true});
    return target;
  }

  const promising = [
    [Response.prototype, 'json', 'text', 'arrayBuffer', 'blob'],
    [Blob.prototype, 'text', 'arrayBuffer'],
    [ReadableStreamDefaultReader.prototype, 'read'],
    [HTMLImageElement.prototype, 'decode'],
    [FontFaceSet.prototype, 'load'],
    [IDBFactory.prototype, 'databases'],
    [WebAssembly, 'instantiate', 'instantiateStreaming'],
  ];
  for (const [owner, ...names] of promising) {
    for (const name of names) wrap(owner, name, promise => promise.finally(begin(name)));
  }
  wrap(IDBFactory.prototype, 'open', request => untilEvent(request, ['success', 'error'], begin('database')));
  wrap(IDBDatabase.prototype, 'transaction', task => untilEvent(task, ['complete', 'abort'], begin('transaction')));
  wrap(XMLHttpRequest.prototype, 'send', function () {
    untilEvent(this, ['loadend'], begin('request'));
  });
  wrap(FileReader.prototype, 'readAsDataURL', function () {
    untilEvent(this, ['loadend'], begin('file reader'));
  });
  const {toBlob} = HTMLCanvasElement.prototype;
  HTMLCanvasElement.prototype.toBlob = function (take, ...format) {
    const end = begin('canvas');
    toBlob.call(this, picture => void (take(picture), end()), ...format);
  };
  // React schedules its renders by messages.
  wrap(MessagePort.prototype, 'postMessage', () => void work.touch());
  wrap(ResizeObserver.prototype, 'observe', work.awaitFrame);
  wrap(ServiceWorkerContainer.prototype, 'register', function (registered) {
    void this.ready.then(begin('service worker'));
    return registered;
  });

  for (const [type, name] of [
    [HTMLImageElement, 'image'],
    [HTMLScriptElement, 'script'],
  ]) {
    const source = Object.getOwnPropertyDescriptor(type.prototype, 'src');
    Object.defineProperty(type.prototype, 'src', {
      ...source,
      set(address) {
        source.set.call(this, address);
        untilEvent(this, ['load', 'error'], begin(name, {address: this.src, canQueue: name === 'image'}));
      },
    });
  }
  window.Audio = new Proxy(Audio, {
    construct(Real, input) {
      const player = new Real(...input);
      if (!player.src) return player;
      return untilEvent(
        player,
        ['canplaythrough', 'error', 'emptied'],
        begin('audio', {address: player.src, canQueue: true}),
      );
    },
  });

  // The request contains the time for the server. The server answers at once, and the delay of a lever is then applied
  // here.
  const realFetch = fetch;
  window.fetch = async (input, init) => {
    const request = new Request(input, init);
    request.headers.set('x-own-clock', window.testStart + window.testClock.now());
    const end = begin(`fetch ${request.url}`, {canQueue: request.credentials === 'omit'});
    const reply = await realFetch(request).finally(end);
    const delay = Number(reply.headers.get('x-delay'));
    if (!delay) return reply;
    const {signal} = request;
    const release = delay === Infinity ? work.hang(document) : undefined;
    await new Promise((resolve, reject) => {
      signal.throwIfAborted();
      signal.addEventListener('abort', () => reject(signal.reason));
      if (!release) setTimeout(resolve, delay);
    }).finally(release);
    return reply;
  };
}

// A frame of another origin, such as an error page, has no `frameElement`. A frame's first page inherits its window.
if ((window === top || frameElement) && !window.testWork) {
  window.testWork = top.testWork ?? makeWork();
  trackWork(window.testWork);
}
// A page that is left counts as work until the next one has replaced it.
if (frameElement) addEventListener('beforeunload', () => window.testWork.begin(document, 'iframe', {address: ''}));
