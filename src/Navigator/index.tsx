import React, {useEffect, useMemo} from 'react';
import {BackHandler} from 'react-native';
import {NavigationContainer, type NavigationState} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {GLOBAL} from '#/common/Global';
import {calcOrientationForNavigator} from '#/common/ScreenUtils';
import {initialAppRoute} from '#/common/screenRecords';
import type {RouteParams} from '#/data/routes';
import type {BackKeyParams} from '#/data/types/navigation';
import type {TabConfig} from '#/data/types/resources';
import {useTestersTools} from '#/managers/env/testersTools';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {markScreen} from '#/utils/NavigationUtils/markScreen';
import {isQuestion} from '#/utils/NavigationUtils/readyNavigator';
import {stackOptions} from './options';
import {offeredRoutes, pages} from './routes';
import {stackLayout} from './screenLayouts';
import {TabConfigContext} from './TabConfigContext';

export {changeInitialAppRouteName} from '#/common/screenRecords';

interface Props {
  tabConfig: TabConfig;
  onStateChange(state: NavigationState): void;
  /** Called once the first screen is mounted. */
  onRef(navigator: typeof GLOBAL.navigator): void;
}

const Stack = createNativeStackNavigator<RouteParams>();

/** Runs before the navigation container's own handler: a page may handle the back key itself, and games ignore it. */
function handleBack() {
  const route = GLOBAL.navigator.getCurrentRoute();
  const onBack = (route?.params as BackKeyParams | undefined)?.onBack;
  return (typeof onBack === 'function' && Boolean(onBack())) || route?.name === 'Cocos';
}

/** The stack of all screens. */
export function AppNavigator({tabConfig, onStateChange, onRef}: Props) {
  const hasTestPages = useTestersTools();
  const routes = useMemo(() => offeredRoutes(hasTestPages), [hasTestPages]);
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', handleBack);
    return () => subscription.remove();
  }, []);

  function onReady() {
    const {navigator} = GLOBAL;
    const name = navigator.getCurrentRoute()?.name ?? '';
    GLOBAL.routeName = name;
    GLOBAL.currentScreen = name;
    AnalyticsModule.trackViewScreen(name, name);
    onRef(navigator);
    markScreen(name, GLOBAL.preScreen);
  }

  return (
    <TabConfigContext value={tabConfig}>
      <NavigationContainer
        ref={GLOBAL.navigator}
        documentTitle={{enabled: false}}
        onReady={onReady}
        onStateChange={state => state && onStateChange(state)}
      >
        <Stack.Navigator
          initialRouteName={initialAppRoute.name}
          screenOptions={{headerShown: false, orientation: calcOrientationForNavigator('portrait_up')}}
          screenLayout={stackLayout}
          // "navigate" returns to a screen that is already in the stack and removes the screens above it. A question
          // opens on top instead, even when another question is already open.
          UNSTABLE_router={original => ({
            getStateForAction(state, action, options) {
              const {type, payload} = action;
              const pop = type === 'NAVIGATE' && payload && 'name' in payload && !isQuestion(payload.name);
              return original.getStateForAction(state, pop ? {...action, payload: {...payload, pop}} : action, options);
            },
          })}
        >
          {routes.map(name => (
            <Stack.Screen
              key={name}
              name={name}
              component={pages[name]}
              options={({route, navigation}) => stackOptions(navigation.getState().routes, route)}
            />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </TabConfigContext>
  );
}
