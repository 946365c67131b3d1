import React, {type ComponentType} from 'react';
import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {SafeAreaProvider, initialWindowMetrics} from 'react-native-safe-area-context';
import {isHdMode} from '../../common/layout';
import {registerBusinessRoot} from '../../common/packages';
import {CocosViewModule} from '../../modules/CocosViewModule';
import {Files} from './Files';
import {Glyphs} from './Glyphs';
import {Motions} from './Motions';
import {Quiz} from './Quiz';
import type {ViewName} from './names';

const gallery: Record<ViewName, ComponentType> = {Quiz, Motions, Glyphs, Files};
const asked = new URLSearchParams(location.search).get('gallery') as ViewName;
if (!gallery[asked]) throw new Error(`No view "${asked}", only ${Object.keys(gallery).join(', ')}.`);
const Stack = createNativeStackNavigator();

registerBusinessRoot(() => (
  <SafeAreaProvider initialMetrics={initialWindowMetrics}>
    <NavigationContainer documentTitle={{enabled: false}} onReady={() => CocosViewModule?.appLoadEnd?.()}>
      <Stack.Navigator screenOptions={{headerShown: false, orientation: isHdMode() ? 'landscape' : 'portrait'}}>
        <Stack.Screen name={asked} component={gallery[asked]} />
      </Stack.Navigator>
    </NavigationContainer>
  </SafeAreaProvider>
));
