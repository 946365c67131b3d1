import type {TextStyle} from 'react-native';
import {styleUnits} from '#/common/ScreenUtils';

/** "18px", "1.5rem"; nothing for a text that is no length. */
function toLength(text: string) {
  const [, amount, unit] = /^([\d.]+)(px|rem|vw|vh)$/.exec(text) ?? [];
  if (!unit) return undefined;
  const {rem, viewportWidth, viewportHeight} = styleUnits;
  const units: Record<string, number> = {px: 1, rem, vw: viewportWidth / 100, vh: viewportHeight / 100};
  return Number(amount) * units[unit]!;
}

function toStyle(name: string): TextStyle {
  const [, kind, value = ''] = /^(text|font)-\[(.+)\]$/.exec(name) ?? [];
  if (kind === 'font') return {fontFamily: value};
  const fontSize = toLength(value);
  if (fontSize !== undefined) return {fontSize};
  return kind === 'text' ? {color: value} : {};
}

/** The style of utility classes: "text-[#ffffff]", "text-[18px]", "font-[Balloon]". The later one wins. */
export const classStyle = (classes: string): TextStyle => Object.assign({}, ...classes.split(/\s+/).map(toStyle));
