import {setTimeout as wait} from 'node:timers/promises';
import type {FastifyInstance, FastifyRequest} from 'fastify';
import {rootFields, type Document} from '../api';
import {Refusal} from '../Context';
import type {Store} from '../store';
import {lever} from './lever';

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

/** Follows the device clock that is furthest ahead, so that the server's time never goes back. */
export function followOwnClock(store: Store, {headers}: FastifyRequest) {
  const time = Number(headers['x-own-clock']);
  if (time) store.testTime = Math.max(time, store.testTime ?? 0);
}

/**
 * Keeps the last requests from the phone, and makes the next ones fail, wait or get lost as the lever `next` wishes. Its
 * hooks only run for routes that are added later.
 */
export function watchRequests(app: FastifyInstance, store: Store) {
  const log = {troubles: [] as Trouble[], requests: [] as Entry[]};
  const underway = new WeakMap<FastifyRequest, {entry: Entry; trouble?: Trouble}>();

  app.addHook('preHandler', async (request, reply) => {
    const {url, method, body} = request;
    const path = url.split('?')[0]!;
    // A request for a missing file runs this hook twice.
    if (!isOutside(path) || underway.has(request)) return;
    followOwnClock(store, request);
    const document = path.endsWith('/graphql/v1') ? (body as Document) : undefined;
    const fields = document ? rootFields(document) : [];
    const sent = excerpt(document ? document.variables : body, typed);
    const entry: Entry = {at: store.now, method, path, fields, sent};
    log.requests = [entry, ...log.requests].slice(0, KEPT);

    const trouble = log.troubles.find(({match}) => fields.includes(match) || path.includes(match));
    underway.set(request, {entry, trouble});
    if (!trouble) return;
    trouble.times--;
    log.troubles = log.troubles.filter(({times}) => times > 0);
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

  const next = lever<Trouble>(troubleForm, (_, trouble) => {
    log.troubles = [...log.troubles, trouble];
  });
  return {log, next};
}
