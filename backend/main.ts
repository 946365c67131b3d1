import Fastify from 'fastify';
import {isLocalRequest} from '../scripts/localHost';
import {serveAdmin} from './admin';
import {serveAds} from './ads';
import {serveApi} from './api';
import {servePackages} from './apk';
import {serveFeedback} from './feedback';
import {cdnBases, serveFiles} from './files';
import {serveSplashDraft} from './handlers/splash';
import {serveHeads} from './heads';
import {serveProblems} from './problems';
import {addSeed} from './seed';
import {Store} from './store';
import {serveUpdates} from './update';
import {serveUploads} from './uploads';

type Options = {dir: string; port?: number; seed?: boolean; quiet?: boolean};

/**
 * `dir` is the folder for the server's data. With `seed`, the first start creates the seed's accounts. With `quiet`,
 * the server makes no offers by itself.
 */
export function createBackend({dir, seed = false, quiet = true}: Omit<Options, 'port'>) {
  const store = new Store(dir);
  if (store.isNew) store.world.quiet = quiet;
  if (seed && store.isNew) addSeed(store);
  // The app uploads all game records in one request.
  const app = Fastify({
    bodyLimit: 20 * 1024 * 1024,
    forceCloseConnections: true,
    // Before a release the app asks for pages of their own, and its debug settings for a developer's.
    rewriteUrl: ({url = '/'}) =>
      url
        .replace('/gift_redeem_test/', '/gift_redeem/')
        .replace('/h5/prerelease/', '/h5/landing/')
        .replace(/^\/test\/h5_debug[^?]*/, `${cdnBases[0]}h5/landing/test/index.html`),
  });
  app.addHook('onRequest', async ({headers}, reply) => {
    if (!isLocalRequest(headers)) await reply.code(403).send({});
  });
  // Before the routes, because its hooks have to run for every request.
  serveAdmin(app, store);
  serveApi(app, store);
  app.register(serveFiles);
  servePackages(app);
  serveHeads(app);
  serveProblems(app);
  app.register(serveUploads);
  app.register(serveFeedback(store));
  app.register(serveAds(store));
  serveUpdates(app, store);
  serveSplashDraft(app, store);
  return app;
}

/** Port 0 selects any free one. */
export async function startBackend({port = 0, ...options}: Options) {
  const app = createBackend(options);
  const address = await app.listen({port, host: '127.0.0.1'});
  return {address, stop: () => app.close()};
}
