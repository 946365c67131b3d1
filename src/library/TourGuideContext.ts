import {createContext} from 'react';
import type {TourEvents} from './TourEvents';
import type {TourStep} from './TourStep';

type ByTour<Value> = Record<string, Value | undefined>;

/** What zones and controllers use of the provider above them. Without a provider, only `canStart` is set. */
export interface ITourGuideContext {
  /** Whether a tour has steps. Updated only while the tour is the current one. */
  canStart: ByTour<boolean>;
  eventEmitter?: ByTour<TourEvents>;
  registerStep?(tourKey: string, step: TourStep): void;
  unregisterStep?(tourKey: string, name: string): void;
  getCurrentStep?(tourKey: string): TourStep | undefined;
  /** Without a name, starts at the first step. If the step is not registered yet, retries for 120 frames. */
  start?(tourKey: string, name?: string): void;
  /** Ends the current tour. */
  stop?(): void;
  /** Makes a tour the current one, which the provider shows. */
  setTourKey?(tourKey: string): void;
}

export const TourGuideContext = createContext<ITourGuideContext>({canStart: {_default: false}});
