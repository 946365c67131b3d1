/// <reference types="node" />
// `npm start`: the phone in a browser, rebuilt on every change. One address serves everything: this process builds the
// packages and serves the device page, and the backend answers all other requests.
import fs from 'node:fs';
import http from 'node:http';
import path from 'node:path';
import {runServer, type ReportableEvent} from 'metro';
import {startBackend} from './backend';
import {buildContent} from './content';
import {isLocalRequest} from './localHost';
import {metroConfig} from './metro';
import {root} from './root';
import {findServer, freePort, noteServer} from './runningServer';

const began = Date.now();
const bundle = (entry: string, more = '') => `/${entry}.bundle?platform=web&dev=true&minify=false${more}`;
const later = '&modulesOnly=true&runModule=true';
const packages = {
  page: bundle('host/page/index'),
  host: bundle('host/index'),
  common: bundle('common/index', later),
  business: bundle('src/index', later),
  gallery: bundle('e2e/gallery/index', later),
  'next-common': bundle('e2e/next/common', later),
  'next-business': bundle('e2e/next/business', later),
};
/** By the names that the pages request, which are those of a build. */
const built = new Map(Object.entries(packages).map(([name, address]) => [`/${name}.web.bundle`, address]));
const scripts = new Set(
  Object.values(packages).flatMap(address => ['bundle', 'map'].map(type => address.replace(/bundle.*/, type))),
);
const types = new Map([
  ['.html', 'text/html'],
  ['.js', 'text/javascript'],
  ['.css', 'text/css'],
]);

/** The running content build. Two at once would overwrite each other's list of finished files. */
let building: Promise<unknown> = Promise.resolve();

/** Runs the content build, or only some of its groups, after a change in one of the folders. */
function rebuildAfter(folders: string[], ...groups: string[]) {
  let waiting: NodeJS.Timeout;
  const rebuild = () => {
    building = building
      .then(() => buildContent(...groups))
      .then(output => /: 0 files/.test(output) || console.log(output), console.error);
  };
  for (const folder of folders) {
    fs.watch(path.join(root, folder), {recursive: true}, (_, name) => {
      if (!name || /^(out|resource.generated)\b/.test(name)) return;
      clearTimeout(waiting);
      waiting = setTimeout(rebuild, 100);
    });
  }
}

/** Builds a package in advance, so that the first request is fast. */
const warm = (port: number | undefined, address: string) =>
  new Promise(done => http.get(`http://localhost:${port}${address}`, reply => reply.resume().on('end', done)));

/** Adds the addresses of the packages to the app's page, so that changed modules are replaced while it runs. */
async function withEntries(page: string, {url, socket}: http.IncomingMessage) {
  const entries = [packages.host, packages.common, packages.business];
  if (url?.includes('gallery=')) {
    entries.push(packages.gallery);
    // Changes can be followed only in a package that has been built.
    await warm(socket.localPort, packages.gallery);
  }
  return page.replace('<script', `<script>var entries = ${JSON.stringify(entries)};</script><script`);
}

/** The pages request the packages by their names in a build. Here Metro answers these requests. */
export function serve(backend: number) {
  const forward = (request: http.IncomingMessage, response: http.ServerResponse) => {
    const target = http.request(
      {host: '127.0.0.1', port: backend, path: request.url, method: request.method, headers: request.headers},
      reply => {
        response.writeHead(reply.statusCode!, reply.headers);
        reply.pipe(response);
      },
    );
    target.on('error', () => response.writeHead(502).end('The backend does not answer.'));
    request.pipe(target);
  };
  return async (request: http.IncomingMessage, response: http.ServerResponse, next: () => void) => {
    if (!isLocalRequest(request.headers)) return response.writeHead(403).end();
    // Resolves ".." as Metro does.
    const address = new URL(`http://localhost${request.url}`).pathname;
    request.url = built.get(address) ?? request.url;
    if (built.has(address) || scripts.has(address)) {
      // Without this, a page that loads again after a change can get the old package from the browser's cache.
      response.setHeader('cache-control', 'no-cache');
      return next();
    }
    // Metro would build any file of the project, also for "/assets/..%2Ffile.bundle" and "/assets/..%2Ffile.bundle//&a".
    if (/\.(bundle|map|assets)\b/.test(address)) return response.writeHead(404).end();
    if (/^\/(assets\/|hot|symbolicate|open-|message|status)/.test(address)) return next();

    const name = address === '/' ? 'index.html' : address.slice(1);
    const file = path.join(root, 'host/page', path.basename(name));
    const type = types.get(path.extname(name));
    if (name !== path.basename(name) || !type || !fs.existsSync(file)) return forward(request, response);
    response.setHeader('content-type', type);
    response.setHeader('cache-control', 'no-store');
    const text = fs.readFileSync(file, 'utf8');
    return response.end(name === 'app.html' ? await withEntries(text, request) : text);
  };
}

/** Metro accepts a socket from any website, and sends it each saved source file. It closes those to unknown addresses. */
export const guardSockets = (server: http.Server) =>
  server.prependListener('upgrade', request => {
    if (!isLocalRequest(request.headers)) request.url = '/';
  });

const reporter = {
  update(event: ReportableEvent) {
    if (/error|failed/.test(event.type)) console.error('error' in event ? event.error.message : event);
  },
};

async function start() {
  const running = await findServer();
  if (running) return console.log(`It already runs in this folder: ${running}`);
  console.log('Drawing pictures and sounds, which takes a while the first time …');
  await buildContent();
  // Only now: during a long first build, another server could take them.
  const port = await freePort(Number(process.env.PORT ?? 8081));
  const backendPort = await freePort(port + 1000);
  // The packages that the backend publishes are built here too.
  process.env.LIVE = 'true';
  await startBackend({port: backendPort, data: path.join(root, 'data'), watch: true, seed: true, quiet: false});
  noteServer({port, backendPort});
  // Web games contain the engine's runtime, and a web page contains the steps of a formula.
  rebuildAfter(['content', 'host/engine', 'host/webGames', 'src/common/rules/formula']);
  // The font has the characters of all sources.
  rebuildAfter(['common', 'src', 'host', 'backend', 'e2e/gallery'], 'font');
  await runServer(
    {...metroConfig({server: {port}}), reporter},
    {host: '127.0.0.1', watch: true, unstable_extraMiddleware: [serve(backendPort)], onReady: guardSockets},
  );
  console.log(`\nhttp://localhost:${port}/  The first visit waits until the packages are built …`);
  await Promise.all(
    [packages.page, packages.host, packages.common, packages.business].map(address => warm(port, address)),
  );
  console.log(`Ready after ${Math.round((Date.now() - began) / 1000)} s.`);
}

if (require.main === module) {
  start().catch(error => {
    console.error(error);
    process.exit(1);
  });
}
