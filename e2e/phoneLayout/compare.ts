/// <reference types="node" />
import path from 'node:path';
import {buildSync} from 'esbuild';
import type {OpenDevice} from '../driver';
import {findCauses} from './causes';
import type {PhoneLayout} from './inPage';

let script = '';
function pageScript() {
  script ||= buildSync({
    entryPoints: [path.join(__dirname, 'inPage.ts')],
    bundle: true,
    write: false,
    format: 'iife',
    target: 'es2022',
    logLevel: 'error',
  }).outputFiles[0]!.text;
  return script;
}

async function inApp<Name extends keyof PhoneLayout>({page}: OpenDevice, name: Name) {
  const frame = (await (await page.locator('#app').elementHandle())!.contentFrame())!;
  if (!(await frame.evaluate('Boolean(window.phoneLayout)'))) await frame.evaluate(pageScript());
  return frame.evaluate(`window.phoneLayout.${name}()`) as ReturnType<PhoneLayout[Name]>;
}

/** The causes of all differences between the device's layout and a phone's. */
export const compareWithPhone = async (device: OpenDevice) => findCauses(await inApp(device, 'compare'));
/** Puts every view where a phone has it while `shoot` runs. */
export async function showAsOnPhone<Shot>(device: OpenDevice, shoot: () => Promise<Shot>) {
  await inApp(device, 'showAsOnPhone');
  const shot = await shoot();
  await inApp(device, 'showAsBefore');
  return shot;
}
