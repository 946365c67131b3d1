// @ts-check
// jsdom with the browser features that it lacks, and with Node's network classes, because jsdom's can't reach a server.
const {IDBFactory, IDBKeyRange} = require('fake-indexeddb');
const {TestEnvironment} = require('jest-environment-jsdom');
const {trackIo} = require('./io');
/** @type {typeof import('../backend')} */
const {createBackend, startBackend} = require('tsx/cjs/api').require('../backend', __filename);

// All of them are needed: Node's `fetch` accepts only Node's own bodies, headers and signals.
const fromNode = {
  fetch,
  Headers,
  Request,
  Response,
  FormData,
  Blob,
  File,
  AbortController,
  AbortSignal,
  URL,
  URLSearchParams,
  ReadableStream,
  TextEncoder,
  TextDecoder,
  structuredClone,
  Uint8Array,
  ArrayBuffer,
};

// This file is loaded once per worker, so all test files of a worker share its backend.
/** @type {ReturnType<typeof startBackend> | undefined} */
let backend;
const ownBackend = () => (backend ??= startBackend());

module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup();
    const {dom, global} = this;
    const nothing = () => {};
    // The database is created outside the test's window, so that it also works with fake timers.
    Object.assign(global, fromNode, {__DEV__: true, indexedDB: new IDBFactory(), IDBKeyRange});
    // A phone has no command-line arguments. With any, the app would run as the downloader.
    global.process.argv = [];

    const track = trackIo(global);
    const server = () => track(ownBackend());
    /** @type {Pick<typeof globalThis, 'startBackend' | 'createBackend' | 'admin' | 'readLog' | 'readInbox'>} */
    const helpers = {
      // Gives the page the backend's address, so that it finds the files shipped with the app.
      startBackend: async () => {
        const {address} = await server();
        dom?.reconfigure({url: address});
        return address;
      },
      // Created outside the test's window, where neither fake timers nor `jest.resetModules` affect it.
      createBackend: () => {
        const own = createBackend();
        return {...own, fetch: (...request) => track(own.fetch(...request))};
      },
      admin: async (...lever) => track((await server()).admin(...lever)),
      readLog: async () => track((await server()).readLog()),
      readInbox: async () => track((await server()).readInbox()),
    };
    Object.assign(global, helpers);

    for (const name of /** @type {const} */ (['mark', 'measure', 'clearMarks', 'clearMeasures', 'getEntriesByName'])) {
      Object.assign(global.Performance.prototype, {[name]: performance[name].bind(performance)});
    }
    Object.assign(global, {
      ResizeObserver: class {
        observe() {}
        unobserve() {}
        disconnect() {}
      },
      /** @param {string} media */
      matchMedia: media => ({
        matches: false,
        media,
        addListener: nothing,
        removeListener: nothing,
        addEventListener: nothing,
        removeEventListener: nothing,
      }),
      ImageData: class {},
    });
    const pen = new Proxy({}, {get: () => () => ({}), set: () => true});
    Object.assign(global.SVGElement.prototype, {getComputedTextLength: () => 0});
    Object.assign(global.HTMLCanvasElement.prototype, {getContext: () => pen});
    Object.assign(global.HTMLMediaElement.prototype, {play: async () => {}, pause: nothing, load: nothing});
  }
};
