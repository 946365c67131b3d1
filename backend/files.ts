/// <reference types="node" />
import path from 'node:path';
import type {Readable} from 'node:stream';
import {text} from 'node:stream/consumers';
import files from '@fastify/static';
import type {FastifyInstance} from 'fastify';

export const cdnBases = ['/https-cdn/', '/https-cdn-ali/', '/https-cdn-douyin/', '/https-file/', '/https-web/'];
/** Pages of other services, which the app knows under their own hosts (`host/libraries/outside.ts`). */
const OUTSIDE = '/https-outside/';
/** The web games that ship with the app lie below the last two. */
const pageBases = [...cdnBases, OUTSIDE, '/android_asset/', '/android_asset_en/'];

/** The folders for each address. Files that the content build has not created yet count as missing. */
const folders: Record<string, string[]> = {
  '/': ['dist/web'],
  // The phone's own reader of 7z archives.
  '/7z/': ['node_modules/7z-wasm'],
  // Pages draw QR codes with it.
  '/qr/': ['node_modules/qr'],
  '/android_asset/': ['content/out/package'],
  '/android_asset_en/': ['content/out/package.en', 'content/out/package'],
  [OUTSIDE]: ['backend/pages/outside'],
  ...Object.fromEntries(cdnBases.map(prefix => [prefix, ['content/out/cdn', 'backend/pages']])),
};

/**
 * A phone's web view can change a page before its scripts run. A frame cannot, so each page first sends this event to
 * its frame.
 */
const CALL_FRAME = `<script>frameElement?.dispatchEvent(new Event('pagestart'))</script>`;
export const announced = (page: string) => page.replace('</title>', `</title>${CALL_FRAME}`);

export async function serveFiles(app: FastifyInstance) {
  app.addHook<Readable>('onSend', async ({url, method}, reply, file) => {
    const isPage = pageBases.some(base => url.startsWith(base)) && /html/.test(String(reply.getHeader('content-type')));
    if (!isPage || method !== 'GET' || reply.statusCode !== 200) return file;
    reply.removeHeader('content-length');
    return announced(await text(file));
  });
  app.addHook('onSend', async ({url}, reply) => {
    reply.header('cache-control', 'no-cache');
    if (/\.bundle(\?|$)/.test(url) && reply.statusCode < 300) reply.type('text/javascript; charset=utf-8');
  });
  for (const [prefix, roots] of Object.entries(folders)) {
    const root = roots.map(folder => path.resolve(folder));
    const extensions = prefix === OUTSIDE ? ['html'] : [];
    app.register(files, {prefix, root, extensions, decorateReply: false, cacheControl: false});
  }
}
