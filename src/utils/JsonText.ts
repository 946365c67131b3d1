import {escapeRegExp} from 'es-toolkit';

const asInJson = (words: string) => JSON.stringify(words).slice(1, -1);

/**
 * Puts names and texts into the JSON of an animation: each key of `map` gives way to its value wherever it stands.
 * A value may hold quotes, and is never searched for keys itself.
 */
export function fillJsonText(text: string, map: Record<string, string>): string {
  const values = new Map(Object.entries(map).map(([key, value]) => [asInJson(key), asInJson(value)]));
  if (!values.size) return text;
  const longestFirst = [...values.keys()].sort((a, b) => b.length - a.length);
  return text.replace(new RegExp(longestFirst.map(escapeRegExp).join('|'), 'g'), key => values.get(key)!);
}
