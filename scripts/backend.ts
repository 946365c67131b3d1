/// <reference types="node" />
import {spawn} from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import {mapValues} from 'es-toolkit';
import type {InjectOptions} from 'fastify';
import type {Entry} from '../backend/admin/requests';
import type * as Main from '../backend/main';
import type {Account, Message} from '../backend/store';
import {root} from './root';
import {dropFolder, makeFolder} from './temporaryFolder';

// Kept here, because a test can replace the global one.
const {fetch} = globalThis;

function readAccounts(folder: string): Account[] {
  const accounts = path.join(folder, 'accounts');
  return fs.readdirSync(accounts).map(name => JSON.parse(fs.readFileSync(path.join(accounts, name), 'utf8')));
}

/**
 * Writes the whole backend into `file`, below the project because it finds the packages from there. Backends start from it
 * in half the time if the environment names it in BACKEND_FILE.
 */
export async function bundleBackend(file: string) {
  const {build} = await import('esbuild');
  await build({
    entryPoints: [path.join(root, 'backend/index.ts')],
    outfile: file,
    bundle: true,
    platform: 'node',
    format: 'esm',
    packages: 'external',
    sourcemap: 'inline',
    define: {__dirname: JSON.stringify(__dirname)},
    logLevel: 'warning',
  });
}

type Log = {requests: Entry[]; lines: Record<string, string>[]};
type Options = {port?: number; data?: string; watch?: boolean; seed?: boolean; quiet?: boolean};

/**
 * Starts a backend in a separate process, which a test's fake clock can't stop and which ends with this process.
 * Without `data` it has a temporary folder. Resolves to its address, `stop` and functions for the requests of /admin.
 * `seed` and `quiet` (no offers) apply only to a new folder.
 */
export async function startBackend({port = 0, data, watch = false, seed = false, quiet = true}: Options = {}) {
  const folder = data ?? makeFolder('backend');
  const {BACKEND_FILE} = process.env;
  const flags = watch ? ['--watch', '--watch-preserve-output'] : [];
  const entry = BACKEND_FILE ? ['--enable-source-maps', BACKEND_FILE] : ['--import', 'tsx', 'backend/index.ts'];
  const server = spawn(process.execPath, [...flags, ...entry, '--with-parent', ...(data ? [] : [folder])], {
    cwd: root,
    env: {...process.env, PORT: String(port), DATA: folder, SEED: String(seed), QUIET: String(quiet)},
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  const address = await new Promise<string>((resolve, reject) => {
    server.stdout.on('data', line => {
      const [found] = /http:\/\/[^\s/]+/.exec(line) ?? [];
      if (found) resolve(found);
    });
    server.once('exit', code => reject(new Error(`The backend ended with ${code}`)));
  });
  // They must not keep this process running. The backend stops when its input closes.
  for (const handle of [server, server.stdin, server.stdout]) if ('unref' in handle) handle.unref();
  return {
    address,
    stop() {
      server.kill();
      dropFolder(folder);
    },
    async admin(lever: string, body: object = {}, more: Record<string, string> = {}) {
      const headers = {'content-type': 'application/json', ...more};
      const reply = await fetch(`${address}/admin/${lever}`, {method: 'POST', headers, body: JSON.stringify(body)});
      if (!reply.ok) throw new Error(`The lever "${lever}" was refused: ${await reply.text()}`);
    },
    readAccounts: () => readAccounts(folder),
    readLog: async (): Promise<Log> => (await fetch(`${address}/admin/log`)).json(),
    readInbox: async (): Promise<Message[]> => (await fetch(`${address}/admin/inbox`)).json(),
  };
}

/** Creates a backend in this process, with a temporary folder. Its `fetch` needs no network. */
export function createBackend() {
  // Loaded only here, because it takes long.
  const main: typeof Main = require('../backend/main');
  const folder = makeFolder('backend');
  const app = main.createBackend({dir: folder});
  return {
    async fetch(url: string, {method, headers, body}: RequestInit = {}) {
      const reply = await app.inject({
        url,
        method: method as InjectOptions['method'],
        headers: Object.fromEntries(new Headers(headers)),
        payload: body ? String(body) : undefined,
      });
      return new Response(new Uint8Array(reply.rawPayload), {
        status: reply.statusCode,
        headers: mapValues(reply.headers, String),
      });
    },
    readAccounts: () => readAccounts(folder),
    async stop() {
      await app.close();
      dropFolder(folder);
    },
  };
}
