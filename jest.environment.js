// jsdom with the browser features that it lacks, and with Node's network classes, because jsdom's can't reach a server.
const {forgetSources, freeMemory} = require('./jest.speed');
const {IDBFactory, IDBKeyRange} = require('fake-indexeddb');
const {TestEnvironment} = require('jest-environment-jsdom');
const {trackIo} = require('./jest.io');
const {createBackend, startBackend} = require('tsx/cjs/api').require('./scripts/backend', __filename);

// All of them are needed: Node's `fetch` accepts only Node's own bodies, headers and signals.
const fromNode = [
  'fetch',
  'Headers',
  'Request',
  'Response',
  'FormData',
  'Blob',
  'File',
  'AbortController',
  'AbortSignal',
  'URL',
  'URLSearchParams',
  'ReadableStream',
  'TextEncoder',
  'TextDecoder',
  'structuredClone',
  'Uint8Array',
  'ArrayBuffer',
];

// This file is loaded once per worker, so all test files of a worker share its backend.
let backend;
const ownBackend = () => (backend ??= startBackend());

module.exports = class extends TestEnvironment {
  constructor(config, context) {
    super(config, context);
    if (config.globalConfig.watch || config.globalConfig.watchAll) forgetSources();
    const {global, fakeTimersModern: timers} = this;
    const {setTimeout} = global;
    // After each timer, a fake clock lets real events happen. With a real timer that would take a millisecond, and many
    // on a busy machine.
    global.setTimeout = run => void setImmediate(run);
    this.fakeTimersModern = new timers.constructor({config: config.projectConfig, global});
    global.setTimeout = setTimeout;
  }
  async setup() {
    await super.setup();
    const {global} = this;
    const nothing = () => {};
    for (const name of fromNode) global[name] = globalThis[name];
    // Created outside the test's window, so that the database of the files also works with fake timers.
    Object.assign(global, {__DEV__: true, indexedDB: new IDBFactory(), IDBKeyRange});
    // A phone has no command-line arguments. With any, the app would run as the downloader.
    global.process.argv = [];
    const track = trackIo(global);
    // Gives the page the backend's address, so that it finds the files shipped with the app.
    global.startBackend = async () => {
      const {address} = await track(ownBackend());
      this.dom.reconfigure({url: address});
      return address;
    };
    // Created outside the test's window, where neither fake timers nor `jest.resetModules` affect it.
    global.createBackend = () => {
      const server = createBackend();
      return {...server, fetch: (...request) => track(server.fetch(...request))};
    };
    const ask = question => track(ownBackend().then(question));
    global.admin = (lever, body) => ask(server => server.admin(lever, body));
    global.readLog = () => ask(server => server.readLog());
    global.readInbox = () => ask(server => server.readInbox());

    for (const name of ['mark', 'measure', 'clearMarks', 'clearMeasures', 'getEntriesByName']) {
      global.Performance.prototype[name] = performance[name].bind(performance);
    }

    global.ResizeObserver = class {
      observe() {}
      unobserve() {}
      disconnect() {}
    };
    global.matchMedia = media => ({
      matches: false,
      media,
      addListener: nothing,
      removeListener: nothing,
      addEventListener: nothing,
      removeEventListener: nothing,
    });
    global.SVGElement.prototype.getComputedTextLength = () => 0;
    const pen = new Proxy({}, {get: () => () => ({}), set: () => true});
    global.HTMLCanvasElement.prototype.getContext = () => pen;
    global.ImageData = class {};
    Object.assign(global.HTMLMediaElement.prototype, {play: async () => {}, pause: nothing, load: nothing});
  }
  async teardown() {
    await super.teardown();
    freeMemory();
  }
};
