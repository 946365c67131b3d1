/** An exact number as it is displayed: 2/4 stays 2/4 until a step simplifies it. `d` is positive. */
export interface Figure {
  kind: 'number';
  n: bigint;
  d: bigint;
  /** `plain`: a whole number or a decimal. */
  form: 'plain' | 'fraction' | 'mixed';
  text: string;
}

const size = (n: bigint) => (n < 0n ? -n : n);

export function gcd(a: bigint, b: bigint) {
  let [large, small] = [size(a), size(b)];
  while (small) [large, small] = [small, large % small];
  return large;
}

const reduce = (n: bigint, d: bigint) => {
  const factor = gcd(n, d) * (d < 0n ? -1n : 1n);
  return {n: n / factor, d: d / factor};
};

/** Whether the value can be written as a finite decimal. */
export function isFiniteDecimal(value: {n: bigint; d: bigint}) {
  let {d} = reduce(value.n, value.d);
  for (const prime of [2n, 5n]) while (d % prime === 0n) d /= prime;
  return d === 1n;
}

/** Only for values that are finite decimals. */
export function plain(top: bigint, bottom = 1n): Figure {
  const {n, d} = reduce(top, bottom);
  let [scale, places] = [1n, 0];
  for (; scale % d; places++) scale *= 10n;
  const digits = String(size(n) * (scale / d)).padStart(places + 1, '0');
  const point = digits.length - places;
  const text = `${n < 0n ? '-' : ''}${digits.slice(0, point)}${places ? `.${digits.slice(point)}` : ''}`;
  return {kind: 'number', n, d, form: 'plain', text};
}

export const fraction = (n: bigint, d: bigint): Figure => ({
  kind: 'number',
  n,
  d,
  form: 'fraction',
  text: `${n < 0n ? '-' : ''}{{${size(n)}/${d}}}`,
});

/** Only for values above one. */
export const mixed = (n: bigint, d: bigint): Figure => ({
  kind: 'number',
  n,
  d,
  form: 'mixed',
  text: `${n / d}{{${n % d}/${d}}}`,
});

export const isSimplest = ({n, d, form}: Figure) => form === 'plain' || (d !== 1n && gcd(n, d) === 1n);

/** Reduces to lowest terms. A whole value becomes a plain number. */
export function simplify(figure: Figure): Figure {
  const {n, d} = reduce(figure.n, figure.d);
  if (d === 1n) return plain(n);
  return figure.form === 'mixed' && n > d ? mixed(n, d) : fraction(n, d);
}

export const isEqual = (a: Figure, b: Figure) => a.n * b.d === b.n * a.d;
