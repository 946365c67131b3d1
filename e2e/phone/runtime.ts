/// <reference types="node" />
// What React Native's native side puts into the script's runtime.
import {Random} from '../../content/questions/Random';
import type {Clock} from './clock';
import type {Native} from './Phone';

type Run = (...input: unknown[]) => void;

export function globalsOf({clock, options, realm, log}: Native) {
  // Extra arguments reach the callback, as setTimeout promises. The returned id is what `clear`
  // takes, for timeouts, intervals and frames alike.
  const timer = (run: Run, delay: number, isRepeated: boolean, input: unknown[]) =>
    clock.addTimer(() => run(...input), delay, isRepeated);
  const clear = (id: number) => clock.removeTimer(id);
  const RealDate = realm.Date;
  const random = new Random(options.seed);
  // Changes the realm itself as soon as globalsOf is called. With the same seed, the app draws the
  // same numbers in the same order.
  realm.Math.random = () => random.part();
  return {
    RN$Bridgeless: true,
    RN$isRuntimeReady: () => true,
    RN$inExceptionHandler: () => false,
    RN$handleException: () => false,
    RN$hasHandledFatalException: () => false,
    RN$notifyOfFatalException() {},
    RN$registerExceptionListener() {},
    setTimeout: (run: Run, delay: number, ...input: unknown[]) => timer(run, delay, false, input),
    setInterval: (run: Run, delay: number, ...input: unknown[]) => timer(run, delay, true, input),
    // A frame lasts 16 ms, as in the animations of reactNative.ts. The callback gets the time at
    // which it runs, not the time of the request.
    requestAnimationFrame: (run: Run) => clock.addTimer(() => run(clock.now), 16),
    clearTimeout: clear,
    clearInterval: clear,
    cancelAnimationFrame: clear,
    nativePerformanceNow: () => clock.now,
    nativeLoggingHook: log,
    Date: new Proxy(RealDate, {
      // Date called without `new` gives a text, and ignores its arguments as the language demands.
      apply: () => new RealDate(clock.date).toString(),
      // Only a Date without arguments takes the phone's time, so `new Date(0)` is still 1970.
      // Passing the target on keeps the prototype of classes that extend Date.
      construct: (Real, input, target) => Reflect.construct(Real, input.length ? input : [clock.date], target),
      get: (Real, name) => (name === 'now' ? () => clock.date : Reflect.get(Real, name)),
    }),
    // Unhandled rejections are Node's to report.
    HermesInternal: {hasPromise: () => true, enablePromiseRejectionTracker() {}},
    // The `settings.json` of this repository has no host, so its addresses need an origin. A phone has no `location`.
    location: {origin: options.address},
    atob,
    btoa,
    TextEncoder,
    TextDecoder,
  };
}

/**
 * Takes the place of React's scheduler on the phone's clock. Tasks are posted in the order they
 * are scheduled, whatever their level; the level only decides which priority is reported while a
 * task runs.
 */
export function schedulerOf(clock: Clock) {
  type Task = {run?: ((isLate: boolean) => unknown) | null};
  const priorities = {Immediate: 1, UserBlocking: 2, Normal: 3, Low: 4, Idle: 5};
  let priority = priorities.Normal;
  function step(task: Task, level: number) {
    const {run} = task;
    // A cancelled task is still in the clock's queue, but its `run` is gone.
    if (!run) return;
    const before = priority;
    priority = level;
    task.run = null;
    try {
      const more = run(false);
      // A returned function is the rest of the work. It goes back into the same task and is posted
      // again, so the handle the caller holds can still cancel it.
      if (typeof more !== 'function') return;
      task.run = more as Task['run'];
      clock.post(() => step(task, level));
    } finally {
      // Also reached when the task throws or returns early, so its level does not leak into the
      // next one.
      priority = before;
    }
  }
  return {
    unstable_scheduleCallback(level: number, run: Task['run']) {
      const task: Task = {run};
      clock.post(() => step(task, level));
      return task;
    },
    unstable_cancelCallback: (task: Task) => void (task.run = null),
    // React is not asked to pause, so a render that checks this goes on to its end within one
    // step.
    unstable_shouldYield: () => false,
    unstable_requestPaint() {},
    unstable_now: () => clock.now,
    unstable_getCurrentPriorityLevel: () => priority,
    ...Object.fromEntries(Object.entries(priorities).map(([name, level]) => [`unstable_${name}Priority`, level])),
  };
}

/** React Native asks the host for the props and events of views without a codegen spec. */
export function viewRegistry({declarations: {views, typedViews}, options, adopt}: Native) {
  // The view must be among the declared ones, or this throws. A prop counts as an event if a
  // capital follows "on": onPress becomes topPress, registered as onPress, while "once" stays a
  // mere prop.
  const configOf = (view: string) => {
    const props = [...views.get(view)!.keys()];
    const events = props.filter(name => /^on[A-Z]/.test(name));
    return adopt({
      NativeProps: Object.fromEntries(props.map(name => [name, 'Map'])),
      directEventTypes: Object.fromEntries(events.map(name => [`top${name.slice(2)}`, {registrationName: name}])),
    });
  };
  const names = [...typedViews];
  const isAndroid = options.platform === 'android';
  return {
    // Says no to exactly the views that the constants below name, so the two must go on using the
    // same set.
    __nativeComponentRegistry__hasComponent: (view: string) => !typedViews.has(view),
    // iOS gets the configs of these views all at once, by name. Android gets only the names, and
    // asks for each config through the function that is added for it alone.
    RN$LegacyInterop_UIManager_getConstants: () =>
      isAndroid
        ? adopt({ViewManagerNames: names, LazyViewManagersEnabled: true})
        : Object.fromEntries(names.map(name => [name, configOf(name)])),
    ...(isAndroid && {RN$LegacyInterop_UIManager_getConstantsForViewManager: configOf}),
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () =>
      adopt({bubblingEventTypes: {}, directEventTypes: {topLayout: {registrationName: 'onLayout'}}}),
  };
}
