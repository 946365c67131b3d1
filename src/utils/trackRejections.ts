type OnRejection = (id: number, error: unknown) => void;

type Engine = {
  enablePromiseRejectionTracker?(options: {allRejections: boolean; onUnhandled: OnRejection}): void;
};

/** Reports unhandled promise rejections, with the id that Hermes assigns. */
export function trackRejections(onRejection: OnRejection) {
  const {HermesInternal}: {HermesInternal?: Engine} = globalThis as object;
  HermesInternal?.enablePromiseRejectionTracker?.({allRejections: true, onUnhandled: onRejection});
}
