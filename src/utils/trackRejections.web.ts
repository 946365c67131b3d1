type OnRejection = (id: number, error: unknown) => void;

let count = 0;

/** Reports unhandled promise rejections. */
export const trackRejections = (onRejection: OnRejection) =>
  window.addEventListener('unhandledrejection', ({reason}) => onRejection(count++, reason));
