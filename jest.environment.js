// jsdom, with what it lacks, and with Node's own forms of what cannot talk to a server otherwise.
const {spawn} = require('node:child_process');
const fs = require('node:fs');
const os = require('node:os');
const path = require('node:path');
const {IDBFactory, IDBKeyRange} = require('fake-indexeddb');
const {TestEnvironment} = require('jest-environment-jsdom');

// All of one family: Node's `fetch` takes only its own bodies, headers and signals.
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

// This file is loaded once a worker and outlives its test files: so does the backend.
let backend;
/** Address of this worker's own backend, a process that no fake clock of a test can stop. */
function startBackend() {
  backend ??= new Promise((resolve, reject) => {
    const data = fs.mkdtempSync(path.join(os.tmpdir(), 'backend-'));
    process.once('exit', () => fs.rmSync(data, {recursive: true, force: true}));
    const server = spawn(process.execPath, ['--import', 'tsx', 'backend/index.ts', '--with-parent'], {
      cwd: __dirname,
      env: {...process.env, PORT: '0', DATA: data},
      stdio: ['pipe', 'pipe', 'inherit'],
    });
    // Jest may end while it runs; the backend stops when its input closes.
    for (const handle of [server, server.stdin, server.stdout]) handle.unref();
    server.stdout.on('data', line => {
      const [address] = /http:\S+/.exec(line) ?? [];
      if (address) resolve(address);
    });
    server.once('exit', code => reject(new Error(`The backend ended with ${code}`)));
  });
  return backend;
}

module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup();
    const {global} = this;
    const nothing = () => {};
    for (const name of fromNode) global[name] = globalThis[name];
    // Made out here, the files' database goes on under a fake clock.
    Object.assign(global, {__DEV__: true, startBackend, indexedDB: new IDBFactory(), IDBKeyRange});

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
    const pen = new Proxy({}, {get: () => () => ({}), set: () => true});
    global.HTMLCanvasElement.prototype.getContext = () => pen;
    Object.assign(global.HTMLMediaElement.prototype, {play: async () => {}, pause: nothing, load: nothing});
  }
};
