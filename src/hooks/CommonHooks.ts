/* eslint-disable react-hooks/exhaustive-deps, react/use-memo -- the dependencies are the callers' */
import {
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
  type DependencyList,
  type EffectCallback,
} from 'react';
import {AppState} from 'react-native';
import {useIsFocused, useNavigation, type ParamListBase} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import throttle from 'es-toolkit/compat/throttle';
import {SafeAreaInsetsContext, initialWindowMetrics, type EdgeInsets} from 'react-native-safe-area-context';
import {TaskCond} from '#/data/EventNames';
import {useWhileFocused} from './useWhileFocused';
import {TaskManager} from '#/managers/TaskManager';
import {isAway, repeatInForeground} from '#/utils/foreground';
import {useIsMounted} from './useIsMounted';
import {useSyncedRef} from './useSyncedRef';

const NO_INSETS: EdgeInsets = {top: 0, bottom: 0, left: 0, right: 0};

/** Returns the insets at app start, which stay the same when the phone rotates; with `live`, the current ones. */
export function useInitialSafeAreaInsets(live = false) {
  const [initial] = useState(initialWindowMetrics?.insets);
  const current = useContext(SafeAreaInsetsContext);
  return (live ? current : (initial ?? current)) ?? NO_INSETS;
}

/** The returned function does nothing after the component has unmounted. */
export function useSafeCallback<Input extends unknown[]>(
  callback: (...input: Input) => unknown,
  dependencies: DependencyList,
) {
  const isMounted = useIsMounted();
  return useCallback((...input: Input) => {
    if (isMounted.current) callback(...input);
  }, dependencies);
}

/** Runs when the screen's opening transition has ended, and each time the screen regains focus. */
export function usePageFocusEffect(effect: EffectCallback, dependencies: DependencyList) {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const [hasComeIn, setHasComeIn] = useState(false);
  const isMounted = useIsMounted().current;
  const isFocused = useIsFocused();
  useEffect(() => {
    const stop = navigation.addListener('transitionEnd', ({data}) => {
      // A tab's event has no `data`.
      if (!data?.closing) setHasComeIn(true);
    });
    const cleanUp = hasComeIn && isMounted && isFocused ? effect() : undefined;
    return () => {
      stop();
      cleanUp?.();
    };
  }, [hasComeIn, isMounted, isFocused, ...dependencies]);
}

/** Runs when the page gets the focus, and when the app comes back to it from the background. */
export function useAppFocusEffect(effect: () => unknown, dependencies: DependencyList) {
  const isMounted = useIsMounted().current;
  const isPageFocused = useRef(true);
  useWhileFocused(() => {
    if (isMounted) {
      isPageFocused.current = true;
      effect();
    }
    return () => {
      isPageFocused.current = false;
    };
  }, [effect, isMounted]);
  useEffect(() => {
    let known = 'background';
    const subscription = AppState.addEventListener('change', state => {
      if (isAway(known) && state === 'active' && isPageFocused.current && isMounted) effect();
      known = state;
    });
    return () => subscription.remove();
  }, [isMounted, effect, ...dependencies]);
}

/** Runs at once and every twelve hours. */
export function useH12Effect(effect: EffectCallback, dependencies: DependencyList = []) {
  const [count, setCount] = useState(0);
  useEffect(() => {
    const onTick = () => setCount(before => before + 1);
    TaskManager.getInstance().registerAsyncTask(TaskCond.H12DailyTask, onTick, {debugName: 'useH12Effect'});
    return () => TaskManager.getInstance().unregisterTask(TaskCond.H12DailyTask, onTick);
  }, []);
  useEffect(effect, [count, ...dependencies]);
}

/** Runs on mount and on dependency changes, and every `period` ms in the foreground; see `repeatInForeground`. */
export function useTimerEffect(period: number, callback: () => unknown, dependencies: DependencyList) {
  const [lastRun] = useState(() => ({current: Date.now()}));
  useEffect(() => {
    callback();
    return repeatInForeground(period, callback, lastRun);
  }, dependencies);
}

const AT_THE_END = {leading: false, trailing: true};

/**
 * Runs at most once in `wait` milliseconds, by default at their end and with the latest arguments. The returned
 * function and its callback stay the same until a dependency changes.
 */
export function useThrottledCallback<Input extends unknown[]>(
  callback: (...input: Input) => unknown,
  dependencies: DependencyList = [],
  wait = 600,
  options: {leading?: boolean; trailing?: boolean} = AT_THE_END,
) {
  const throttled = useMemo(() => throttle(callback, wait, options), dependencies);
  const latest = useSyncedRef(throttled);
  useEffect(() => () => latest.current.cancel(), []);
  return throttled;
}

/** Whether the screen is in front. */
export function usePageFocusState() {
  const [isFocused, setIsFocused] = useState(true);
  useWhileFocused(() => {
    setIsFocused(true);
    return () => setIsFocused(false);
  }, []);
  return isFocused;
}

/** Returns a function that re-renders the component. */
export function useForceUpdate() {
  const [, setCount] = useState(0);
  return () => setCount(count => count + 1);
}
