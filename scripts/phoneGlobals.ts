// What the app uses on a phone beyond ES2022 and React Native's own types (`npm run typecheck:phone`).
// Add only what Hermes, React Native or a polyfill of the app really provides.

type Timing = {entryType: string; startTime: number; duration: number; detail: unknown};

declare global {
  // Hermes.
  function atob(base64: string): string;
  function btoa(bytes: string): string;
  interface Array<T> {
    findLast(test: (value: T, index: number) => unknown): T | undefined;
    findLastIndex(test: (value: T, index: number) => unknown): number;
  }
  interface ReadonlyArray<T> {
    findLast(test: (value: T, index: number) => unknown): T | undefined;
    findLastIndex(test: (value: T, index: number) => unknown): number;
  }

  // React Native.
  function queueMicrotask(task: () => void): void;
  function requestIdleCallback(task: () => void): number;
  function cancelIdleCallback(id: number): void;
  var performance: {
    now(): number;
    mark(name: string, options?: {detail: unknown}): Timing;
    measure(name: string, options: {start: string; end: string; detail?: unknown}): Timing;
    clearMarks(name: string): void;
    clearMeasures(name: string): void;
    getEntriesByName(name: string, type?: string): Timing[];
  };

  // react-native-get-random-values.
  var crypto: {getRandomValues<T extends ArrayBufferView<ArrayBuffer>>(array: T): T};
}

// A library's types can pull in those of the browser or of Node, and this check would pass everything from then on.
// @ts-expect-error A phone has no document.
export type NoBrowser = typeof document;
// @ts-expect-error A phone has no Buffer.
export type NoNode = typeof Buffer;
