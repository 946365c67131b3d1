import React, {type ComponentProps, type ComponentType, type ReactNode} from 'react';
import {SafeAreaProvider, initialWindowMetrics} from 'react-native-safe-area-context';
import {Provider} from 'react-redux';
import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {act, render} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import type {RouteName, RouteParams} from '#/data/routes';
import {AppNavigator} from '#/Navigator';
import {pages} from '#/Navigator/routes';
import {stackLayout} from '#/Navigator/screenLayouts';
import {store} from '#/state/DataStore';

/** Renders a view with the store and the safe area around it. */
export async function renderView(view: ReactNode) {
  const rendered = render(view, {wrapper: Providers});
  await act(async () => {});
  return rendered;
}

const Providers = ({children}: {children: ReactNode}) => (
  <SafeAreaProvider initialMetrics={initialWindowMetrics}>
    <Provider store={store}>{children}</Provider>
  </SafeAreaProvider>
);

/** Replaces these pages by blank ones in `renderScreens`, so that their effects don't disturb the test. */
export function blankPages(...names: RouteName[]) {
  for (const name of names) pages[name] = Blank;
}

/** Renders the app's own stack with all its screens, and `overlay` over them. */
export const renderScreens = (props?: Partial<ComponentProps<typeof AppNavigator>>, overlay?: ReactNode) =>
  renderView(
    <>
      <AppNavigator tabConfig={{default: 'Home', tab: []}} onStateChange={() => {}} onRef={() => {}} {...props} />
      {overlay}
    </>,
  );

const Blank = () => null;

/** Renders a stack of these pages alone; null is a blank page. It opens with `routes`, else on the first page. */
export function renderPages(
  components: Partial<Record<RouteName, ComponentType | null>>,
  routes?: {name: RouteName; params?: object}[],
) {
  const Stack = createNativeStackNavigator();
  return renderView(
    <NavigationContainer<RouteParams> ref={GLOBAL.navigator} initialState={routes && {routes}}>
      <Stack.Navigator screenOptions={{headerShown: false}} screenLayout={stackLayout}>
        {Object.entries(components).map(([name, component]) => (
          <Stack.Screen key={name} name={name} component={component ?? Blank} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
}
