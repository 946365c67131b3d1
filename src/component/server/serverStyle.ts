import {isPlainObject, mapValues, pickBy} from 'es-toolkit';
import type {StyleMap} from '#/data/types/popup';

interface Scaling {
  scale: (length: number) => number;
  factor?: number;
}

const NUMERIC = /^-?(\d+|\d*\.\d+)$/;
/** These values are numbers, but not lengths. */
const UNSCALED = /^(flex\w*|opacity|shadowOpacity|zIndex|aspectRatio)$/;

const isNumber = (value: unknown) => typeof value === 'number';
const isString = (value: unknown) => typeof value === 'string';
const matches = (pattern: RegExp) => (value: unknown) => isString(value) && pattern.test(value);

const isAngle = matches(/^-?(\d+|\d*\.\d+)(deg|rad)$/);
const isPercentage = matches(/^-?(\d+|\d*\.\d+)%$/);

function isTransformStep(step: unknown) {
  const [entry, more] = isPlainObject(step) ? Object.entries(step) : [];
  if (!entry || more) return false;
  const [name, value] = entry;
  if (/^(rotate[XYZ]?|skew[XY])$/.test(name)) return isAngle(value);
  if (/^translate[XY]$/.test(name)) return isNumber(value) || isPercentage(value);
  return /^(scale[XY]?|perspective)$/.test(name) && isNumber(value);
}

/**
 * Android's view managers throw on other values for these keys, outside every error boundary, and the app ends.
 * Texts and pictures take no percentage as a radius.
 */
const nativeChecks: [keys: RegExp, isValid: (value: unknown) => boolean][] = [
  [/^(opacity|zIndex|elevation|letterSpacing|outline(Width|Offset)|border\w*(Width|Radius))$/, isNumber],
  [/^fontSize$/, value => isNumber(value) && value > 0],
  [/^(overflow|(border|outline)Style|backfaceVisibility|resizeMode|textAlignVertical|transformOrigin)$/, isString],
  [/[cC]olor$/, value => isString(value) || isNumber(value)],
  [/^includeFontPadding$/, value => typeof value === 'boolean'],
  [/^pointerEvents$/, matches(/^(auto|none|box-none|box-only)$/)],
  [/^mixBlendMode$/, matches(/^(normal|multiply|screen|overlay|darken|lighten)$/)],
  [/^transform$/, value => Array.isArray(value) && value.every(isTransformStep)],
];

/**
 * Scales the design lengths of a style from the server or a link: numbers, and strings that contain one. Drops values
 * that would crash a phone. Returns {} for anything but a record.
 */
export function serverStyle(map: unknown, {scale, factor = 1}: Scaling): StyleMap {
  if (!isPlainObject(map)) return {};
  const scaled = mapValues(map as StyleMap, (value, key) => {
    if (key === 'fontWeight' || !(isNumber(value) || matches(NUMERIC)(value))) return value;
    return UNSCALED.test(key) ? Number(value) : scale(Number(value)) * factor;
  });
  return pickBy(scaled, (value, key) => nativeChecks.every(([keys, isValid]) => !keys.test(key) || isValid(value)));
}
