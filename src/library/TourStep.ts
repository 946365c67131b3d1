import {sortBy} from 'es-toolkit';

/** The key of the tour for zones and controllers that name none. */
export const DEFAULT_TOUR = '_default';

export interface Rectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** What the hole over a target looks like. */
export interface HoleForm {
  /** By default the target's rectangle. */
  shape?: 'rectangle' | 'circle';
  /** By how much the hole is larger than the target, on each side. */
  maskOffset?: number;
  borderRadius?: number;
  /** Corners that differ from `borderRadius`. */
  borderRadiusObject?: {topLeft?: number; topRight?: number; bottomRight?: number; bottomLeft?: number};
}

/** One step of a tour. Steps are compared by identity. */
export interface TourStep extends HoleForm {
  /** Its key among the steps of its tour. */
  name: string;
  /** A tour visits its steps from the lowest to the highest. */
  order: number;
  text: string;
  /** Measured in window coordinates; NaN where the view can't be measured. */
  target: {measure(): Promise<Rectangle>};
  /** The tooltip keeps its position and only fades in again. */
  keepTooltipPosition?: boolean;
  tooltipBottomOffset?: number;
  /** Called for taps on the hole. */
  onPress?: () => void;
}

/** The steps of a tour by name. */
export type StepTable = Record<string, TourStep>;

const inOrder = (steps: StepTable) => sortBy(Object.values(steps), ['order']);

export const getFirstStep = (steps: StepTable): TourStep | undefined => inOrder(steps)[0];
export const getLastStep = (steps: StepTable) => inOrder(steps).at(-1);

/** If the step has been removed, returns the first one with a higher `order`. */
export function getNextStep(steps: StepTable, step: TourStep) {
  const all = inOrder(steps);
  return all.includes(step) ? all[all.indexOf(step) + 1] : all.find(({order}) => order > step.order);
}
export function getPrevStep(steps: StepTable, step: TourStep) {
  const all = inOrder(steps);
  return all.includes(step) ? all[all.indexOf(step) - 1] : all.findLast(({order}) => order < step.order);
}
