import {createContext} from 'react';
import type {TourEvents} from './TourEvents';
import type {TourStep} from './TourStep';

type ByTour<Value> = Record<string, Value | undefined>;

/** What zones and controllers need of the provider above them; without one, only `canStart`. */
export interface ITourGuideContext {
  /** Whether a tour has steps, as of the last change of any step while it was the current tour. */
  canStart: ByTour<boolean>;
  eventEmitter?: ByTour<TourEvents>;
  registerStep?(tourKey: string, step: TourStep): void;
  unregisterStep?(tourKey: string, name: string): void;
  getCurrentStep?(tourKey: string): TourStep | undefined;
  /** Without a name it starts at the first step. It waits for the step for 120 frames. */
  start?(tourKey: string, name?: string): void;
  /** Ends the current tour. */
  stop?(): void;
  /** Makes a tour the current one, which the provider shows. */
  setTourKey?(tourKey: string): void;
}

export const TourGuideContext = createContext<ITourGuideContext>({canStart: {_default: false}});
