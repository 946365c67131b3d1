// For values from outside, such as links and routes. Each returns undefined for one that can't be converted.

export const asText = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;

export function asNumber(value: unknown) {
  const number = Number(asText(value) || NaN);
  return Number.isFinite(number) ? number : undefined;
}
