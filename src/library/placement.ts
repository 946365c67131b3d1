import {MARGIN} from './styles';

export type Target = {left: number; top: number; width: number; height: number};

/** Places the hole over the target and the tooltip above or below it, where there is more room. */
export function place({left, top, width, height}: Target, container: {height: number}) {
  const centre = top + height / 2;
  const isBelow = Math.abs(centre - container.height) > centre;
  return {
    hole: {
      size: {x: width, y: height},
      position: {x: Math.floor(Math.max(left, 0)), y: Math.floor(Math.max(top, 0))},
    },
    verticalPosition: isBelow ? ('bottom' as const) : ('top' as const),
    /** The tooltip's edge next to the target. */
    edge: isBelow ? top + height + MARGIN : top - MARGIN,
  };
}
export type Placement = ReturnType<typeof place>;
