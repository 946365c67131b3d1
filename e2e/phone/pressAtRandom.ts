import {Random} from '../../content/questions/Random';
import {handOf} from './hand';
import type {Phone} from './Phone';

const PRESSES = 40;

/** Presses what can be pressed, and now and then the back key. The last fault names the seed and the presses. */
export async function pressAtRandom(phone: Phone) {
  const {seed} = phone.options;
  const hand = handOf(phone);
  const random = new Random(seed);
  const pressed: string[] = [];
  await phone.clock.advance(5000);
  for (let i = 0; i < PRESSES && !phone.faults.size; i++) {
    const views = hand.pressable();
    const view = random.whole(0, 6) && views.length ? random.pick(views) : undefined;
    pressed.push(view ? hand.labelOf(view) : 'back');
    await (view ? hand.touch(view) : hand.pressBack());
    await phone.clock.advance(random.whole(0, 2000));
  }
  if (phone.faults.size) phone.faults.add(`With seed ${seed}, after: ${pressed.join(' · ')}`);
}
