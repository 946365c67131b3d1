import {isPlainObject, mapValues} from 'es-toolkit';
import type {StyleMap} from '#/data/types/popup';

interface Scaling {
  scale: (length: number) => number;
  factor?: number;
}

/** These are numbers, but no lengths. */
const isUnscaled = (key: string) =>
  key.startsWith('flex') || ['fontWeight', 'opacity', 'zIndex', 'aspectRatio'].includes(key);

/** Scales the design lengths of a style that the server sent: numbers, and texts of digits. What is no record gives {}. */
export function serverStyle(map: unknown, {scale, factor = 1}: Scaling): StyleMap {
  if (!isPlainObject(map)) return {};
  return mapValues(map as StyleMap, (value, key) => {
    const isLength = typeof value === 'number' || (typeof value === 'string' && /^\d+$/.test(value));
    return isLength && !isUnscaled(key) ? scale(Number(value)) * factor : value;
  });
}
