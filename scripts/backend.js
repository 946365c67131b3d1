const {spawn} = require('node:child_process');
const fs = require('node:fs');
const os = require('node:os');
const path = require('node:path');

// Kept here, because a test can replace the global one.
const {fetch} = globalThis;
const root = path.resolve(__dirname, '..');

/** Folders of running backends, which are deleted when this process ends. */
const folders = new Set();
const removeFolder = folder => fs.rmSync(folder, {recursive: true, force: true});
process.once('exit', () => folders.forEach(removeFolder));
function makeFolder() {
  const folder = fs.mkdtempSync(path.join(os.tmpdir(), 'backend-'));
  folders.add(folder);
  return folder;
}
const dropFolder = folder => folders.delete(folder) && removeFolder(folder);

function readAccounts(folder) {
  const accounts = path.join(folder, 'accounts');
  return fs.readdirSync(accounts).map(name => JSON.parse(fs.readFileSync(path.join(accounts, name), 'utf8')));
}

/**
 * Writes the whole backend into `file`, below the project because it finds the packages from there. Backends start from it
 * in half the time if the environment names it in BACKEND_FILE.
 */
async function bundleBackend(file) {
  await require('esbuild').build({
    entryPoints: [path.join(root, 'backend/index.ts')],
    outfile: file,
    bundle: true,
    platform: 'node',
    format: 'esm',
    packages: 'external',
    sourcemap: 'inline',
    // For the modules of this folder, which are not ES modules.
    banner: {js: `import {createRequire} from 'node:module'; const require = createRequire(import.meta.url);`},
    define: {__dirname: JSON.stringify(__dirname)},
    logLevel: 'warning',
  });
}

/**
 * Starts a backend in a separate process, which a test's fake clock can't stop and which ends with this process.
 * Without `data` it has a temporary folder. Resolves to its address, `stop` and functions for the requests of /admin.
 * `seed` and `quiet` (no offers) apply only to a new folder.
 */
function startBackend({port = 0, data, watch = false, seed = false, quiet = true} = {}) {
  const folder = data ?? makeFolder();
  const {BACKEND_FILE} = process.env;
  const flags = watch ? ['--watch', '--watch-preserve-output'] : [];
  const entry = BACKEND_FILE ? ['--enable-source-maps', BACKEND_FILE] : ['--import', 'tsx', 'backend/index.ts'];
  const server = spawn(process.execPath, [...flags, ...entry, '--with-parent'], {
    cwd: root,
    env: {
      ...process.env,
      PORT: String(port),
      DATA: folder,
      TEMPORARY: String(!data),
      SEED: String(seed),
      QUIET: String(quiet),
    },
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  const stop = () => {
    server.kill();
    dropFolder(folder);
  };
  const controls = address => ({
    admin: async (lever, body = {}, more = {}) => {
      const headers = {'content-type': 'application/json', ...more};
      await fetch(`${address}/admin/${lever}`, {method: 'POST', headers, body: JSON.stringify(body)});
    },
    readAccounts: () => readAccounts(folder),
    readLog: async () => (await fetch(`${address}/admin/log`)).json(),
    readInbox: async () => (await fetch(`${address}/admin/inbox`)).json(),
  });
  return new Promise((resolve, reject) => {
    server.stdout.on('data', line => {
      const [address] = /http:\/\/[^\s/]+/.exec(line) ?? [];
      if (!address) return;
      // They must not keep this process running. The backend stops when its input closes.
      for (const handle of [server, server.stdin, server.stdout]) handle.unref();
      resolve({address, stop, ...controls(address)});
    });
    server.once('exit', code => reject(new Error(`The backend ended with ${code}`)));
  });
}

let main;
/** Creates a backend in this process, with a temporary folder. Its `fetch` needs no network. */
function createBackend() {
  main ??= require('tsx/cjs/api').require('../backend/main.ts', __filename);
  const folder = makeFolder();
  const app = main.createBackend({dir: folder});
  return {
    async fetch(url, {method, headers, body} = {}) {
      const sent = {url, method, headers: Object.fromEntries(new Headers(headers)), payload: body};
      const reply = await app.inject(sent);
      return new Response(reply.rawPayload, {status: reply.statusCode, headers: reply.headers});
    },
    readAccounts: () => readAccounts(folder),
    async stop() {
      await app.close();
      dropFolder(folder);
    },
  };
}

module.exports = {startBackend, createBackend, bundleBackend};
