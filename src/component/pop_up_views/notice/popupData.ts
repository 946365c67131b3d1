// Games, links and the server can put anything into a popup's data.
import {callSafely} from '#/utils/callSafely';

/** The button records by position; a missing one leaves its place empty. */
export const buttonsOf = <Button extends object>(buttons: (Button | null)[] | undefined) =>
  Array.isArray(buttons) ? buttons.map(each => (typeof each === 'object' ? each : null)) : [];

/** Skips an action that is no function. One that throws is logged, so that the popup still closes. */
export function runAction(action: (() => void) | undefined) {
  if (typeof action === 'function') callSafely(action);
}
