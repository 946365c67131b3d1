// Sentences and formulas as drawings.
import {minBy} from 'es-toolkit';
import {byLanguage, C, g, ln, type N, rc, tx} from '../art/kit';
import {lettering} from '../questions/makers/arithmetic/drawing';
import type {ByLanguage} from '../questions/types';

const widths: [RegExp, number][] = [
  [/[\s.:,·ilj()[\]!’]/, 0.33],
  [/[frt]/, 0.41],
  [/[MWmw\u2000-\uffff]/, 1],
];
/** Approximate width in em. */
export const widthOf = (text: string) =>
  [...text].reduce((sum, character) => sum + (widths.find(([kind]) => kind.test(character))?.[1] ?? 0.57), 0);

/** Chinese breaks after any character, but not before a sign. */
const pieces = (text: string) => text.match(/[\u4e00-\u9fff][，。？！：]?|[^\u4e00-\u9fff\s]+\s?/g) ?? [];

/** Signs after which a line may well end, and those that are the best place for it. */
const ends = [/[，：,:。？.?]$/, /[。？.?]$/];

/** Two lines: they part at a sign if possible, and otherwise are about as long. */
function halves(text: string, width: number) {
  const all = pieces(text);
  const pairs = all.map((_, i) => [all.slice(0, i), all.slice(i)].map(line => line.join('').trimEnd()));
  return minBy(
    pairs.slice(1).filter(lines => lines.every(line => widthOf(line) <= width)),
    ([first = '', second = '']) =>
      Math.abs(widthOf(first) - widthOf(second)) - width * ends.filter(end => end.test(first)).length,
  );
}

function broken(text: string, width: number) {
  const lines = [''];
  for (const piece of pieces(text)) {
    const longer = lines.at(-1)! + piece;
    if (widthOf(longer.trimEnd()) > width && lines.at(-1)) lines.push(piece);
    else lines[lines.length - 1] = longer;
  }
  return (lines.length === 2 && halves(text, width)) || lines.map(line => line.trimEnd());
}

/** Centred on `x`, in one or two lines as large as the width allows, their middle at `y`. */
function sentenceIn(text: string, x: number, y: number, width: number): N[] {
  const fits = (size: number, most: number) => broken(text, width / size).length <= most;
  const size = [27, 24, 21].find(one => fits(one, 1)) ?? [22, 20, 18, 16].find(one => fits(one, 2)) ?? 14;
  const lines = broken(text, width / size);
  return lines.map((line, i) => tx(line, x, y + (i - (lines.length - 1) / 2) * size * 1.22, size));
}
export const sentence = ({zh, en}: ByLanguage, x: number, y: number, width: number): N =>
  byLanguage(sentenceIn(zh, x, y, width), sentenceIn(en, x, y, width));

/** As a child would write it: "3r2" gets the remainder sign of each language. */
export function answerText(answer: string): string | ByLanguage {
  const [, whole, rest] = /^(\d+)r(\d+)$/.exec(answer) ?? [];
  return whole ? {zh: `${whole}……${rest}`, en: `${whole} R ${rest}`} : answer.replace('-', '−');
}
const lengthOf = (text: string | ByLanguage) =>
  typeof text === 'string' ? widthOf(text) : Math.max(widthOf(text.zh), widthOf(text.en));

const fractionForm = /^(\d+)\/(\d+)$/;
/** A number, fraction or word, its middle at (x, y). */
export function term(text: string | ByLanguage, x: number, y: number, size: number): N[] {
  const [, numerator, denominator] = (typeof text === 'string' && fractionForm.exec(text)) || [];
  if (!numerator || !denominator) return [lettering(text, x, y, size)];
  const small = size * 0.62;
  const half = (Math.max(numerator.length, denominator.length) * 0.3 + 0.12) * small;
  return [
    tx(numerator, x, y - small * 0.56, small),
    ln(`M${x - half} ${y}H${x + half}`, C.ink, size * 0.08),
    tx(denominator, x, y + small * 0.6, small),
  ];
}
const termWidth = (text: string | ByLanguage, size: number) => {
  const fraction = typeof text === 'string' && fractionForm.exec(text);
  return fraction
    ? (Math.max(fraction[1]!.length, fraction[2]!.length) * 0.6 + 0.3) * size * 0.62
    : lengthOf(text) * size;
};

/** The place of an answer: a dashed field that fills with green. */
function answerBox(answer: string, x: number, y: number, size: number, isKnown: boolean) {
  const text = answerText(answer);
  const width = Math.max(termWidth(text, size) + size * 0.7, size * 1.35);
  const height = size * 1.4;
  const box = (paint: string, edge: string) =>
    rc(x, y - height / 2, width, height, size * 0.3, paint, {s: edge, line: 3});
  return {
    width,
    nodes: isKnown
      ? [box('#dffbe9', C.green), ...term(text, x + width / 2, y, size)]
      : [box('#fff8dc', C.yellow), tx('?', x + width / 2, y, size * 0.85, C.mute)],
  };
}

const WIDEST = 400;
const MAX_SIZE = 34;
/** "{{1/4}}+()=1" in one line around (x, y); the answer appears in the blank once it is known. */
export function formula(text: string, answer: string, x: number, y: number, isKnown: boolean): N[] {
  const parts = text.split(/(\(\)|\{\{\d+\/\d+\}\}|[-+×÷=<>≈])/).filter(Boolean);
  const lay = (size: number) => {
    let left = 0;
    const nodes = parts.flatMap(piece => {
      const start = left;
      if (piece === '()') {
        const box = answerBox(answer, start + size * 0.28, y, size, isKnown);
        left += box.width + size * 0.56;
        return box.nodes;
      }
      const written = piece.replace(/[{}]/g, '').replace('-', '−');
      const isSign = /^[−+×÷=<>≈]$/.test(written);
      const wide = isSign ? size * 0.95 : termWidth(written, size);
      left += wide;
      return term(written, start + wide / 2, y, size);
    });
    return {nodes, width: left};
  };
  const full = lay(MAX_SIZE);
  const {nodes, width} = full.width > WIDEST ? lay((MAX_SIZE * WIDEST) / full.width) : full;
  return [g(0, 0, nodes, {x0: x - width / 2})];
}
