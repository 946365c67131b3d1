/*
 * Shows the page after a video on its own, with just what it needs around it: the store and a
 * navigator with a single route. The initial params replace those a real navigation would bring.
 * The independent tree lets this container be mounted even inside another one, and it leaves the
 * document's title alone.
 */
import React from 'react';
import {NavigationContainer, NavigationIndependentTree} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {Provider} from 'react-redux';
import {isHdMode} from '#/common/ScreenUtils';
import type {RouteParams} from '#/data/routes';
import {FinishVideoPage} from '#/pages/finish-video';
import {store} from '#/state/DataStore';

/**
 * Typed with this one route, so the compiler checks its name and its initial params.
 */
const Stack = createNativeStackNavigator<Pick<RouteParams, 'finish-video'>>();

/** The reward page for a part of a lesson that was watched for the first time. */
export const FinishVideo = () => (
  <Provider store={store}>
    <NavigationIndependentTree>
      <NavigationContainer documentTitle={{enabled: false}}>
        <Stack.Navigator screenOptions={{headerShown: false, orientation: isHdMode() ? 'landscape' : 'portrait'}}>
          <Stack.Screen
            name="finish-video"
            component={FinishVideoPage}
            initialParams={{lessonId: 1, sectionId: 0, star: 3}}
          />
        </Stack.Navigator>
      </NavigationContainer>
    </NavigationIndependentTree>
  </Provider>
);
