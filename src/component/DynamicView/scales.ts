import type {Size} from '#/common/ScreenUtils';
import {fieldsOf, numberOf, recordsOf, textOf, type Fields} from '../DataElement/fields';

/** An axis with the value 0 uses the scale of the other axis. */
export type ScalePair = {scaleX: number; scaleY: number};
/** By scale id. */
export type ScaleTable = ReadonlyMap<string, ScalePair>;

const VERTICAL = ['top', 'bottom', 'height', 'translateY', 'fontSize', 'marginTop', 'marginBottom', 'margin'];
const HORIZONTAL = ['left', 'right', 'width', 'translateX', 'marginLeft', 'marginRight'];

export const factorsOf = ({scaleX, scaleY}: ScalePair) =>
  new Map([
    ...VERTICAL.map(key => [key, scaleY || scaleX || 1] as const),
    ...HORIZONTAL.map(key => [key, scaleX || scaleY || 1] as const),
  ]);

/** Makes the design length `origin` fill the fraction `target` of the app's `length`. */
const ratio = (length: number, target: unknown, origin: unknown) =>
  numberOf(origin) && (length * numberOf(target)) / numberOf(origin);

/** Returns the table, extended by the pair that `scaleConfig` defines, if any. */
export function withScale(table: ScaleTable, scaleConfig: unknown, {width, height}: Size): ScaleTable {
  const {id, scaleWithId, targetWidth, originWidth, targetHeight, originHeight} = fieldsOf(scaleConfig);
  if (textOf(scaleWithId) || !textOf(id)) return table;
  const pair = {scaleX: ratio(width, targetWidth, originWidth), scaleY: ratio(height, targetHeight, originHeight)};
  return new Map(table).set(textOf(id), pair);
}

/** Returns the table, extended by all pairs that these nodes and their descendants define, in drawing order. */
export const withScalesOf = (table: ScaleTable, nodes: Fields[], size: Size): ScaleTable =>
  nodes.reduce(
    (known, {scaleConfig, children}) => withScalesOf(withScale(known, scaleConfig, size), recordsOf(children), size),
    table,
  );
