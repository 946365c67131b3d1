import {format} from 'node:util';

/**
 * Missing, doubled and spread keys; text outside `Text`, which throws on a phone unless it is empty; and pictures that a
 * phone does not find.
 */
const FAULT =
  /unique "key" prop|two children with the same key|"key" prop is being spread|^Unexpected (text node: (?!\. A text)|address of a picture|file in an animation)/;

const faults = new Set<string>();

/** The warnings of these kinds since the last call. */
export function takeReactFaults() {
  const taken = [...faults];
  faults.clear();
  return taken;
}

/** Collects the warnings at each read of `console.error`, so a test's spy or replacement does not hide them. */
export function watchConsole() {
  const watched = new WeakSet<object>();
  function watch(print: Console['error']) {
    if (watched.has(print)) return print;
    const proxy = new Proxy(print, {
      apply(target, self, line: unknown[]) {
        if (typeof line[0] === 'string' && FAULT.test(line[0])) faults.add(format(...line) + ownerStack());
        return Reflect.apply(target, self, line);
      },
    });
    watched.add(proxy);
    return proxy;
  }
  globalThis.console = new Proxy(console, {
    get: (target, name) => (name === 'error' ? watch(target.error) : Reflect.get(target, name)),
  });
}

/** The components that rendered the faulty element. */
const ownerStack = () => jest.requireActual<typeof import('react')>('react').captureOwnerStack() ?? '';
