const {spawn} = require('node:child_process');
const fs = require('node:fs');
const os = require('node:os');
const path = require('node:path');

const root = path.resolve(__dirname, '..');

/**
 * Starts a backend as a process of its own, which no fake clock of a test can stop, and which ends with the one that
 * started it. Without `data` it has a folder of its own that goes with it. Gives its address and a way to stop it.
 */
function startBackend({port = 0, data, watch = false} = {}) {
  const folder = data ?? fs.mkdtempSync(path.join(os.tmpdir(), 'backend-'));
  const remove = () => {
    if (!data) fs.rmSync(folder, {recursive: true, force: true});
  };
  process.once('exit', remove);
  const flags = watch ? ['--watch', '--watch-preserve-output'] : [];
  const server = spawn(process.execPath, [...flags, '--import', 'tsx', 'backend/index.ts', '--with-parent'], {
    cwd: root,
    env: {...process.env, PORT: String(port), DATA: folder},
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  const stop = () => {
    server.kill();
    remove();
  };
  return new Promise((resolve, reject) => {
    server.stdout.on('data', line => {
      const [address] = /http:\/\/[^\s/]+/.exec(line) ?? [];
      if (!address) return;
      // Whoever started it may end while it runs; it stops when its input closes.
      for (const handle of [server, server.stdin, server.stdout]) handle.unref();
      resolve({address, stop});
    });
    server.once('exit', code => reject(new Error(`The backend ended with ${code}`)));
  });
}

module.exports = {startBackend};
