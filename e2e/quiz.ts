import type {Locator} from 'playwright-core';
import {questionOf} from '../content/questions/makeQuestion';
import {movesToSolve} from '../host/engine/quiz/testing';
import type {OpenDevice} from './driver';

/** Selector for the input area of a question that waits for its answer. */
export const OPEN_QUESTION = '.task > :is(.answers, .keypad, .supply):not(.settled)';

/** With the mouse, as a finger would. */
export async function drag({page}: OpenDevice, piece: Locator, target: Locator) {
  const middleOf = async (what: Locator) => {
    const {x, y, width, height} = (await what.boundingBox())!;
    return [x + width / 2, y + height / 2] as const;
  };
  const [from, to] = await Promise.all([middleOf(piece), middleOf(target)]);
  await page.mouse.move(...from);
  await page.mouse.down();
  await page.mouse.move(...to, {steps: 2});
  await page.mouse.up();
}

/** Gives the right answer to the question on the screen: by card, on the keys, or by dragging its pieces. */
export async function answerQuestion(device: OpenDevice) {
  const input = device.app.locator(OPEN_QUESTION);
  const {id, kind} = await input.evaluate(view => ({id: view.parentElement!.dataset.question, kind: view.className}));
  const way = kind.includes('keypad') ? 'keys' : kind.includes('supply') ? 'place' : 'choice';
  for (const {name, to, nth = 0} of movesToSolve(questionOf(Number(id)), way, device.build)) {
    const button = input.getByRole('button', {name, exact: true}).nth(nth);
    if (to === undefined) await button.click({force: true});
    else await drag(device, button, device.app.locator('.spot').nth(to));
  }
}
