import type {Phone} from './Phone';

const view = (props: object, given: object = props) =>
  `nativeFabricUIManager.createNode(0, 'SpineAnimationView', 1, ${JSON.stringify(props)}, {pendingProps: ${JSON.stringify(given)}})`;

const mistakes = {
  'a module that is not declared': 'nativeModuleProxy.Unknown',
  'a method that is not declared': 'nativeModuleProxy.ShareKVModule.unknown',
  'a missing argument': 'nativeModuleProxy.ShareKVModule.getShareKV()',
  'an argument of a wrong type': 'nativeModuleProxy.ShareKVModule.getShareKV(1)',
  'an unknown prop': view({}, {colour: 'red'}),
  'a prop of a wrong type': view({loop: 'yes'}),
  'an uncaught error': 'setTimeout(() => { throw new Error("mistake"); })',
  'an unhandled rejection': 'void Promise.reject(new Error("mistake"))',
};

/** Makes calls that a real phone would refuse. Adds a fault for each one that is accepted. */
export async function makeMistakes({faults, clock, evaluate}: Phone) {
  const before = [...faults];
  for (const [name, script] of Object.entries(mistakes)) {
    faults.clear();
    try {
      evaluate(script);
    } catch {
      // Calls also throw, as on a phone.
    }
    await clock.advance(3000);
    if (!faults.size) before.push(`The phone has taken ${name}`);
  }
  faults.clear();
  for (const fault of before) faults.add(fault);
}
