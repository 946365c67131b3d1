type OnRejection = (id: number, error: unknown) => void;

type Engine = {
  enablePromiseRejectionTracker?(options: {allRejections: boolean; onUnhandled: OnRejection}): void;
};

/** Tells of each promise that fails with nobody to hear of it. The script engine numbers them. */
export function trackRejections(onRejection: OnRejection) {
  const {HermesInternal}: {HermesInternal?: Engine} = globalThis as object;
  HermesInternal?.enablePromiseRejectionTracker?.({allRejections: true, onUnhandled: onRejection});
}
