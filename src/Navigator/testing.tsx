import React, {type ComponentProps, type ReactNode} from 'react';
import {SafeAreaProvider, initialWindowMetrics} from 'react-native-safe-area-context';
import {Provider} from 'react-redux';
import {act, render} from '@testing-library/react';
import type {RouteName} from '#/data/routes';
import {store} from '#/state/DataStore';
import {AppNavigator} from '.';
import {pages} from './routes';

/** For tests: these routes show the empty view, so that what their pages do stays out of the way. */
export function blankPages(...names: RouteName[]) {
  for (const name of names) delete pages[name];
}

/** For tests: renders the app's screens, and `overlay` over them. */
export async function renderScreens(props?: Partial<ComponentProps<typeof AppNavigator>>, overlay?: ReactNode) {
  render(
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Provider store={store}>
        <AppNavigator tabConfig={{default: 'Home', tab: []}} onStateChange={() => {}} onRef={() => {}} {...props} />
        {overlay}
      </Provider>
    </SafeAreaProvider>,
  );
  await act(async () => {});
}
