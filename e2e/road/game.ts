import {answerQuestion, drag, OPEN_QUESTION} from '../quiz';
import type {Hand} from './hand';

/** From a right answer until the next question has come to rest. */
const PRAISE = 2000;

/** Counts as a child does: the things in the picture, those on each card, or those that it moves. */
async function countAndAnswer(hand: Hand) {
  const {app, button, tap} = hand;
  const cards = app.locator('.answer');
  const wanted = app.locator('h2 b');
  const piece = app.locator('.supply > .piece');
  const check = app.locator('.supply > .check');
  if (await check.count()) {
    for (let left = Number(await wanted.innerText()); left > 0; left--) await drag(hand, piece, app.locator('.spot'));
    await tap(check);
  } else if (await piece.count()) {
    await answerQuestion(hand);
  } else if (await wanted.count()) {
    const counts = await cards.evaluateAll(all => all.map(card => card.querySelectorAll('svg > g').length));
    await cards.nth(counts.indexOf(Number(await wanted.innerText()))).click({force: true});
  } else {
    await tap(button(String(await app.locator('.shown .picture svg > g').count())));
  }
}

/** Answers every question until the button `end` appears. */
export async function playByHand(hand: Hand, end: string, isCounting = false) {
  const {app, see, advance, find} = hand;
  const openOrEnd = app.locator(OPEN_QUESTION).or(find(end));
  while (!(await find(end).isVisible())) {
    await (isCounting ? countAndAnswer : answerQuestion)(hand);
    await see(app.locator('.task .right .tick'), 1000);
    await advance(PRAISE);
    await see(openOrEnd);
  }
}
