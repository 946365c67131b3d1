import type {TourStep} from './TourStep';

type Events = {
  start: () => void;
  /** Receives the new current step, or undefined when the tour ends. */
  stepChange: (step?: TourStep) => void;
  stop: () => void;
};

/** The events of one tour. */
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
