/// <reference types="node" />
import fs from 'node:fs';
import type {FastifyInstance} from 'fastify';
import {EXP_GROUPS} from '../../src/data/Enumerations/experiments';
import {listPhases} from '../handlers/challenges';
import {groupsOf} from '../handlers/config';
import {addSeed} from '../seed';
import type {Store} from '../store';
import {kidLevers, readyOfferNames} from './kidLevers';
import {levers} from './levers';
import {publish} from './publish';
import {followOwnClock, watchRequests} from './requests';

const resetForm = {
  type: ['object', 'null'],
  properties: {seed: {type: 'boolean'}, quiet: {type: 'boolean'}, password: {type: 'string', minLength: 6}},
};
type Reset = {seed?: boolean; quiet?: boolean; password?: string} | null;

/** What the page shows about the server. */
const describeServer = (store: Store) => ({
  now: store.now,
  published: {
    ...store.world.published,
    ...store.world.content,
    splash: store.world.splash,
    app_version: store.world.app_version && {variant: store.world.app_version},
  },
  groups: Object.values(EXP_GROUPS).map(name => ({name, isOn: groupsOf(store).includes(name)})),
  quiet: Boolean(store.world.quiet),
  offers: readyOfferNames,
  cdns: store.world.debug_user_list ?? {},
  challenges: listPhases(store),
  lines: store.lines,
});

/** The page /admin, and its levers, which tests use too. */
export function serveAdmin(app: FastifyInstance, store: Store) {
  const {log, next} = watchRequests(app, store);

  app.get('/log/logstores/log_web/track', request => {
    store.log(request.query as object);
    return '';
  });

  const routes = async (admin: FastifyInstance) => {
    admin.get('/', (_, reply) => reply.type('text/html').send(fs.readFileSync('backend/admin/index.html')));
    admin.get('/log', () => ({...describeServer(store), ...log}));
    admin.get('/inbox', () => store.inbox);
    admin.get('/clock', () => ({moved_ms: store.world.clock_ms}));

    for (const [name, {form, pull}] of Object.entries({...levers, ...kidLevers, publish, next})) {
      admin.post(`/${name}`, {schema: {body: form}}, ({body}) => {
        pull(store, body as never);
        store.save();
        return {};
      });
    }
    admin.post<{Body: Reset}>('/reset', {schema: {body: resetForm}}, request => {
      const {seed, quiet = true, password} = request.body ?? {};
      store.reset();
      store.world.quiet = quiet;
      Object.assign(log, {troubles: [], requests: []});
      followOwnClock(store, request);
      if (seed) addSeed(store, password);
      store.save();
      return {};
    });
  };
  app.register(routes, {prefix: '/admin'});
}
