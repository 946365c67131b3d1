import React, {useEffect} from 'react';
import {Text} from 'react-native';
import {NavigationContainer, createNavigationContainerRef, useNavigation} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {act, isInaccessible, render, screen, waitFor} from '@testing-library/react';
import {device} from './device';
import {Alert, BackHandler} from './reactNative';

type Routes = Record<'Home' | 'Page' | 'Dialog' | 'Game', undefined>;
const Stack = createNativeStackNavigator<Routes>();
const events: string[] = [];
const heard = () => events.splice(0);

function Page({route: {name}}: {route: {name: string}}) {
  const navigation = useNavigation();
  useEffect(() => {
    const stops = (['transitionStart', 'transitionEnd'] as const).map(type =>
      // The types of the container's events lack those of the stack.
      navigation.addListener(type as never, (event: {data: {closing: boolean}}) =>
        events.push(`${name} ${type.slice(10)} ${event.data.closing ? 'out' : 'in'}`),
      ),
    );
    return () => {
      events.push(`${name} gone`);
      for (const stop of stops) stop();
    };
  }, [navigation, name]);
  return <Text>{name}</Text>;
}

test('screens get their transition events, and the phone turns with them', async () => {
  const container = createNavigationContainerRef<Routes>();
  render(
    <NavigationContainer ref={container}>
      <Stack.Navigator screenOptions={{orientation: 'portrait'}}>
        <Stack.Screen name="Home" component={Page} />
        <Stack.Screen name="Page" component={Page} />
        <Stack.Screen name="Game" component={Page} options={{orientation: 'landscape'}} />
        <Stack.Screen name="Dialog" component={Page} options={{presentation: 'transparentModal'}} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const isSeen = (name: string) => getComputedStyle(screen.getByText(name)).visibility === 'visible';
  await act(async () => {});
  expect(heard()).toEqual(['Home Start in', 'Home End in']);

  await act(async () => container.navigate('Page'));
  expect(heard()).toEqual(['Page Start in', 'Home Start out', 'Page End in', 'Home End out']);
  expect([isSeen('Home'), isSeen('Page')]).toEqual([false, true]);

  await act(async () => container.navigate('Dialog'));
  expect(heard()).toEqual(['Dialog Start in', 'Dialog End in']);
  expect(isSeen('Page')).toBe(true);
  // A screen reader gets the top screen only.
  expect(['Page', 'Dialog'].map(name => isInaccessible(screen.getByText(name)))).toEqual([true, false]);

  // An open system dialog handles the back key. Otherwise the newest listener is called first, then the router.
  Alert.alert('Really?');
  await act(async () => device.pressBack());
  expect(heard()).toEqual([]);
  screen.getByText('OK').click();
  const asked = jest.fn(() => true);
  const listener = BackHandler.addEventListener('hardwareBackPress', asked);
  await act(async () => device.pressBack());
  expect([asked.mock.calls.length, heard()]).toEqual([1, []]);
  listener.remove();
  await act(async () => device.pressBack());
  expect(heard()).toEqual(['Dialog gone']);

  await act(async () => container.navigate('Game'));
  await waitFor(() => expect(device.settings.side).toBe('landscape'));
  heard();
  await act(async () => container.goBack());
  expect(heard()).toEqual(['Game gone', 'Page Start in', 'Page End in']);
  expect(screen.queryByText('Game')).toBeNull();
});
