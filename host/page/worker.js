// Service worker of the device page: the phone's files under plain addresses, for pictures, animations, sounds and
// web games alike. `/data/files/a%20b.png` is the file "/data/files/a b.png".
// Shipped assets (`/android_asset/…`) are ordinary files of the server and do not pass here.
const types = {
  css: 'text/css',
  gif: 'image/gif',
  html: 'text/html',
  jpg: 'image/jpeg',
  js: 'text/javascript',
  json: 'application/json',
  mp3: 'audio/mpeg',
  mp4: 'video/mp4',
  otf: 'font/otf',
  png: 'image/png',
  svg: 'image/svg+xml',
  wasm: 'application/wasm',
  webp: 'image/webp',
  woff2: 'font/woff2',
};

self.addEventListener('install', () => self.skipWaiting());
self.addEventListener('activate', event => event.waitUntil(self.clients.claim()));
self.addEventListener('fetch', event => {
  const {origin, pathname} = new URL(event.request.url);
  if (origin !== location.origin || !pathname.startsWith('/data/')) return;
  event.respondWith(serve(decodeURIComponent(pathname), event.request));
});

async function serve(path, {destination, headers: asked}) {
  const bytes = await read(path);
  // The view looks for pictures here before it asks the network. An empty reply makes it fail without a console
  // message.
  if (!bytes && destination === 'image') return new Response();
  if (!bytes) return new Response(`no such file: ${path}`, {status: 404});
  const headers = {
    'content-type': types[path.split('.').pop().toLowerCase()] ?? 'application/octet-stream',
    'accept-ranges': 'bytes',
    'cache-control': 'no-store',
  };
  // Without partial replies, a sound can be played but not sought.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(asked.get('range') ?? '') ?? [];
  if (!from) return new Response(bytes, {headers});
  const start = Number(from);
  const end = Math.min(to ? Number(to) : Infinity, bytes.length - 1);
  if (start > end) return new Response(null, {status: 416, headers: {'content-range': `bytes */${bytes.length}`}});
  return new Response(bytes.subarray(start, end + 1), {
    status: 206,
    headers: {...headers, 'content-range': `bytes ${start}-${end}/${bytes.length}`},
  });
}

const settled = request =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

let opened;
/** The database of `host/libraries/files.ts`. */
function open() {
  const request = indexedDB.open('files', 1);
  request.onupgradeneeded = () => request.result.createObjectStore('files');
  return settled(request);
}
async function read(path) {
  const base = await (opened ??= open());
  return settled(base.transaction('files').objectStore('files').get(path));
}
