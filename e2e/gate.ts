import {numeralOf} from '../src/component/gate/numerals';
import type {OpenDevice} from './driver';
import type {roadOf} from './road';

/** Touches the three digits that the parent gate names. */
export async function passGate({app, see, advance}: OpenDevice, {tap}: Pick<ReturnType<typeof roadOf>, 'tap'>) {
  await see('请依次点击数字');
  await advance(1000);
  const digits = [...'123456789'];
  for (const numeral of (await app.getByText(/^.,.,.$/).innerText()).split(',')) {
    await tap(digits.find(digit => numeralOf(digit) === numeral)!);
    await advance(300);
  }
}
