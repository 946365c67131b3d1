import {APP_SCHEME} from '../src/common/Constants';
import {numeralOf} from '../src/component/gate/numerals';
import {Host_Type} from '../src/data/DataType';
import type {OpenDevice} from './driver';

/** Answers the gate that stands in front. */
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

/** Opens a page for parents by a link, which asks the gate once a run. */
export async function openByLink(device: OpenDevice, page: string) {
  const link = `${APP_SCHEME}://stack?para=${JSON.stringify({host: Host_Type.APP_PAGE, page})}`;
  await device.page.getByLabel('Link', {exact: true}).fill(link);
  await device.panel('Open link');
  await device.advance(1000);
}
