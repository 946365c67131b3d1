/// <reference types="node" />
// The second script runtime of a phone: animations and gestures run there, on the UI thread. Their library copies every
// value that passes between the two runtimes, and a function arrives as its source text or as a remote one.
import fs from 'node:fs';
import path from 'node:path';
import vm from 'node:vm';
import type {Native} from './Phone';
import type {StandIns} from './native';

type Run = (...input: unknown[]) => unknown;
/** The global object of a runtime, with the functions that the library installs there. */
type Runtime = typeof globalThis & Record<string, Run>;
type Read = (runtime: Runtime) => unknown;
type Values = Record<string, unknown>;

/** For each passed value, a function that creates it in the runtime that reads it. */
const reads = new WeakMap<object, Read>();
const read = (value: unknown, runtime: Runtime) =>
  (typeof value === 'object' || typeof value === 'function') && value !== null ? reads.get(value)?.(runtime) : value;
function pass<T extends object>(make: Read, holder = {} as T) {
  reads.set(holder, make);
  return Object.assign(holder, {__serializableRef: true});
}
/** Creates the value once for each runtime. */
function passOnce(make: Read) {
  const made = new Map<Runtime, unknown>();
  return pass(runtime => {
    if (!made.has(runtime)) made.set(runtime, make(runtime));
    return made.get(runtime);
  });
}
const passValue = (value: unknown) => pass(() => value);
const passArray = (items: unknown[]) => pass(runtime => runtime.Array.from(items, item => read(item, runtime)));

/** On the UI thread, the library calls the same functions by other names. */
const makers = {
  String: passValue,
  Number: passValue,
  Boolean: passValue,
  BigInt: passValue,
  Undefined: () => passValue(undefined),
  Null: () => passValue(null),
  HostObject: passValue,
  Array: passArray,
};
const makersBy = (prefix: string) =>
  Object.fromEntries(Object.entries(makers).map(([kind, make]) => [prefix + kind, make]));

function makeObject(values: Values, runtime: Runtime) {
  const made = new runtime.Object() as Values;
  for (const [name, value] of Object.entries(values)) made[name] = read(value, runtime);
  return made;
}
const passObject = (values: Values, isKept = false) =>
  (isKept ? passOnce : pass)(runtime => makeObject(values, runtime));
/** A worklet, or the maker of a shared value. */
const passUnpacked = (values: Values) => passOnce(runtime => runtime.__valueUnpacker!(makeObject(values, runtime)));

const passFunction = (home: Runtime) => (run: Run, name?: string) => {
  const make: Read = runtime =>
    runtime === home ? run : pass(make, runtime.__remoteFunctionUnpacker!(name) as object);
  return pass(make);
};

/** Chosen when the libraries are built. */
function staticFlags(library: string) {
  const file = path.resolve(import.meta.dirname, `../../node_modules/${library}/src/featureFlags/staticFlags.json`);
  const flags: Record<string, boolean> = JSON.parse(fs.readFileSync(file, 'utf8'));
  return (name: string) => flags[name] ?? false;
}

export function worklets({clock, realm, fail}: Native): StandIns {
  const main = realm as Runtime;
  const context = vm.createContext({});
  const ui: Runtime = vm.runInContext('globalThis', context);
  const runOnUi = (worklet: unknown) => (read(worklet, ui) as Run)();

  /** What the library's script side calls, in either runtime. */
  const proxyOf = (runtime: Runtime) => ({
    loadUnpackersWithCode(...sources: string[]) {
      // Each has a location and a source map behind it.
      for (let i = 0; i < sources.length; i += 3) vm.runInContext(sources[i]!, context)();
    },
    ...makersBy('createSerializable'),
    createSerializableTurboModuleLike: (values: Values, prototype: object) =>
      pass(reader => Object.setPrototypeOf(makeObject(values, reader), prototype)),
    createSerializableObject: passObject,
    createSerializableMap: (keys: unknown[], values: unknown[]) =>
      pass(reader => new reader.Map(keys.map((key, i) => [read(key, reader), read(values[i], reader)]))),
    createSerializableSet: (values: unknown[]) => pass(reader => new reader.Set(values.map(one => read(one, reader)))),
    createSerializableRegExp: (pattern: string, flags: string) => pass(reader => new reader.RegExp(pattern, flags)),
    createSerializableError: (name: string, message: string, stack?: string) =>
      pass(reader => Object.assign(new reader.Error(message), {name, stack})),
    createSerializableInitializer: passUnpacked,
    createSerializableWorklet: passUnpacked,
    createSerializableNonWorkletFunction: passFunction(runtime),
    createSerializableLEGACY: (values: Values) =>
      '__workletHash' in values || '__init' in values ? passUnpacked(values) : passObject(values),
    registerCustomSerializable(determine: object, pack: object, unpack: object, type: number) {
      const registry = (ui as unknown as {__customSerializationRegistry: object[]}).__customSerializationRegistry;
      registry[type] = {determine: read(determine, ui), pack: read(pack, ui), unpack: read(unpack, ui)};
    },
    createCustomSerializable: (data: unknown, type: number) =>
      pass(reader => reader.__customSerializableUnpacker!(read(data, reader), type)),
    createShareable(host: number, initial: unknown, _isAtOnce: boolean, decorateHost: object, decorateGuest: object) {
      let hosted: unknown;
      const make: Read = reader => {
        if (reader !== ui) return reader.__shareableGuestUnpacker!(host, pass(make), read(decorateGuest, reader));
        hosted ??= ui.__shareableHostUnpacker!(read(initial, ui), read(decorateHost, ui));
        return hosted;
      };
      return pass(make);
    },
    createSynchronizable(value: unknown) {
      const holder = {value};
      return pass(reader => reader.__synchronizableUnpacker!(holder), holder);
    },
    synchronizableGetDirty: ({value}: {value: unknown}) => read(value, runtime),
    synchronizableGetBlocking: ({value}: {value: unknown}) => read(value, runtime),
    synchronizableSetBlocking: (holder: {value: unknown}, value: unknown) => void (holder.value = value),
    synchronizableLock() {},
    synchronizableUnlock() {},
    scheduleOnRN: (run: unknown, input: unknown) =>
      clock.post(() => (read(run, main) as Run)(...((read(input, main) ?? []) as unknown[]))),
    scheduleOnUI: (all: unknown) =>
      clock.post(() => {
        for (const worklet of read(all, ui) as Run[]) worklet();
        ui.__callMicrotasks!();
      }),
    runOnUISync: (worklet: unknown) => read(runOnUi(worklet), main),
    runOnRuntimeSyncWithId: (_id: number, worklet: unknown) => read(runOnUi(worklet), runtime),
    scheduleOnRuntimeWithId: (_id: number, worklet: unknown) => clock.post(() => void runOnUi(worklet)),
    handlePromise: (settle: unknown, value: unknown) =>
      clock.post(() => (read(settle, main) as Run)(read(value, main))),
    reportFatalErrorOnJS: (message: string, stack: string) => fail(`Uncaught in a worklet: ${message}\n${stack}`, []),
    getStaticFeatureFlag: staticFlags('react-native-worklets'),
    setDynamicFeatureFlag() {},
    getUIRuntimeHolder: () => ({}),
    getUISchedulerHolder: () => ({}),
  });

  Object.assign(ui, {
    global: ui,
    _WORKLET: true,
    __RUNTIME_KIND: 2,
    __RUNTIME_NAME: 'UI',
    __DEV__: false,
    __workletsModuleProxy: proxyOf(ui),
    _toString: String,
    _log() {},
    ...makersBy('_createSerializable'),
    _createSerializableSynchronizable: (value: object) => value,
    performance: {now: () => clock.now},
    __nativeRequestAnimationFrame: (run: Run) => clock.addTimer(() => run(clock.now), 16),
    // For animations. Nothing is drawn.
    _updateProps() {},
    _dispatchCommand() {},
    _measure: () => null,
    _getAnimationTimestamp: () => clock.now,
    _notifyAboutProgress() {},
    _notifyAboutEnd() {},
    _setGestureState() {},
    _obtainProp: () => null,
    _maybeFlushUIUpdatesQueue() {},
  });

  let lastId = 0;
  const animations = {
    registerEventHandler: () => ++lastId,
    registerSensor: () => -1,
    subscribeForKeyboardEvents: () => ++lastId,
    getSettledUpdates: () => realm.Array.of(),
    getStaticFeatureFlag: staticFlags('react-native-reanimated'),
  };
  return {
    WorkletsModule: {
      installTurboModule() {
        Object.assign(main, {_WORKLET: false, __workletsModuleProxy: proxyOf(main)});
        return true;
      },
      start: () => true,
    },
    ReanimatedModule: {
      installTurboModule() {
        const nothing = () => {};
        const proxy = new Proxy(animations, {get: (own, name) => Reflect.get(own, name) ?? nothing});
        Object.assign(main, {__reanimatedModuleProxy: proxy, _REANIMATED_IS_REDUCED_MOTION: false});
        return true;
      },
    },
  };
}
