import React from 'react';
import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {isHdMode} from '../../common/layout';
import {CocosViewModule} from '../../modules/CocosViewModule';
import {routeNames, type RouteParams} from '#/data/routes';
import {EmptyPage} from './EmptyPage';
import {pages} from './routes';

const Stack = createNativeStackNavigator<RouteParams>();

/** The stack of all screens. */
export function Navigator() {
  return (
    <NavigationContainer documentTitle={{enabled: false}} onReady={() => CocosViewModule?.appLoadEnd?.()}>
      <Stack.Navigator
        initialRouteName="Main"
        screenOptions={{headerShown: false, orientation: isHdMode() ? 'landscape' : 'portrait'}}
        // "navigate" returns to a screen that is already in the stack and drops what lies above it.
        UNSTABLE_router={original => ({
          getStateForAction: (state, action, options) =>
            original.getStateForAction(
              state,
              action.type === 'NAVIGATE' ? {...action, payload: {...action.payload, pop: true}} : action,
              options,
            ),
        })}
      >
        {routeNames.map(name => (
          <Stack.Screen key={name} name={name} component={pages[name] ?? EmptyPage} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
