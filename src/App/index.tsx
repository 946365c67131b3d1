import React from 'react';
import {SafeAreaProvider, initialWindowMetrics} from 'react-native-safe-area-context';
import {Navigator} from '#/Navigator';

/** Root of the business package; the start-up package gives it no properties. */
export function App() {
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Navigator />
    </SafeAreaProvider>
  );
}
