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

/**
 * Starts a backend in a separate process, which a test's fake clock can't stop and which ends with this process.
 * Without `data` it has a temporary folder. Resolves to its address, `stop` and functions for the requests of /admin.
 * `seed` and `quiet` (no offers) apply only to a new folder.
 */
function startBackend({port = 0, data, watch = false, seed = false, quiet = true} = {}) {
  const folder = data ?? fs.mkdtempSync(path.join(os.tmpdir(), 'backend-'));
  if (!data) folders.add(folder);
  const flags = watch ? ['--watch', '--watch-preserve-output'] : [];
  const server = spawn(process.execPath, [...flags, '--import', 'tsx', 'backend/index.ts', '--with-parent'], {
    cwd: root,
    env: {...process.env, PORT: String(port), DATA: folder, SEED: String(seed), QUIET: String(quiet)},
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  const stop = () => {
    server.kill();
    if (folders.delete(folder)) removeFolder(folder);
  };
  const accounts = path.join(folder, 'accounts');
  const controls = address => ({
    admin: async (lever, body = {}, more = {}) => {
      const headers = {'content-type': 'application/json', ...more};
      await fetch(`${address}/admin/${lever}`, {method: 'POST', headers, body: JSON.stringify(body)});
    },
    readAccounts: () =>
      fs.readdirSync(accounts).map(name => JSON.parse(fs.readFileSync(path.join(accounts, name), 'utf8'))),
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

module.exports = {startBackend};
