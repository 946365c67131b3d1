type OnRejection = (id: number, error: unknown) => void;

let count = 0;

/** Tells of each promise that fails with nobody to hear of it. */
export const trackRejections = (onRejection: OnRejection) =>
  window.addEventListener('unhandledrejection', ({reason}) => onRejection(count++, reason));
