/*
 * Starts the gallery with the one view named in the page's address. The name is checked while the
 * module loads, then language and HD mode are set, and last the root component is registered. Most
 * views are wrapped in a small navigation stack; Games and Overlays are registered bare.
 */
import React, {type ComponentType} from 'react';
import {AppRegistry} from 'react-native';
import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {isTablet} from 'react-native-device-info';
import {SafeAreaProvider, initialWindowMetrics} from 'react-native-safe-area-context';
import {isHdMode} from '../../common/layout';
import {CocosViewModule} from '../../modules/CocosViewModule';
import {applyBuildLanguage} from '#/managers/env/buildLanguage';
import {DataDB} from '#/service/DataDB';
import {Files} from './Files';
import {FinishVideo} from './screens/FinishVideo';
import {Games} from './Games';
import {Glyphs} from './Glyphs';
import * as Kit from './Kit';
import {Loading} from './Loading';
import {Motions} from './Motions';
import {Overlays} from './overlays';
import {Pile} from './Pile';
import {PlainPage} from './PlainPage';
import {Popups} from './Popups';
import {Quiz} from './Quiz';
import {Rabbit} from './Rabbit';
import {Videos} from './screens/videos';
import {Stack as StackView} from './Stack';
import {Wardrobe} from './Wardrobe';
import type {ViewName} from './names';

/**
 * The Record type makes the compiler complain when a name in ViewName has no view.
 */
const gallery: Record<ViewName, ComponentType> = {
  Games,
  Overlays,
  Quiz,
  Pile,
  Loading,
  Motions,
  Glyphs,
  Files,
  Stack: StackView,
  Popups,
  PlainPage,
  Videos,
  FinishVideo,
  Rabbit,
  Wardrobe,
  ...Kit,
};
/**
 * '?gallery=Quiz' gives 'Quiz'. Without the parameter this is null, and the next line stops with a
 * list of the names to choose from.
 */
const asked = new URLSearchParams(location.search).get('gallery') as ViewName;
if (!gallery[asked]) throw new Error(`No view "${asked}", only ${Object.keys(gallery).join(', ')}.`);
const Stack = createNativeStackNavigator();

// Both calls come before the first render; isHdMode is asked during it to pick the orientation.
applyBuildLanguage();
DataDB.checkHdMode(isTablet());

/**
 * Supplies what a single view lacks outside the app: safe-area metrics, a navigation container and
 * a stack with one screen. appLoadEnd is called when the container is ready, if the native module
 * has it.
 */
const Gallery = () => (
  <SafeAreaProvider initialMetrics={initialWindowMetrics}>
    <NavigationContainer documentTitle={{enabled: false}} onReady={() => CocosViewModule?.appLoadEnd?.()}>
      <Stack.Navigator screenOptions={{headerShown: false, orientation: isHdMode() ? 'landscape' : 'portrait'}}>
        <Stack.Screen name={asked} component={gallery[asked]} />
      </Stack.Navigator>
    </NavigationContainer>
  </SafeAreaProvider>
);
// The views with the whole app have their own navigation stack.
AppRegistry.registerComponent('gallery', () => (asked === 'Games' || asked === 'Overlays' ? gallery[asked] : Gallery));
