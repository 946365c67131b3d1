import type {Locator} from 'playwright-core';
import type {OpenDevice} from '../driver';

/** Long enough for a page to slide in, in ms. */
export const TURN = 900;

/** The device, and how a user finds and presses things on it. `onScreen`: called on each screen that has come to rest. */
export function handOf(device: OpenDevice, onScreen?: (name: string) => Promise<unknown>) {
  const {app, see, advance} = device;
  /** By its whole text, or the visible one of `what`: screens below the top one are still in the document. */
  const find = (what: string | Locator) =>
    (typeof what === 'string' ? app.getByText(what, {exact: true}) : what).filter({visible: true}).last();

  /** `force`, because animated buttons never stop moving. */
  async function tap(what: string | Locator, rest = 0) {
    await see(find(what));
    await find(what).click({force: true});
    if (rest) await advance(rest);
  }
  async function arrive(name: string, sign: string | Locator, rest = TURN) {
    await see(find(sign));
    await advance(rest);
    await onScreen?.(name);
  }
  /** Arrives at the screen with this button, and presses it. */
  async function pass(name: string, button: string | Locator, rest?: number) {
    await arrive(name, button, rest);
    await tap(button);
  }
  return {...device, find, tap, arrive, pass};
}

export type Hand = ReturnType<typeof handOf>;
