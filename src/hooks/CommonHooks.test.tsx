import React, {useCallback} from 'react';
import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {NavigationContainer, createNavigationContainerRef} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {act, render, renderHook, waitFor} from '@testing-library/react';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {device} from '../../host/libraries/device';
import {
  useAppFocusEffect,
  useForceUpdate,
  useH12Effect,
  useInitialSafeAreaInsets,
  usePageFocusEffect,
  usePageFocusState,
  useSafeCallback,
  useThrottledCallback,
  useTimerEffect,
} from './CommonHooks';
import {useCooldown} from './useCooldown';
import {useSecondsLeft} from './useSecondsLeft';
import {useToday} from './useToday';
import {useUpdateEffect} from './useUpdateEffect';

const DAY = 86_400_000;

const heard: string[] = [];
const said = () => heard.splice(0);
const say = (line: string) => void heard.push(line);
beforeEach(() => void said());
const switchApp = (appState: 'active' | 'inactive' | 'background') => act(async () => device.set({appState}));

test('focus effects run when the screen opens, when it regains focus and when the app is back', async () => {
  function Home() {
    usePageFocusEffect(() => {
      say('page in');
      return () => say('page out');
    }, []);
    useAppFocusEffect(
      useCallback(() => say('app in'), []),
      [],
    );
    say(usePageFocusState() ? 'in front' : 'covered');
    return null;
  }
  const Page = () => null;
  const Stack = createNativeStackNavigator<Record<'Home' | 'Page', undefined>>();
  const container = createNavigationContainerRef<Record<'Home' | 'Page', undefined>>();
  const listeners = {transitionEnd: () => say('transition over')};
  render(
    <NavigationContainer ref={container}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Home} listeners={listeners} />
        <Stack.Screen name="Page" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(async () => {});
  expect(said()).toEqual(['in front', 'app in', 'transition over', 'in front', 'page in']);

  await act(async () => container.navigate('Page'));
  expect(said()).toEqual(expect.arrayContaining(['page out', 'covered']));
  await switchApp('background');
  await switchApp('active');
  expect(said()).toEqual([]);

  await act(async () => container.goBack());
  const back = said().filter(line => line.endsWith(' in'));
  expect(back.sort()).toEqual(['app in', 'page in']);
  await switchApp('inactive');
  await switchApp('background');
  await switchApp('active');
  expect(said()).toEqual(['app in']);
});

test('a tab runs its page effect after the user has switched to it', async () => {
  function Second() {
    usePageFocusEffect(() => say('page in'), []);
    return null;
  }
  const Tabs = createBottomTabNavigator<Record<'First' | 'Second', undefined>>();
  const container = createNavigationContainerRef<Record<'First' | 'Second', undefined>>();
  render(
    <NavigationContainer ref={container}>
      <Tabs.Navigator tabBar={() => null} screenOptions={{headerShown: false, lazy: false}}>
        <Tabs.Screen name="First">{() => null}</Tabs.Screen>
        <Tabs.Screen name="Second" component={Second} />
      </Tabs.Navigator>
    </NavigationContainer>,
  );
  await act(async () => container.navigate('Second'));
  await waitFor(() => expect(heard).toEqual(['page in']));
});

test('each call of a forced update renders, also through the function of an earlier render', () => {
  const useCounted = jest.fn(useForceUpdate);
  const kept = renderHook(useCounted).result.current;
  for (let i = 0; i < 3; i++) act(kept);
  expect(useCounted).toHaveBeenCalledTimes(4);
});

describe('by the clock', () => {
  beforeEach(() => void jest.useFakeTimers());
  afterEach(() => void jest.useRealTimers());
  const wait = (milliseconds: number) => act(async () => jest.advanceTimersByTime(milliseconds));

  test('a repeated callback pauses in the background and runs at once on return if one is overdue', async () => {
    const began = Date.now();
    const {unmount} = renderHook(() => useTimerEffect(1000, () => say(`at ${Date.now() - began}`), []));
    await wait(1500);
    await switchApp('inactive');
    await switchApp('background');
    await wait(5000);
    expect(said()).toEqual(['at 0', 'at 1000']);
    await switchApp('active');
    await wait(1999);
    expect(said()).toEqual(['at 6500', 'at 7500']);
    unmount();
    await wait(5000);
    expect(said()).toEqual([]);
  });

  /** Simulates a sleeping phone, on which timers don't run. */
  async function sleep(milliseconds: number) {
    await switchApp('background');
    jest.setSystemTime(Date.now() + milliseconds);
    await switchApp('active');
  }

  test('the date changes at midnight, or on return if the app was in the background at midnight', async () => {
    jest.setSystemTime(new Date(2026, 1, 27, 23, 59));
    const {result, unmount} = renderHook(useToday);
    await wait(59_999);
    expect(result.current).toBe('2026-02-27');
    await wait(1);
    expect(result.current).toBe('2026-02-28');
    await sleep(DAY);
    expect(result.current).toBe('2026-03-01');
    await wait(DAY);
    expect(result.current).toBe('2026-03-02');
    const timers = jest.getTimerCount();
    unmount();
    expect(jest.getTimerCount()).toBe(timers - 1);
  });

  test('a countdown continues in the background, and ends when the clock is set back', async () => {
    const {result} = renderHook(useSecondsLeft);
    const setSeconds = (seconds: number) => act(() => result.current[1](seconds));
    setSeconds(60);
    await wait(1000);
    expect(result.current[0]).toBe(59);
    await sleep(30_000);
    await wait(1000);
    expect(result.current[0]).toBe(28);
    await sleep(-DAY);
    await wait(1000);
    expect(result.current[0]).toBe(0);
  });

  test('a countdown that was stopped stays so, even if its timer runs once more', () => {
    const timer = jest.spyOn(window, 'setInterval');
    const {result} = renderHook(useSecondsLeft);
    act(() => result.current[1](60));
    act(() => result.current[1](0));
    act(() => timer.mock.calls[0]![0]());
    expect(result.current[0]).toBe(0);
    timer.mockRestore();
  });

  test('several quick taps cause one call, with the arguments of the last tap', async () => {
    const {result, rerender, unmount} = renderHook(
      ({page}) => useThrottledCallback((tap: number) => say(`${page} ${tap}`), [page]),
      {initialProps: {page: 'A'}},
    );
    for (const tap of [1, 2, 3]) {
      result.current(tap);
      await wait(200);
    }
    expect(said()).toEqual(['A 3']);

    rerender({page: 'B'});
    result.current(4);
    await wait(600);
    expect(said()).toEqual(['B 4']);
    result.current(5);
    // Re-render with a new callback.
    rerender({page: 'B'});
    unmount();
    await wait(600);
    expect(said()).toEqual([]);
  });

  test('starting a running cool-down again does not extend it', async () => {
    const {result} = renderHook(() => useCooldown());
    const {isCooldownRef, startCooldown} = result.current;
    startCooldown();
    await wait(600);
    startCooldown();
    expect(isCooldownRef.current).toBe(true);
    await wait(400);
    expect(isCooldownRef.current).toBe(false);
  });
});

test('a twelve-hour effect runs on each tick until its component unmounts', async () => {
  const tick = () => act(() => TaskManager.getInstance().sendTask(TaskCond.H12DailyTask));
  const {unmount} = renderHook(() => useH12Effect(() => say('day')));
  await tick();
  await tick();
  unmount();
  await tick();
  expect(said()).toEqual(['day', 'day', 'day']);
});

test('an update effect skips the first render, and a safe callback does nothing after unmounting', () => {
  const {result, rerender, unmount} = renderHook(
    ({value}) => {
      useUpdateEffect(() => {
        say(`now ${value}`);
        return () => say(`no longer ${value}`);
      }, [value]);
      return useSafeCallback(say, []);
    },
    {initialProps: {value: 1}},
  );
  result.current('called');
  rerender({value: 2});
  unmount();
  result.current('called');
  expect(said()).toEqual(['called', 'now 2', 'no longer 2']);
});

test('insets keep their values from app start, unless the live ones are requested', async () => {
  const {result} = renderHook(() => [useInitialSafeAreaInsets().top, useInitialSafeAreaInsets(true).top], {
    wrapper: SafeAreaProvider,
  });
  await act(async () => device.set({insets: {top: 47, right: 0, bottom: 0, left: 0}}));
  expect(result.current).toEqual([24, 47]);
});
