import React, {useContext, useEffect, useMemo, useRef} from 'react';
import {TourGuideContext} from './TourGuideContext';
import {TourGuideZone, type TourGuideZoneProps} from './TourGuideZone';
import {TourGuideZoneByPosition, type TourGuideZoneByPositionProps} from './TourGuideZoneByPosition';
import {DEFAULT_TOUR} from './TourStep';

/** The operations of one tour, and zones that join it. */
export function useTourGuideController(key?: string | null) {
  const tourKey = key ?? DEFAULT_TOUR;
  const {setTourKey, start, stop, getCurrentStep, eventEmitter, canStart} = useContext(TourGuideContext);

  const first = useRef({setTourKey, tourKey});
  useEffect(() => first.current.setTourKey?.(first.current.tourKey), []);

  const zones = useMemo(
    () => ({
      TourGuideZone: (props: TourGuideZoneProps) => <TourGuideZone {...props} tourKey={tourKey} />,
      TourGuideZoneByPosition: (props: TourGuideZoneByPositionProps) => (
        <TourGuideZoneByPosition {...props} tourKey={tourKey} />
      ),
    }),
    [tourKey],
  );
  return {
    ...zones,
    tourKey,
    canStart: canStart[tourKey],
    /** Absent until the tour has had a step. */
    eventEmitter: eventEmitter?.[tourKey],
    getCurrentStep: () => getCurrentStep?.(tourKey),
    start(name?: string) {
      setTourKey?.(tourKey);
      start?.(tourKey, name);
    },
    stop: () => stop?.(),
  };
}
