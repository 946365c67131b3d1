// Figures cut into equal parts.
import {C, el, ln, mix, type N, round, sh} from '../../../art/kit';
import type {Random} from '../../Random';
import type {Box} from '../../types';
import {range} from '../shared/lists';
import {onCircle, slice} from './drawing';

export type FigureKind = 'cake' | 'bar' | 'grid' | 'polygon';
/** An unpainted part stays white; one that is taken away is faded and struck through. */
export type Piece = {paint?: string; isTaken?: boolean};

export const someKind = (random: Random, parts: number): FigureKind =>
  random.pick<FigureKind>([
    'cake',
    'bar',
    ...(parts > 2 && parts % 2 === 0 ? (['grid'] as const) : []),
    ...(parts > 2 && parts < 9 ? (['polygon'] as const) : []),
  ]);

export const painted = (count: number, parts: number, paint: string, from = 0): Piece[] =>
  range(parts).map(i => ((i - from + parts) % parts < count ? {paint} : {}));

type Outline = {path: string; x: number; y: number};

/** `cuts` run from 0 to 1. */
function outlines(kind: FigureKind, cuts: number[], {x, y, w, h}: Box): Outline[] {
  const [middleX, middleY, radius] = [x + w / 2, y + h / 2, Math.min(w, h) / 2];
  const parts = cuts.length - 1;
  const block = (left: number, top: number, wide: number, high: number): Outline => ({
    path: `M${round(left)} ${round(top)}H${round(left + wide)}V${round(top + high)}H${round(left)}Z`,
    x: left + wide / 2,
    y: top + high / 2,
  });
  return range(parts).map(i => {
    const [from, to] = [cuts[i]!, cuts[i + 1]!];
    if (kind === 'bar') {
      const high = Math.min(h, 56 + w / 10);
      return block(x + w * from, middleY - high / 2, w * (to - from), high);
    }
    if (kind === 'grid') {
      const across = parts / 2;
      const wide = Math.min(w / across, h / 2);
      const high = Math.min(h / 2, wide * 1.6);
      return block(middleX + wide * ((i % across) - across / 2), i < across ? middleY - high : middleY, wide, high);
    }
    // A triangle's middle lies below the middle of its height.
    const centreY = kind === 'polygon' && parts === 3 ? middleY + radius / 4 : middleY;
    const [start, end] = [onCircle(middleX, centreY, radius, from), onCircle(middleX, centreY, radius, to)];
    return {
      path:
        kind === 'cake'
          ? slice(middleX, middleY, radius, from, to)
          : `M${middleX} ${centreY}L${start.x} ${start.y}L${end.x} ${end.y}Z`,
      ...onCircle(
        middleX,
        centreY,
        radius * (kind === 'cake' ? 0.62 : 0.66 * Math.cos(Math.PI / parts)),
        (from + to) / 2,
      ),
    };
  });
}

/** The parts are equal unless `cuts` says otherwise. */
export function figure(kind: FigureKind, pieces: Piece[], box: Box, cuts?: number[]): N[] {
  const edge = mix(pieces.find(({paint}) => paint)?.paint ?? C.sky, C.ink, 0.55);
  const parts = outlines(kind, cuts ?? range(pieces.length + 1).map(i => i / pieces.length), box);
  return [
    ...parts.map(({path}, i) => sh(path, pieces[i]!.paint ?? C.white, {s: edge, w: 2.2})),
    ...parts
      .filter((_, i) => pieces[i]!.isTaken)
      .flatMap(({path, x, y}) => [
        sh(path, C.white, {o: 0.6}),
        ln(`M${x - 7} ${y - 7}L${x + 7} ${y + 7}M${x + 7} ${y - 7}L${x - 7} ${y + 7}`, C.ink, 3),
      ]),
  ];
}

/** A figure that fills the picture; a cake lies on a plate. */
export const largeFigure = (kind: FigureKind, pieces: Piece[]): N[] => [
  ...(kind === 'cake' ? [el(160, 102, 91, 91, C.cloudEdge), el(160, 99, 91, 90, C.white)] : []),
  ...figure(kind, pieces, {x: 22, y: 20, w: 276, h: 158}),
];
