/// <reference types="node" />
// Packages of the installed app, made from their names: "apk/<package id>-<version>.apk" below any CDN base.
// "-forged" after the version gives another signer, and "-20k" a size in kB.
import {Readable} from 'node:stream';
import {setTimeout as wait} from 'node:timers/promises';
import type {FastifyInstance} from 'fastify';
import type {PopupRecord} from '../src/data/types/popup';
import type {Context} from './Context';
import {cdnBases} from './files';

const NAME = /^([a-z.]+)-(\d+\.\d+\.\d+)(-forged)?(?:-([1-9]\d{0,3})k)?\.apk$/;
const USUAL_KB = 1200;
/** 200 kB/s, slow enough to watch the progress. */
const PIECE = {bytes: 20_000, ms: 100};

/** A line of JSON, which the phone's installer reads, and padding. */
function makePackage(name: string) {
  const [, packageName, version, forged, kB = USUAL_KB] = NAME.exec(name) ?? [];
  if (!packageName) return undefined;
  const size = Number(kB) * 1000;
  const bytes = Buffer.alloc(size);
  bytes.write(`${JSON.stringify({packageName, signer: forged ? 'Somebody' : 'Quellan', version, size})}\n`);
  return bytes;
}

async function* paced(bytes: Buffer) {
  for (let at = 0; at < bytes.length; at += PIECE.bytes) {
    if (at > 0) await wait(PIECE.ms);
    yield bytes.subarray(at, at + PIECE.bytes);
  }
}

/**
 * The tables name a package by its path, and the app needs its whole address. An app that already has the package's
 * version is not offered it again.
 */
export const withPackages = (records: PopupRecord[], {origin, appVersion}: Context) =>
  records.flatMap(record => {
    const buttons = record.extra?.button_list;
    const button = Array.isArray(buttons) ? buttons.find(one => String(one?.url_scheme).startsWith('apk/')) : undefined;
    if (!button?.url_scheme) return [record];
    if (appVersion && NAME.exec(button.url_scheme.slice('apk/'.length))?.[2] === appVersion) return [];
    const complete = {...button, url_scheme: `${origin}${cdnBases[0]}${button.url_scheme}`};
    return [{...record, extra: {...record.extra, button_list: buttons?.map(one => (one === button ? complete : one))}}];
  });

export function servePackages(app: FastifyInstance) {
  for (const base of cdnBases) {
    app.get<{Params: {name: string}}>(`${base}apk/:name`, ({params, headers}, reply) => {
      const bytes = makePackage(params.name);
      if (!bytes) return reply.code(404).send({});
      reply.type('application/vnd.android.package-archive').header('content-length', bytes.length);
      // A browser test's clock stands still during a request, so real time would only slow it down.
      return reply.send('x-own-clock' in headers ? bytes : Readable.from(paced(bytes)));
    });
  }
}
