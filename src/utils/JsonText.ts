import {escapeRegExp} from 'es-toolkit';

const asInJson = (words: string) => JSON.stringify(words).slice(1, -1);

/**
 * Replaces names and texts in the JSON of an animation: each key of `map` by its value, wherever it occurs. Values may
 * contain quotes, and are not searched for keys.
 */
export function fillJsonText(text: string, map: Record<string, string>): string {
  const values = new Map(Object.entries(map).map(([key, value]) => [asInJson(key), asInJson(value)]));
  if (!values.size) return text;
  const longestFirst = [...values.keys()].sort((a, b) => b.length - a.length);
  return text.replace(new RegExp(longestFirst.map(escapeRegExp).join('|'), 'g'), key => values.get(key)!);
}
