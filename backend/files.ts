/// <reference types="node" />
import path from 'node:path';
import files from '@fastify/static';
import type {FastifyInstance} from 'fastify';

export const cdnBases = ['/https-cdn/', '/https-cdn-ali/', '/https-cdn-douyin/', '/https-file/', '/https-web/'];

/** Where files lie, by the address that they are asked for. What the content build has not made yet is not found. */
const folders: Record<string, string[]> = {
  '/': ['dist/web'],
  // The phone's own reader of 7z archives.
  '/7z/': ['node_modules/7z-wasm'],
  '/android_asset/': ['content/out/package'],
  '/android_asset_en/': ['content/out/package.en', 'content/out/package'],
  ...Object.fromEntries(cdnBases.map(prefix => [prefix, ['content/out/cdn', 'backend/pages']])),
};

export async function serveFiles(app: FastifyInstance) {
  app.addHook('onSend', async ({url}, reply) => {
    reply.header('cache-control', 'no-cache');
    if (/\.bundle(\?|$)/.test(url) && reply.statusCode < 300) reply.type('text/javascript; charset=utf-8');
  });
  for (const [prefix, roots] of Object.entries(folders)) {
    const root = roots.map(folder => path.resolve(folder));
    app.register(files, {prefix, root, decorateReply: false, cacheControl: false});
  }
}
