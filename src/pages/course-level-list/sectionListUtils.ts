import {createRef, useEffect, type RefObject} from 'react';
import type {View} from 'react-native';
import {ExtraCond} from '#/data/EventNames';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {TaskManager} from '#/managers/TaskManager';

type Rectangle = {x: number; y: number; width: number; height: number};

const nowhere: Rectangle = {x: 0, y: 0, width: 0, height: 0};
/** Where the medal's flight begins and ends, in the coordinates of the page. */
export const sectionLocation = {
  startRef: createRef<View>(),
  endContainerRef: createRef<View>(),
  start: nowhere,
  end: nowhere,
};

const measure = ({current: view}: RefObject<View | null>) =>
  new Promise<Rectangle | undefined>(resolve => {
    if (view) view.measure((_left, _top, width, height, x, y) => resolve({x, y, width, height}));
    else resolve(undefined);
  });

/** Call it right before the flight, when the list has stopped scrolling. Without a slot the medal stays in place. */
export async function measureFlight() {
  const [start = nowhere, end = start] = await Promise.all([
    measure(sectionLocation.startRef),
    measure(sectionLocation.endContainerRef),
  ]);
  Object.assign(sectionLocation, {start, end});
}

export const RESTING_SCALE = 0.35;

/** Offsets from centre to centre, for a translation that the scale applies to as well. */
export const flightOffsets = ({start, end}: {start: Rectangle; end: Rectangle}) => ({
  x: (end.x - start.x - (start.width - end.width) / 2) / RESTING_SCALE,
  y: (end.y - start.y - (start.height - end.height) / 2) / RESTING_SCALE,
});

const LANDED = ExtraCond.section_list_finishAnimation;

export const tellMedalLanded = () => void TaskManager.getInstance().sendTask(LANDED);

export function useMedalLanded(callback: () => void) {
  const latest = useSyncedRef(callback);
  useEffect(() => {
    const handler = () => latest.current();
    TaskManager.getInstance().registerTask(LANDED, handler, {debugName: LANDED});
    return () => TaskManager.getInstance().unregisterTask(LANDED, handler);
  }, [latest]);
}
