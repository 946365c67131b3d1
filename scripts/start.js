// `npm start`: the phone in a browser, rebuilt on every change. One address serves everything: this process builds the
// packages and serves the device page, and the backend answers all other requests.
const fs = require('node:fs');
const http = require('node:http');
const net = require('node:net');
const path = require('node:path');
const Metro = require('metro');
const {startBackend} = require('./backend');
const {buildContent} = require('./content');
const {isLocalHost} = require('./localHost');
const {root, metroConfig} = require('./metro');

const began = Date.now();
const bundle = (entry, more = '') => `/${entry}.bundle?platform=web&dev=true&minify=false${more}`;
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
const scripts = new Set(
  Object.values(packages).flatMap(address => ['bundle', 'map'].map(type => address.replace(/bundle.*/, type))),
);
const types = {html: 'text/html', js: 'text/javascript', css: 'text/css'};

/** Several people can work on one machine: each server takes the next free port. */
const freePort = from =>
  new Promise(resolve => {
    const probe = net
      .createServer()
      .once('error', () => resolve(freePort(from + 1)))
      .listen(from, '127.0.0.1', () => probe.close(() => resolve(from)));
  });

const noteFile = path.join(root, 'node_modules/.cache/server.json');
/** The port of the server that already runs in this folder, if any. Two would overwrite each other's data. */
async function findServer() {
  if (!fs.existsSync(noteFile)) return undefined;
  const {pid, port, backendPort} = JSON.parse(fs.readFileSync(noteFile, 'utf8'));
  try {
    process.kill(pid, 0);
  } catch {
    return undefined;
  }
  // The system may have given the process number to another program.
  return (await freePort(backendPort)) === backendPort ? undefined : port;
}

/** A changed drawing or sound is rebuilt; the page then sees the changed file. */
function watchContent() {
  let waiting;
  const changed = (_, name) => {
    if (!name || name.startsWith('out')) return;
    clearTimeout(waiting);
    waiting = setTimeout(() => buildContent().then(console.log, console.error), 100);
  };
  // Web games contain the engine's runtime, and a web page contains the steps of a formula.
  for (const folder of ['content', 'host/engine', 'host/webGames', 'src/common/rules/formula']) {
    fs.watch(path.join(root, folder), {recursive: true}, changed);
  }
}

/** Builds a package in advance, so that the first request is fast. */
const warm = (port, address) =>
  new Promise(done => http.get(`http://localhost:${port}${address}`, reply => reply.resume().on('end', done)));

/** Adds the addresses of the packages to the app's page, so that changed modules are replaced while it runs. */
async function withEntries(page, {url, socket}) {
  const entries = [packages.host, packages.common, packages.business];
  if (url.includes('gallery=')) {
    entries.push(packages.gallery);
    // Changes can be followed only in a package that has been built.
    await warm(socket.localPort, packages.gallery);
  }
  return page.replace('<script', `<script>var entries = ${JSON.stringify(entries)};</script><script`);
}

/** The pages request the packages by their names in a build. Here Metro answers these requests. */
function serve(backend) {
  const forward = (request, response) => {
    const target = http.request(
      {host: '127.0.0.1', port: backend, path: request.url, method: request.method, headers: request.headers},
      reply => {
        response.writeHead(reply.statusCode, reply.headers);
        reply.pipe(response);
      },
    );
    target.on('error', () => response.writeHead(502).end('The backend does not answer.'));
    request.pipe(target);
  };
  return async (request, response, next) => {
    if (!isLocalHost(request.headers.host)) return response.writeHead(403).end();
    // Resolves ".." as Metro does.
    const address = new URL(`http://localhost${request.url}`).pathname;
    const built = packages[/^\/([\w-]+)\.web\.bundle$/.exec(address)?.[1]];
    if (built) request.url = built;
    if (built || scripts.has(address)) return next();
    // Metro would build any file of the project, also for "/assets/..%2Ffile.bundle" and "/assets/..%2Ffile.bundle//&a".
    // Other websites can load scripts from here.
    if (/\.(bundle|map|assets)\b/.test(address)) return response.writeHead(404).end();
    if (/^\/(assets\/|hot|symbolicate|open-|message|status)/.test(address)) return next();

    const name = address === '/' ? 'index.html' : address.slice(1);
    const file = path.join(root, 'host/page', path.basename(name));
    const type = types[name.split('.').pop()];
    if (name !== path.basename(name) || !type || !fs.existsSync(file)) return forward(request, response);
    response.setHeader('content-type', type);
    response.setHeader('cache-control', 'no-store');
    const text = fs.readFileSync(file, 'utf8');
    return response.end(name === 'app.html' ? await withEntries(text, request) : text);
  };
}

const reporter = {
  update(event) {
    if (/error|failed/.test(event.type)) console.error(event.error?.message ?? event);
  },
};

async function start() {
  const running = await findServer();
  if (running) return console.log(`It already runs in this folder: http://localhost:${running}/`);
  console.log('Drawing pictures and sounds, which takes a while the first time …');
  const port = await freePort(Number(process.env.PORT ?? 8081));
  const [backendPort] = await Promise.all([freePort(port + 1000), buildContent()]);
  // The packages that the backend publishes are built here too.
  process.env.LIVE = 'true';
  await startBackend({port: backendPort, data: path.join(root, 'data'), watch: true, seed: true, quiet: false});
  fs.mkdirSync(path.dirname(noteFile), {recursive: true});
  fs.writeFileSync(noteFile, JSON.stringify({pid: process.pid, port, backendPort}));
  watchContent();
  await Metro.runServer(
    {...(await metroConfig({server: {port}})), reporter},
    {host: '127.0.0.1', watch: true, unstable_extraMiddleware: [serve(backendPort)]},
  );
  console.log(`\nhttp://localhost:${port}/  The first visit waits until the packages are built …`);
  await Promise.all(
    [packages.page, packages.host, packages.common, packages.business].map(address => warm(port, address)),
  );
  console.log(`Ready after ${Math.round((Date.now() - began) / 1000)} s.`);
}
module.exports = {serve};
if (require.main === module) {
  start().catch(error => {
    console.error(error);
    process.exit(1);
  });
}
