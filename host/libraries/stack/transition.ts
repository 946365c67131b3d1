import {isClear} from './motion';
import type {Descriptor, Route} from './types';

export type Stack = {routes: Route[]; descriptors: Record<string, Descriptor>};

const has = ({routes}: Stack, {key}: Route) => routes.some(route => route.key === key);

/**
 * Returns which card moves between two states of the stack, and which screens get events. Undefined if the top screen
 * is the same.
 */
export function findTransition(old: Stack, now: Stack) {
  const top = now.routes.at(-1)!;
  const oldTop = old.routes.at(-1);
  if (oldTop?.key === top.key) return undefined;
  if (!oldTop) return {mover: top, isBack: false, parts: [{key: top.key, closing: false}]};

  const isGone = !has(now, oldTop);
  const isBack = isGone && has(old, top);
  const {descriptors} = isBack ? old : now;
  // The other screen gets events only if a screen that comes or goes covers it.
  const passing = isBack ? old.routes.filter(route => !has(now, route)) : [top];
  const hides = passing.some(({key}) => !isClear(descriptors[key]!.options));
  const mover = isBack ? oldTop : top;
  const other = isBack ? top : oldTop;
  const parts = [{key: mover.key, closing: isBack}, ...(hides ? [{key: other.key, closing: !isBack}] : [])];
  return {mover, isBack, parts, gone: isGone ? oldTop : undefined};
}
