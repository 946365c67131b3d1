// `NativeModules`: passes declared calls to the stand-ins. All other calls fail.
import {checkCall} from './checks';
import type {Method} from './declarations';
import {absentModules, type StandIns} from './native';
import type {Native} from './Phone';

type Run = (...input: unknown[]) => unknown;

/**
 * Goes by the first kind of the declared result: "boolean" gives false and "array" an empty array.
 * A kind outside the table, or no result at all, gives undefined.
 */
const emptyAnswer = ({result: [kind] = []}: Method) =>
  ({boolean: false, number: 0, string: '', array: [], object: {}})[kind as string];

function callOf(native: Native, name: string, method: Method, answer: Run = () => emptyAnswer(method)): Run {
  const {options, clock, adopt, realm, fail} = native;
  // Records the fault as well as making the error, so it counts even if the app catches what is
  // thrown.
  const fails = (fault: string) => {
    fail(`${name}: ${fault}`);
    return new realm.Error(`${name}: ${fault}`);
  };
  // Wraps a callback of the app. Its run is posted to the clock instead of happening inside the
  // native call, and the arguments are adopted into the app's realm first.
  const once = (callback: Run) => {
    let isCalled = false;
    return (...reply: unknown[]) => {
      // Ends the process on Android.
      if (isCalled) fails('its callback is called twice');
      isCalled = true;
      clock.post(() => void callback(...reply.map(adopt)));
    };
  };
  return (...input) => {
    const fault = checkCall(method, input, options.platform);
    if (fault) throw fails(fault);
    const run = () => answer(...input.map(one => (typeof one === 'function' ? once(one as Run) : one)));
    if (!method.result?.includes('promise')) return adopt(run());
    // The promise is of the app's realm, and the clock settles it. The async wrapper treats plain
    // answers, promises and thrown errors alike, and turns undefined into null. An error is built
    // anew in the realm with its message and code.
    return new realm.Promise((resolve, reject) =>
      clock.await(
        (async () => (await run()) ?? null)(),
        result => resolve(adopt(result)),
        error => {
          const {message, code} = error as Error & {code?: string};
          reject(Object.assign(new realm.Error(message), {code}));
        },
      ),
    );
  };
}

export function moduleProxy(native: Native, standIns: StandIns) {
  const {declarations, options, adopt, fail} = native;
  function make(name: string) {
    // Asked before the declarations, so a module that a release lacks is null without being a
    // fault.
    if (absentModules[options.platform].includes(name)) return null;
    const methods = declarations.modules.get(name);
    if (!methods) {
      fail(`The native module ${name} is not declared`);
      return null;
    }
    const own = standIns[name] ?? {};
    const module: Record<string, unknown> = {addListener() {}, removeListeners() {}};
    for (const [method, declaration] of methods) {
      const answer = own[method];
      if (answer !== undefined && typeof answer !== 'function') module[method] = adopt(answer);
      // These methods are written in C++, and do not check their arguments.
      else if (name.endsWith('Cxx')) module[method] = answer ?? (() => adopt(emptyAnswer(declaration)));
      else module[method] = callOf(native, `${name}.${method}`, declaration, answer as Run | undefined);
    }
    // Reading an undeclared name is already a fault, before any call, though the app still gets
    // undefined. Symbols and the names in `asked` pass without one.
    return new Proxy(module, {
      get(target, method) {
        if (!(method in target) && typeof method === 'string' && !asked.test(method)) {
          fail(`${name}.${method} is not declared`);
        }
        return Reflect.get(target, method);
      },
    });
  }
  // Keeps null too, which is why `has` is asked below. The app gets the same object each time, and
  // an undeclared module is reported once.
  const made = new Map<string, object | null>();
  return new Proxy(
    {},
    {
      get(_, name) {
        if (typeof name !== 'string' || name === '__esModule') return undefined;
        if (!made.has(name)) made.set(name, make(name));
        return made.get(name);
      },
    },
  );
}
/** By promises of any object, and by React Native where a constant may be missing. */
const asked = /^(__esModule|getConstants|then|toJSON|\$\$typeof|forceTouchAvailable)$/;
