import type {View} from 'react-native';

const tags = new WeakMap<View, number>();
let count = 0;

/** Views in a browser have no native tag, so each one gets the next number. */
export function getViewTag(view: View) {
  if (!tags.has(view)) tags.set(view, ++count);
  return tags.get(view)!;
}
