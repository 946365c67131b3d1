/** Red, green and blue from 0 to 255, and the opacity of an "rgba(…)" colour. */
function channels(color: string) {
  if (!color.startsWith('#')) return (color.match(/[\d.]+/g) ?? []).map(Number);
  const digits = color.slice(1);
  const pairs = digits.length === 3 ? [...digits].map(digit => digit + digit) : (digits.match(/../g) ?? []);
  return pairs.map(pair => parseInt(pair, 16));
}

const hex = (value: number) => value.toString(16).padStart(2, '0');

/**
 * Returns `count` colours from `start` towards `end`, which is not included. Two hex colours give hex colours, two
 * "rgba(…)" colours give "rgba(…)".
 */
export function gradientColor(start: string, end: string, count: number) {
  const from = channels(start);
  const to = channels(end);
  return Array.from({length: count}, (_, i) => {
    const [red = 0, green = 0, blue = 0, opacity] = from.map((value, at) => value + ((to[at]! - value) * i) / count);
    const rgb = [red, green, blue].map(Math.trunc);
    return opacity === undefined ? `#${rgb.map(hex).join('')}` : `rgba(${rgb.join(', ')}, ${+opacity.toFixed(3)})`;
  });
}
