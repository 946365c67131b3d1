import {numeralOf} from '../src/component/gate/numerals';
import type {OpenDevice} from './driver';

/** Solves the parent gate on the screen. */
export async function passGate({app, see, advance, build}: OpenDevice) {
  let digits = [...'1980'];
  if (build === 'zh') {
    const challenge = app.getByText(/^.,.,.$/);
    await see(challenge);
    const numerals = (await challenge.innerText()).split(',');
    digits = numerals.map(numeral => [...'123456789'].find(digit => numeralOf(digit) === numeral)!);
  }
  for (const digit of digits) {
    const key = app.getByRole('button', {name: digit, exact: true}).last();
    await see(key);
    await key.click({force: true});
    await advance(300);
  }
  await advance(900);
}
