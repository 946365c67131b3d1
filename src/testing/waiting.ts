import {act} from '@testing-library/react';

/** Waits until no request or file operation is under way, and renders their results. Works with fake timers too. */
export async function settle() {
  // Rendering may start the next request.
  let hasWaited = true;
  while (hasWaited) hasWaited = await act(finishIo);
}

/** Advances the fake clock. */
export const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

/**
 * Advances the fake clock until `isDone`, `limit` ms at most. The clock stops while requests and file operations run.
 */
export async function passUntil(isDone: () => unknown, limit = 10_000) {
  const step = 50;
  await settle();
  for (let passed = 0; !isDone(); passed += step) {
    if (passed >= limit) throw new Error(`Not reached within ${limit} ms: ${isDone}`);
    await pass(step);
    await settle();
  }
}
