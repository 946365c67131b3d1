import {Log} from '#/utils/LogUtils';

/** The views of one host, by name. */
export type HostRefs = Record<string, object | undefined>;

/** The views of all mounted hosts by name, those of the oldest host first. */
const views: Record<string, object[]> = {};

/** An unmounted view keeps its position until its host unmounts, or mounts another view with the same name. */
export function pushRef(host: HostRefs, name: string, view: object | null) {
  if (!view) return;
  const stack = (views[name] ??= []);
  const place = stack.findIndex(other => other === host[name]);
  host[name] = view;
  if (place >= 0) stack[place] = view;
  else if (!stack.includes(view)) stack.push(view);
}

export const isInFront = (name: string, view: object) => views[name]?.at(-1) === view;

/** Removes a view, and returns the one that is now in front. */
export function popRef(name: string, view?: object) {
  const stack = views[name];
  if (!stack) {
    Log.e(`popRef error,refName is not exist : ${name}`);
    return undefined;
  }
  const place = stack.findIndex(other => other === view);
  if (place < 0) Log.e(`popRef error,ref is not find: ${name}`);
  else stack.splice(place, 1);
  return stack.at(-1);
}
