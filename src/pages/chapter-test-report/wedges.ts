export interface PieSegment {
  value: number;
  color?: string;
}

const PALETTE = ['cyan', 'green', 'orange', 'purple', 'yellow', 'red', 'blue', 'pink'] as const;
/** Between two wedges, in radians. */
const GAP = 0.03;

/** Returns the paths of a pie around (0, 0), clockwise from the right; none if all values are 0. */
export function wedgesOf(data: readonly PieSegment[], radius: number) {
  const total = data.reduce((sum, {value}) => sum + value, 0);
  const gap = data.some(({value}) => value === 0) ? 0 : GAP;
  const at = (angle: number) => `${(radius * Math.cos(angle)).toFixed(3)} ${(radius * Math.sin(angle)).toFixed(3)}`;
  let start = 0;
  let uncoloured = 0;
  return data
    .filter(({value}) => value !== 0 && total !== 0)
    .map(({value, color}) => {
      const angle = (2 * Math.PI * value) / total;
      const end = start + Math.max(angle - gap, 0);
      // In two halves: an arc that ends where it begins is not drawn.
      const arcs = [(start + end) / 2, end].map(to => `A${radius} ${radius} 0 0 1 ${at(to)}`).join('');
      const path = `M0 0L${at(start)}${arcs}Z`;
      start += angle;
      return {path, fill: color ?? PALETTE[uncoloured++ % PALETTE.length]};
    });
}
