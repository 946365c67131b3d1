/// <reference types="node" />
// A phone without a screen. It runs the shipped packages with the real scripts of React Native and the libraries. Only
// the native side is replaced, and refuses everything that a phone refuses.
import fs from 'node:fs';
import path from 'node:path';
import vm from 'node:vm';
import {checkProps} from './checks';
import {Clock} from './clock';
import {componentsAround} from './components';
import {readDeclarations, type Declarations, type Platform} from './declarations';
import type {Size} from './layout';
import {nativeModules} from './native';
import {reportOfView} from './native/views';
import {moduleProxy} from './nativeCalls';
import {globalsOf, schedulerOf, viewRegistry} from './runtime';
import {Screen} from './Screen';

type PhoneOptions = {
  platform: Platform;
  isTablet: boolean;
  /** The Chinese and the English app are two builds. */
  isChinese: boolean;
  window: Size;
  /** Of the backend. */
  address: string;
  /** What the app has stored outlives a restart, and so do its files in `folder`. */
  storage: Map<string, unknown>;
  folder: string;
  /** In ms since 1970. */
  date: number;
  /** For all random choices of the app. */
  seed: number;
};

/** What the stand-ins for the native side use of the phone. */
export type Native = {
  options: PhoneOptions;
  clock: Clock;
  screen: Screen;
  declarations: Declarations;
  /** The global object of the app's own runtime. */
  realm: typeof globalThis;
  /** Converts an object of the native side to one of the app's runtime. */
  adopt<T>(value: T): T;
  /** Sends an event to the app. */
  emit(event: string, payload?: unknown): void;
  runPackage(name: string): void;
  /** The console of the app. */
  log(line: string): void;
  /** `places`: positions in the app, by default those of the current native call. */
  fail(fault: string, places?: string[]): void;
};

/** The engine reports a rejected promise that has had no handler for so long, in ms. */
const TIMEOUT = 2000;
const unhandled = new Set<Promise<unknown>>();
/** The phone that was started last. */
let running: {clock: Clock; fail: Native['fail']} | undefined;
process.on('rejectionHandled', promise => void unhandled.delete(promise));
process.on('unhandledRejection', (error, promise) => {
  unhandled.add(promise);
  const report = () => unhandled.has(promise) && running?.fail(`Unhandled rejection: ${textOf(error)}`, []);
  running?.clock.addTimer(report, TIMEOUT);
});
const textOf = (error: unknown) => String((error as Error | undefined)?.stack ?? error);
const placesIn = ({stack = ''}: Error) => stack.split('\n').filter(line => line.includes('/debug/'));

type CallableModule = Record<string, (...input: unknown[]) => void>;

export class Phone {
  /** What a phone would refuse, and what the app has not caught. */
  readonly faults = new Set<string>();
  readonly lines: string[] = [];
  readonly clock: Clock;
  readonly screen: Screen;
  readonly #callable = new Map<string, () => CallableModule>();

  /** Runs a script in the app's runtime. */
  readonly evaluate: (script: string) => unknown;

  /** Starts the app. */
  constructor(readonly options: PhoneOptions) {
    const {platform, window, date} = options;
    const fail = (fault: string, places = placesIn(new Error())) => void this.faults.add([fault, ...places].join('\n'));
    this.clock = new Clock(date, error => fail(`Uncaught: ${textOf(error)}`, []));
    running = {clock: this.clock, fail};
    const context = vm.createContext({});
    const realm: typeof globalThis = vm.runInContext('globalThis', context);
    const adopt = <T>(value: T): T =>
      typeof value === 'object' && value !== null ? realm.JSON.parse(JSON.stringify(value)) : value;
    const declarations = declared(platform);
    this.evaluate = script => vm.runInContext(script, context);

    this.screen = new Screen({
      clock: this.clock,
      window,
      adopt,
      onProps(view, props, handle, given = {}) {
        for (const fault of checkProps(view, props, given, declarations, platform))
          fail(fault, componentsAround(handle));
      },
      onMount: (view, fire) => reportOfView(native, view, fire),
    });
    const native: Native = {
      options,
      clock: this.clock,
      screen: this.screen,
      declarations,
      realm,
      adopt,
      emit: (event, payload) => this.call('RCTDeviceEventEmitter', 'emit', event, adopt(payload)),
      runPackage(name) {
        const filename = path.resolve(import.meta.dirname, `../../dist/${platform}/debug/${name}.js`);
        vm.runInContext(fs.readFileSync(filename, 'utf8'), context, {filename});
      },
      log: line => void this.lines.push(line),
      fail,
    };

    Object.assign(realm, globalsOf(native));
    const readOnly = {
      ...viewRegistry(native),
      RN$registerCallableModule: (name: string, get: () => CallableModule) => void this.#callable.set(name, get),
      nativeRuntimeScheduler: schedulerOf(this.clock),
      nativeFabricUIManager: this.screen.manager,
      nativeModuleProxy: moduleProxy(native, nativeModules(native)),
    };
    for (const [name, value] of Object.entries(readOnly)) Object.defineProperty(realm, name, {value});
    native.runPackage('common');
    this.call('AppRegistry', 'runApplication', 'app', adopt({rootTag: 1, initialProps: {}, fabric: true}), 1);
  }

  /** Runs a function that the script side has registered for the native side. */
  call(module: string, method: string, ...input: unknown[]) {
    this.clock.post(() => this.#callable.get(module)!()[method]!(...input));
  }
}

const known = new Map<Platform, Declarations>();
function declared(platform: Platform) {
  const declarations = known.get(platform) ?? readDeclarations(platform);
  known.set(platform, declarations);
  return declarations;
}
