/// <reference types="node" />
import fs from 'node:fs';
import {setTimeout as wait} from 'node:timers/promises';
import type {FastifyInstance, FastifyRequest} from 'fastify';
import {EXP_GROUPS} from '../src/data/Enumerations/experiments';
import {ResType} from '../src/data/Enumerations/resources';
import {rootFields, type Document} from './api';
import {addCdnLever} from './cdnLever';
import {addChallengeLever} from './challengeLever';
import {Refusal} from './Context';
import {type AppVersion, appVersions} from './handlers/app';
import {addCampaignLever} from './handlers/campaignTimes';
import {tellPhases} from './handlers/challenges';
import {groupsOf} from './handlers/config';
import {contentVariants, type ContentVariant, trees} from './handlers/packs';
import {splashVariants, type SplashVariant} from './handlers/splash';
import {addKidLevers, readyOfferNames} from './kidLevers';
import {addSeed} from './seed';
import type {Account, Store} from './store';
import {packages, publish, variants} from './update';

/** Disturbances for the next requests. */
type Trouble = {
  /** A root field, or a piece of the path. */
  match: string;
  times: number;
  /** Refused with this code or HTTP status: nothing is done. */
  code?: number;
  http?: number;
  /** Never answered: nothing is done. */
  silent?: boolean;
  /** The request is handled, but the reply comes late, or the connection drops before it. */
  delay_ms?: number;
  lost?: boolean;
};
const number = {type: 'number'};
const troubleForm = {
  type: 'object',
  required: ['match'],
  additionalProperties: false,
  properties: {
    match: {type: 'string', minLength: 1},
    times: {type: 'integer', minimum: 1, default: 1},
    code: number,
    http: {type: 'integer', minimum: 300, maximum: 599},
    silent: {type: 'boolean'},
    delay_ms: number,
    lost: {type: 'boolean'},
  },
};
const clockForm = {
  type: 'object',
  additionalProperties: false,
  minProperties: 1,
  maxProperties: 1,
  properties: {add_ms: number, set: number},
};
const groupsForm = {
  type: 'object',
  required: ['groups'],
  properties: {groups: {type: 'array', items: {enum: Object.values(EXP_GROUPS)}}},
};
const resetForm = {
  type: ['object', 'null'],
  properties: {seed: {type: 'boolean'}, quiet: {type: 'boolean'}, password: {type: 'string', minLength: 6}},
};
const accountForm = {
  type: 'object',
  required: ['user_code', 'kids'],
  // The code names the account's file.
  properties: {user_code: {type: 'string', pattern: '^[0-9a-f]+$'}, kids: {type: 'array', minItems: 1}},
};
const accountsForm = {
  type: 'object',
  required: ['accounts'],
  properties: {accounts: {type: 'array', items: accountForm}},
};

type AppPublication = {thing: (typeof packages)[number]; variant: (typeof variants)[number]};
type ContentPublication = {thing: string; variant: ContentVariant};
type SplashPublication = {thing: 'splash'; variant: SplashVariant};
type VersionPublication = {thing: 'app_version'; variant: AppVersion};
type Publication = AppPublication | ContentPublication | SplashPublication | VersionPublication;
const isOfApp = (body: Publication): body is AppPublication => packages.some(name => name === body.thing);
const isVersion = (body: Publication): body is VersionPublication => body.thing === 'app_version';
const isSplash = (body: Publication): body is SplashPublication => body.thing === 'splash';
const publicationForm = {
  type: 'object',
  required: ['thing', 'variant'],
  anyOf: [
    {properties: {thing: {enum: packages}, variant: {enum: variants}}},
    {properties: {thing: {const: 'app_version'}, variant: {enum: appVersions}}},
    {properties: {thing: {const: 'splash'}, variant: {enum: splashVariants}}},
    {properties: {thing: {enum: [...trees, ResType.tab_order]}, variant: {enum: contentVariants}}},
    {properties: {thing: {type: 'string', pattern: '^-?\\d+$'}, variant: {enum: contentVariants}}},
  ],
};

export type Entry = {
  at: number;
  method: string;
  path: string;
  fields: string[];
  sent: string;
  /** Missing while there is no reply. */
  status?: number;
  answer?: string;
  /**
   * Set if a lever holds the reply back in real time: the kind of resource that the browser loads ("image", "iframe").
   */
  heldFor?: string;
};
const KEPT = 200;
/** All other paths are files of the phone itself. */
const isOutside = (path: string) => /^\/(api|api-b|test-api|log|oss|ads|https-\w+(-\w+)?)(\/|$)/.test(path);
const adKeys = ['srcId', 'account_id', 'user_action_set_id'];
const secrets = ['user_token', 'password', 'reset_token', 'policy', 'signature', ...adKeys];
/** The start of a text, with secrets masked. */
const excerpt = (value: unknown, names = secrets) =>
  (typeof value === 'string' ? value : (JSON.stringify(value) ?? ''))
    .slice(0, 2000)
    .replace(new RegExp(`("(?:${names.join('|')})":\\s*)"[^"]*"?`, 'g'), '$1"***"')
    .slice(0, 500);
/** Also masked in requests, because users type it. In replies, `code` is an error code. */
const typed = [...secrets, 'code'];

/**
 * A browser test has its own clock. Its replies carry a delay in the header "x-delay", for which the test waits itself.
 */
const hasOwnClock = ({headers}: FastifyRequest) => 'x-own-clock' in headers;
const NEVER = {'x-delay': 'Infinity', 'content-type': 'application/json', 'cache-control': 'no-store'};

export function addControls(app: FastifyInstance, store: Store) {
  let requests: Entry[] = [];
  let troubles: Trouble[] = [];
  const underway = new WeakMap<FastifyRequest, {entry: Entry; trouble?: Trouble}>();

  /** Follows the device clock that is furthest ahead, so that the server's time never goes back. */
  function followOwnClock({headers}: FastifyRequest) {
    const time = Number(headers['x-own-clock']);
    if (time) store.testTime = Math.max(time, store.testTime ?? 0);
  }

  app.addHook('preHandler', async (request, reply) => {
    const {url, method, body} = request;
    const path = url.split('?')[0]!;
    // A request for a missing file runs this hook twice.
    if (!isOutside(path) || underway.has(request)) return;
    followOwnClock(request);
    const document = path.endsWith('/graphql/v1') ? (body as Document) : undefined;
    const fields = document ? rootFields(document) : [];
    const sent = excerpt(document ? document.variables : body, typed);
    const entry: Entry = {at: store.now, method, path, fields, sent};
    requests = [entry, ...requests].slice(0, KEPT);

    const trouble = troubles.find(({match}) => fields.includes(match) || path.includes(match));
    underway.set(request, {entry, trouble});
    if (!trouble) return;
    trouble.times--;
    troubles = troubles.filter(({times}) => times > 0);
    if ((trouble.silent || trouble.delay_ms) && !hasOwnClock(request))
      entry.heldFor = request.headers['sec-fetch-dest'];
    if (trouble.silent) {
      reply.hijack();
      // The connection stays open, as one that hangs does.
      if (hasOwnClock(request)) reply.raw.writeHead(200, NEVER).flushHeaders();
    }
    if (trouble.http) await reply.code(trouble.http).send({});
    if (trouble.code) throw new Refusal(trouble.code);
  });

  app.addHook('onSend', async (request, reply, payload) => {
    const {entry, trouble} = underway.get(request) ?? {};
    if (trouble?.delay_ms && hasOwnClock(request)) reply.header('x-delay', trouble.delay_ms);
    else if (trouble?.delay_ms) await wait(trouble.delay_ms, undefined, {ref: false});
    // A browser retries a request by itself when the connection drops before the first byte.
    if (trouble?.lost) reply.raw.socket?.end('lost\r\n\r\n');
    else if (entry) {
      // A form with a file has no body until its handler has read it.
      entry.sent ||= excerpt(request.body, typed);
      Object.assign(entry, {status: reply.statusCode, answer: typeof payload === 'string' ? excerpt(payload) : ''});
    }
    reply.header('x-timestamp', store.now);
    return payload;
  });

  app.get('/log/logstores/log_web/track', request => {
    store.log(request.query as object);
    return '';
  });

  app.register(
    async admin => {
      // Rejects requests from pages of other origins.
      admin.addHook('onRequest', async ({headers}, reply) => {
        if (headers.origin && !headers.origin.endsWith(`//${headers.host}`)) await reply.code(403).send({});
      });
      admin.get('/', (_, reply) => reply.type('text/html').send(fs.readFileSync('backend/admin.html')));
      admin.get('/log', () => ({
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
        challenges: tellPhases(store),
        troubles,
        requests,
        lines: store.lines,
      }));
      admin.get('/inbox', () => store.inbox);
      addKidLevers(admin, store);
      addCampaignLever(admin, store);
      addCdnLever(admin, store);
      addChallengeLever(admin, store);

      admin.post<{Body: Trouble}>('/next', {schema: {body: troubleForm}}, ({body}) => {
        troubles = [...troubles, body];
        return {};
      });
      admin.get('/clock', () => ({moved_ms: store.world.clock_ms}));
      admin.post<{Body: {add_ms?: number; set?: number}}>('/clock', {schema: {body: clockForm}}, ({body}) => {
        const {add_ms = 0, set} = body;
        store.world.clock_ms += set === undefined ? add_ms : set - store.now;
        store.save();
        return {};
      });
      admin.post<{Body: Publication}>('/publish', {schema: {body: publicationForm}}, ({body}) => {
        if (isOfApp(body)) publish(store, body.thing, body.variant);
        else if (isVersion(body)) store.world.app_version = body.variant;
        else if (isSplash(body)) store.world.splash = {variant: body.variant};
        else store.world.content = {...store.world.content, [body.thing]: {variant: body.variant}};
        store.save();
        return {};
      });
      admin.post<{Body: {groups: string[]}}>('/groups', {schema: {body: groupsForm}}, ({body}) => {
        store.world.groups = body.groups;
        store.save();
        return {};
      });
      admin.post<{Body: {accounts: Account[]}}>('/accounts', {schema: {body: accountsForm}}, ({body}) => {
        for (const account of body.accounts) store.put(account);
        store.save();
        return {};
      });
      admin.post<{Body: {seed?: boolean; quiet?: boolean; password?: string} | null}>(
        '/reset',
        {schema: {body: resetForm}},
        request => {
          store.reset();
          store.world.quiet = request.body?.quiet ?? true;
          [requests, troubles] = [[], []];
          followOwnClock(request);
          if (request.body?.seed) addSeed(store, request.body.password);
          store.save();
          return {};
        },
      );
    },
    {prefix: '/admin'},
  );
}
