import type {View} from 'react-native';

const tags = new WeakMap<View, number>();
let count = 0;

/** A browser has no numbers for its views: each gets the next one. */
export function getViewTag(view: View) {
  if (!tags.has(view)) tags.set(view, ++count);
  return tags.get(view)!;
}
