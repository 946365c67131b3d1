/*
 * Translates a small set of utility classes into a React Native style. A class name is split into
 * kind and value, the kind picks a converter, and the results are merged in order. Merged styles
 * are cached by class text and screen units.
 */
import type {TextStyle} from 'react-native';
import {styleUnits} from '#/common/ScreenUtils';

const palette: Partial<Record<string, string>> = {
  'yellow-500': '#eab308',
  'orange-500': '#f97316',
  'blue-500': '#3b82f6',
  'slate-500': '#64748b',
};

/** Parses "18px", "18" or "1.5rem". Returns undefined for a text that is not a length. */
function toLength(text: string) {
  const [, amount, unit = 'px'] = /^([\d.]+)(px|rem|vw|vh)?$/.exec(text) ?? [];
  // Otherwise the amount is multiplied by its unit: with a rem of 16, "1.5rem" is 24.
  if (!amount) return undefined;
  const {rem, viewportWidth, viewportHeight} = styleUnits;
  const units: Record<string, number> = {px: 1, rem, vw: viewportWidth / 100, vh: viewportHeight / 100};
  return Number(amount) * units[unit]!;
}

/** "[18px]", or a step of the scale: "4" is one rem. */
const toSize = (value: string) => toLength(/^\[(.+)\]$/.exec(value)?.[1] ?? `${Number(value) / 4}rem`);

function toTextStyle(value: string): TextStyle {
  if (value === 'base') return {fontSize: styleUnits.rem, lineHeight: 1.5 * styleUnits.rem};
  const [, given] = /^\[(.+)\]$/.exec(value) ?? [];
  if (!given) return {};
  // Brackets hold either a size or a colour. What does not parse as a length is taken as a colour.
  const fontSize = toLength(given);
  return fontSize === undefined ? {color: given} : {fontSize};
}

const kinds: Record<string, (value: string) => TextStyle> = {
  text: toTextStyle,
  font: value => ({fontFamily: /^\[(.+)\]$/.exec(value)?.[1]}),
  bg: value => ({backgroundColor: palette[value]}),
  w: value => ({width: toSize(value)}),
  h: value => ({height: toSize(value)}),
  'translate-x': value => ({transform: [{translateX: toSize(value) ?? 0}]}),
};

function toStyle(name: string): TextStyle {
  const [, kind = '', value = ''] = /^(text|font|bg|w|h|translate-x)-(.+)$/.exec(name) ?? [];
  // An unknown class gives an empty style instead of an error.
  return kinds[kind]?.(value) ?? {};
}

const known = new Map<string, TextStyle>();

/** The style of utility classes: "text-[#ffffff]", "text-[18px]", "font-[Balloon]", "w-4". The later one wins. */
export function classStyle(classes: string): TextStyle {
  const {rem, viewportWidth, viewportHeight} = styleUnits;
  // The units belong to the key because the cached lengths are already in points and would be
  // wrong after a change of screen size.
  const key = `${rem} ${viewportWidth} ${viewportHeight} ${classes}`;
  // Merges by property: in "text-base text-[20px]" the second class replaces the font size, but
  // the line height of the first stays.
  const style = known.get(key) ?? Object.assign({}, ...classes.split(/\s+/).map(toStyle));
  known.set(key, style);
  // Callers with the same key share this object, so it must not be changed.
  return style;
}
