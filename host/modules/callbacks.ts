type Method = (...input: unknown[]) => unknown;

function singleUse(input: unknown) {
  if (typeof input !== 'function') return input;
  let isUsed = false;
  return (...answer: unknown[]) => {
    if (isUsed) throw new Error('Callback arg cannot be called more than once');
    isUsed = true;
    input(...answer);
  };
}

/** React Native ends the process when a native module calls a callback a second time; here that throws. */
export function guardCallbacks(module: object) {
  for (const [name, method] of Object.entries(module)) {
    if (typeof method !== 'function') continue;
    const guarded: Method = (...input) => Reflect.apply(method, module, input.map(singleUse));
    Object.assign(module, {[name]: guarded});
  }
}
