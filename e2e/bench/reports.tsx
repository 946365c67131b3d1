// The list of study reports on a tablet, with any number of made reports, over an empty page.
import React from 'react';
import {AppRegistry, View} from 'react-native';
import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {Provider} from 'react-redux';
import {IS_HD_MODE} from '../../common/constants';
import {storage} from '../../common/storege';
import {GLOBAL} from '#/common/Global';
import {calcAppSize} from '#/common/ScreenUtils';
import {ApolloManager} from '#/managers/ApolloManager';
import {Report} from '#/pages/report';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {answerWith, madeReports} from '../gallery/screens/studyReports';

const Stack = createNativeStackNavigator();
/**
 * The first screen of the stack, so that the reports are mounted by `open` and not while the app
 * starts.
 */
const Empty = () => <View />;

function prepare(count: number) {
  // The tablet mode is stored as a text, and the size is taken from the window, both before the
  // app runs, so that the first render comes after them.
  storage.set(IS_HD_MODE, 'true');
  calcAppSize({width: window.innerWidth, height: window.innerHeight});
  DataDB.init();
  ApolloManager.getInstance().resetClient();
  const recentStudyReport3 = madeReports(count);
  // The key is the name of the field under which the reports are answered, and the answer is in
  // place before `open` can show the page.
  answerWith({recentStudyReport3});

  AppRegistry.registerComponent('reports', () => () => (
    <Provider store={store}>
      <SafeAreaProvider>
        <NavigationContainer ref={GLOBAL.navigator}>
          <Stack.Navigator screenOptions={{headerShown: false, animation: 'none'}}>
            <Stack.Screen name="Main" component={Empty} />
            <Stack.Screen name="Report" component={Report} />
          </Stack.Navigator>
        </NavigationContainer>
      </SafeAreaProvider>
    </Provider>
  ));
  AppRegistry.runApplication('reports', {rootTag: document.getElementById('root')});
  return recentStudyReport3.length;
}

/**
 * The name has to match the screen registered in `prepare`, and the navigator exists only once
 * that has rendered the container.
 */
const open = () => GLOBAL.navigator.navigate('Report');
const close = () => GLOBAL.navigator.goBack();
Object.assign(window, {reportsBench: {prepare, open, close}});
