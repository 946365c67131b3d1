// Cards of problems that went wrong, drawn from their names: "problems/611027.zh.MTM.png" below any CDN base shows problem
// 611027 in Chinese, answered with "13"; with ".small" before the ending it is a thumbnail.
import {Resvg} from '@resvg/resvg-js';
import type {FastifyInstance} from 'fastify';
import {inLanguage, type Language, picture} from '../content/art/kit';
import {FONT_FAMILY, FONT_FILE} from '../content/art/letter';
import {problemCard} from '../content/art/problemCard';
import {questionOf} from '../content/questions/makeQuestion';
import {skills} from '../content/questions/skills';
import {cdnBases} from './files';

const FOLDER = 'problems/';
const NAME = /^(\d{1,9})\.(zh|en)\.([\w-]{0,160})(\.small)?\.png$/;
/** Longer answers don't fit the card. */
const MAX_ANSWER_LENGTH = 40;
/** Pixels for the card's 345 units: three for each unit that the picture is shown at. */
const WIDTH = 1035;
const SMALL_WIDTH = 300;

/** Where the card and its thumbnail lie on the CDN. */
export function problemPictures(id: number, answer: unknown, language: Language) {
  const given = typeof answer === 'string' && answer.length <= MAX_ANSWER_LENGTH ? answer : '';
  const name = `${FOLDER}${id}.${language}.${Buffer.from(given).toString('base64url')}`;
  return {img_url: `${name}.png`, thumb_img_url: `${name}.small.png`};
}

function draw(id: number, answer: string, language: Language, width: number) {
  const {w, h, kids} = problemCard(questionOf(id), answer);
  const font = {loadSystemFonts: false, fontFiles: [FONT_FILE], defaultFontFamily: FONT_FAMILY};
  const fitTo = {mode: 'width', value: width} as const;
  return new Resvg(picture(w, h, inLanguage(kids, language)), {font, fitTo}).render().asPng();
}

export function serveProblems(app: FastifyInstance) {
  for (const base of cdnBases) {
    app.get<{Params: {name: string}}>(`${base}${FOLDER}:name`, ({params: {name}}, reply) => {
      const [, id, language, answer = '', small] = NAME.exec(name) ?? [];
      if (!skills.has(Math.floor(Number(id) / 1000))) return reply.code(404).send({});
      const given = Buffer.from(answer, 'base64url').toString();
      return reply
        .type('image/png')
        .header('cache-control', 'max-age=86400')
        .send(draw(Number(id), given, language as Language, small ? SMALL_WIDTH : WIDTH));
    });
  }
}
