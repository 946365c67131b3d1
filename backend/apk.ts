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

/** Whether the record offers a package of the version that the asking app has already. */
export function isInstalled(record: PopupRecord, {appVersion}: Context) {
  const buttons = record.extra?.button_list;
  if (!appVersion || !Array.isArray(buttons)) return false;
  return buttons.some(button => NAME.exec(String(button?.url_scheme).split('/apk/')[1] ?? '')?.[2] === appVersion);
}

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
