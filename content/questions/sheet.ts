/// <reference types="node" />
// Lays questions on one page, two rows a skill, the right option framed: `npm run content:questions -- clock 611`
// takes makers and skill codes. Chinese in the upper row, English in the lower; easy on the left, hard on the right.
import fs from 'node:fs';
import {Resvg} from '@resvg/resvg-js';
import {C, g, inLanguage, type Language, type N, picture, rc, tx} from '../art/kit';
import {FONT_FAMILY, FONT_FILE} from '../art/letter';
import {solveBoard} from './board';
import {makeQuestion} from './makeQuestion';
import {skills} from './skills';
import type {Question} from './types';

/**
 * The picture takes 320 × 200 units from (10, 30), and the cards start at y = 252. At their
 * largest, 76, they end at 328, just above the small print.
 */
const CELL = {w: 340, h: 350};
const ACROSS = 5;

/**
 * Draws one question in one language, with its id, way of answering and answer in small print at
 * the foot.
 */
function cell(question: Question, language: Language): N[] {
  const {id, ask, text, show, by, answer, options, board} = question;
  // For a board, `answer` describes the whole solution and matches no single card, so the pieces
  // of the solved board are framed instead.
  const right = board ? solveBoard(question).flat() : [answer];
  // Four cards or fewer are 76 wide; five shrink to 320 / 5 - 4 = 60, so that the row never gets
  // wider than the picture.
  const side = Math.min(76, 320 / options.length - 4);
  // Estimates the width of the words: a character counts as 1 of the font size if there is any
  // Chinese, otherwise as 0.55. Forty English letters in 320 units get 320 / 22, about 14.5.
  const fitting = (words: string, width: number, most: number) =>
    Math.min(most, width / (words.length * (/[\u4e00-\u9fff]/.test(words) ? 1 : 0.55)));
  const cards = options.map(({value, label, show: drawn}, i) => {
    const words = label?.[language] ?? value;
    const frame = rc(0, 0, 100, 100, 14, C.white, {s: right.includes(value) ? C.green : C.line, line: 4});
    const face = drawn ?? [tx(words, 50, 50, fitting(words, 90, 44))];
    return g(0, 0, [frame, ...face], {x0: 10 + i * (side + 4), y0: 252, sc: side / 100});
  });
  // Targets are in the units of the picture, so their rims go into the same group as `show` and
  // move with it.
  const rims = (board?.targets ?? []).map(({x, y, w, h}) => rc(x, y, w, h, 8, 'none', {s: C.violet, line: 1}));
  return [
    rc(4, 4, CELL.w - 8, CELL.h - 8, 12, C.white),
    tx(ask[language], 170, 17, fitting(ask[language], 320, 15)),
    g(0, 0, [...show, ...rims], {x0: 10, y0: 30}),
    tx(text, 170, 241, 16),
    ...cards,
    tx(`${id} · ${by} · ${answer}`, 170, 338, 11, C.mute),
  ];
}

const asked = process.argv.slice(2);
/**
 * Keeps the order of `skills`, not that of the arguments. An unknown name goes unnoticed as long
 * as another one matches.
 */
const chosen = [...skills.values()].filter(({code, maker}) => asked.includes(maker) || asked.includes(String(code)));
if (!chosen.length) throw new Error('Name a maker or a skill code of content/curriculum.ts');
const cells = chosen.flatMap(({code}, place) =>
  (['zh', 'en'] as const).flatMap((language, row) =>
    Array.from({length: ACROSS}, (_, i) => {
      // The Chinese row takes 0 to 4 and the English row 5 to 9, so the lower row holds further
      // questions, not translations. Hardness goes 0, 0.25, 0.5, 0.75, 1.
      const question = makeQuestion(code, row * ACROSS + i, i / (ACROSS - 1));
      return g(0, 0, inLanguage(cell(question, language), language), {x0: i * CELL.w, y0: (2 * place + row) * CELL.h});
    }),
  ),
);
const [width, height] = [ACROSS * CELL.w, 2 * chosen.length * CELL.h];
const page = picture(width, height, [rc(0, 0, width, height, 0, C.cloud), ...cells]);
/**
 * Without system fonts, the page looks the same on every computer.
 */
const font = {loadSystemFonts: false, fontFiles: [FONT_FILE], defaultFontFamily: FONT_FAMILY};
const file = 'content/out/sheet_questions.png';
fs.writeFileSync(file, new Resvg(page, {font}).render().asPng());
console.log(file);
