import type {TourStep} from './TourStep';

type Events = {
  start: () => void;
  /** Hears the new current step, if there is one. */
  stepChange: (step?: TourStep) => void;
  stop: () => void;
};

/** Tells what happens to one tour. */
export class TourEvents {
  private handlers: [keyof Events, (step?: TourStep) => void][] = [];

  on<Name extends keyof Events>(name: Name, handler: Events[Name]) {
    this.handlers.push([name, handler]);
  }
  off<Name extends keyof Events>(name: Name, handler: Events[Name]) {
    this.handlers = this.handlers.filter(other => other[0] !== name || other[1] !== handler);
  }
  emit(name: keyof Events, step?: TourStep) {
    for (const [own, handler] of this.handlers) if (own === name) handler(step);
  }
}
