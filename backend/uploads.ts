/// <reference types="node" />
// The object storage, and the developers' collection of log files. Both are outside services that take one file per
// form.
import {createHmac, randomBytes} from 'node:crypto';
import multipart from '@fastify/multipart';
import type {FastifyInstance, FastifyRequest} from 'fastify';
import type {Context} from './Context';

const MAX_BYTES = 20 * 1024 * 1024;
const VALID_MS = 5 * 60_000;

const secret = randomBytes(32);
const sign = (policy: string) => createHmac('sha1', secret).update(policy).digest('base64');

/** Allows uploads to the requesting user's folder. */
export function uploadToken(context: Context) {
  const dir = `${context.session().account.user_code}/`;
  const policy = Buffer.from(JSON.stringify({dir, until: Date.now() + VALID_MS})).toString('base64');
  return {host: `${context.origin}/oss`, dir, accessid: 'app', policy, signature: sign(policy)};
}

function isAllowed({key = '', policy = '', signature}: Record<string, string>) {
  if (sign(policy) !== signature) return false;
  const {dir, until} = JSON.parse(Buffer.from(policy, 'base64').toString());
  return key.startsWith(dir) && Date.now() < until;
}

async function readForm(request: FastifyRequest) {
  const file = await request.file();
  if (!file) return undefined;
  const bytes = await file.toBuffer();
  const texts = Object.entries(file.fields).flatMap(([name, part]) =>
    part && 'value' in part ? [[name, String(part.value)]] : [],
  );
  const fields: Record<string, string> = Object.fromEntries(texts);
  // For the log of requests.
  request.body = {...fields, file: file.filename, bytes: bytes.length};
  return {bytes, filename: file.filename, fields};
}

/** Anything else could run as a page of the app's own origin. */
const typeOf = (key: string) => {
  const [, kind] = /\.(png|jpe?g|webp)$/.exec(key) ?? [];
  return kind ? `image/${kind.replace('jpg', 'jpeg')}` : 'text/plain';
};

export async function serveUploads(app: FastifyInstance) {
  const files = new Map<string, Buffer>();
  app.register(multipart, {limits: {fileSize: MAX_BYTES}});

  app.post('/oss', async (request, reply) => {
    const form = await readForm(request);
    if (!form || !isAllowed(form.fields)) return reply.code(403).send('<Error><Code>AccessDenied</Code></Error>');
    files.set(form.fields.key!, form.bytes);
    return '';
  });
  app.post('/log/6695/app_xlog', async (request, reply) => {
    const form = await readForm(request);
    if (!form) return reply.code(400).send('');
    files.set(`app_xlog/${form.fields.log_uid}/${form.filename}`, form.bytes);
    return '';
  });
  app.get<{Params: {'*': string}}>('/oss/*', ({params}, reply) => {
    const bytes = files.get(params['*']);
    if (!bytes) return reply.code(404).send('');
    return reply.header('x-content-type-options', 'nosniff').type(typeOf(params['*'])).send(bytes);
  });
}
