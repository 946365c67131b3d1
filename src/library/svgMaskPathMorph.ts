import type {HoleForm} from './TourStep';

/** Width and height, or left and top. */
export type Pair = {x: number; y: number};

/** Corners clockwise, from the upper left one on. */
type Hole = {x: number; y: number; width: number; height: number; corners: number[]};

/** Two decimals keep the path short and avoid exponents, which `readHole` does not parse. */
function round(value: number) {
  'worklet';
  return Math.round(value * 100) / 100;
}

function outline(canvas: Pair, {x, y, width, height, corners}: Hole) {
  'worklet';
  const [topLeft, topRight, bottomRight, bottomLeft] = corners.map(radius =>
    round(Math.min(radius, width / 2, height / 2)),
  ) as [number, number, number, number];
  const [left, top, right, bottom] = [x, y, x + width, y + height].map(round) as [number, number, number, number];
  return [
    `M0,0H${round(canvas.x)}V${round(canvas.y)}H0V0Z`,
    `M${round(left + topLeft)},${top}`,
    `H${round(right - topRight)}a${topRight},${topRight} 0 0 1 ${topRight},${topRight}`,
    `V${round(bottom - bottomRight)}a${bottomRight},${bottomRight} 0 0 1 ${-bottomRight},${bottomRight}`,
    `H${round(left + bottomLeft)}a${bottomLeft},${bottomLeft} 0 0 1 ${-bottomLeft},${-bottomLeft}`,
    `V${round(top + topLeft)}a${topLeft},${topLeft} 0 0 1 ${topLeft},${-topLeft}Z`,
  ].join('');
}

/** The hole of an outline, from the first number of each of its lines and corners. */
function readHole(path: string): Hole {
  'worklet';
  const pieces = path.slice(path.lastIndexOf('M')).split(/[HVa]/);
  const [, right, topRight, bottom, bottomRight, left, bottomLeft, top, topLeft] = pieces.map(piece =>
    parseFloat(piece),
  ) as [number, number, number, number, number, number, number, number, number];
  const [x, y] = [left - bottomLeft, top - topLeft];
  return {
    x,
    y,
    width: right + topRight - x,
    height: bottom + bottomRight - y,
    corners: [topLeft, topRight, bottomRight, bottomLeft],
  };
}

type Target = HoleForm & {canvas: Pair; position: Pair; size: Pair};

function holeOver({position, size, shape, maskOffset = 0, borderRadius = 0, borderRadiusObject}: Target): Hole {
  'worklet';
  const {topLeft, topRight, bottomRight, bottomLeft} = borderRadiusObject ?? {};
  const [width, height] = [size.x + 2 * maskOffset, size.y + 2 * maskOffset];
  const [x, y] = [position.x - maskOffset, position.y - maskOffset];
  if (shape === 'circle') {
    const side = Math.max(width, height);
    const corners = Array.from({length: 4}, () => side / 2);
    return {x: x + (width - side) / 2, y: y + (height - side) / 2, width: side, height: side, corners};
  }
  const corners = [topLeft, topRight, bottomRight, bottomLeft].map(radius => radius ?? borderRadius);
  return {x, y, width, height, corners};
}

/** The hole before the first target: a point in the middle. */
export const firstPath = (canvas: Pair) =>
  outline(canvas, {x: canvas.x / 2, y: canvas.y / 2, width: 1, height: 1, corners: [0, 0, 0, 0]});

/**
 * The outline of the dimmed area and its hole, between `previousPath` (`animation` 0) and the target (1). An elastic
 * animation exceeds 1 for a while.
 */
export function svgMaskPathMorph({animation, previousPath, to}: {animation: number; previousPath: string; to: Target}) {
  'worklet';
  if (animation === 0) return previousPath;
  const [start, end] = [readHole(previousPath), holeOver(to)];
  const between = (from: number, till: number) => from + (till - from) * animation;
  return outline(to.canvas, {
    x: between(start.x, end.x),
    y: between(start.y, end.y),
    width: Math.max(between(start.width, end.width), 0),
    height: Math.max(between(start.height, end.height), 0),
    corners: start.corners.map((radius, i) => Math.max(between(radius, end.corners[i]!), 0)),
  });
}
