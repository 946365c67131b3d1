/// <reference types="node" />
// Pictures of the kids' heads, drawn from their names: "zubrix/headimgurl/1001_2000_3000_4000_5000.png" below any CDN
// base shows outfit 1001. They are sent as SVG, since browsers go by a picture's type.
import fs from 'node:fs';
import type {FastifyInstance} from 'fastify';
import {HEAD_IMG_BASE_URL} from '../src/common/Constants';
import {AVATAR_FRAME, avatarLayers, BARE_HEAD} from '../src/common/rules/avatar';
import {cdnBases} from './files';

const NAME = /^\d{4}(_\d{0,4}){4,6}\.png$/;
const SIDE = 200;
/** The square around the head with a hat on, in the units of the avatar's frame. */
const VIEW = {top: 4, side: 130};

const middle = AVATAR_FRAME.width / 2;

function picture(file: string, top: number, height: number, width: number) {
  if (!fs.existsSync(file)) return '';
  const bytes = fs.readFileSync(file, 'base64');
  const place = `x="${middle - width / 2}" y="${top}" width="${width}" height="${height}"`;
  return `<image ${place} preserveAspectRatio="none" href="data:image/png;base64,${bytes}"/>`;
}

/** Ids without a picture are left out. */
function drawHead(ids: number[]) {
  const {width, height} = BARE_HEAD;
  const head = picture(
    'content/out/package/local_assets/head/0000.png',
    (AVATAR_FRAME.height - height) / 2,
    height,
    width,
  );
  const worn = avatarLayers(ids).map(({id, top, height: high, aspectRatio}) =>
    picture(`content/out/cdn/items/dress/${id}_avatar.png`, top, high, high * aspectRatio),
  );
  const view = `${middle - VIEW.side / 2} ${VIEW.top} ${VIEW.side} ${VIEW.side}`;
  const size = `width="${SIDE}" height="${SIDE}" viewBox="${view}"`;
  return `<svg xmlns="http://www.w3.org/2000/svg" ${size}>${head}${worn.join('')}</svg>`;
}

export function serveHeads(app: FastifyInstance) {
  for (const base of cdnBases) {
    app.get<{Params: {name: string}}>(`${base}${HEAD_IMG_BASE_URL}:name`, ({params: {name}}, reply) => {
      if (!NAME.test(name)) return reply.code(404).send({});
      return reply.type('image/svg+xml').send(drawHead(name.replace('.png', '').split('_').map(Number)));
    });
  }
}
