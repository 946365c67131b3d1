// The list of levels with all of them, or with the first few, over an empty page.
import React from 'react';
import {AppRegistry, View} from 'react-native';
import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {Provider} from 'react-redux';
import {GLOBAL} from '#/common/Global';
import {MergeActionType} from '#/data/actionTypes';
import type {CourseTree} from '#/data/types/course';
import {V8} from '#/pages/course-stage/V8';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';

const Stack = createNativeStackNavigator();
/**
 * This page lies under the list, so that `close` has something to return to and `open` can be
 * called again.
 */
const Empty = () => <View />;

/** The kid is on the second level, so that as many levels of the same size lie beside it either way. */
async function prepare(count: number) {
  DataDB.init();
  const file = '/android_asset/local_assets/resources_in_writablepath/ResourcePack/resource_-1/tree.json';
  const tree: CourseTree = await (await fetch(file)).json();
  // A count above the number of levels keeps them all, and the caller learns the real number from
  // the result.
  tree.root.children = tree.root.children.slice(0, count);
  store.dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree: tree}});
  // The second level is read here, so `count` has to be at least 2; with 1 this line throws.
  store.dispatch(updateUser({miniCourse: {currentLevelId: tree.root.children[1]!.level_id}}));

  // Without an animation, moving between the two pages adds no transition to what is measured.
  AppRegistry.registerComponent('levels', () => () => (
    <Provider store={store}>
      <SafeAreaProvider>
        <NavigationContainer ref={GLOBAL.navigator}>
          <Stack.Navigator screenOptions={{headerShown: false, animation: 'none'}}>
            <Stack.Screen name="Main" component={Empty} />
            <Stack.Screen name="course-stage" component={V8} />
          </Stack.Navigator>
        </NavigationContainer>
      </SafeAreaProvider>
    </Provider>
  ));
  AppRegistry.runApplication('levels', {rootTag: document.getElementById('root')});
  return tree.root.children.length;
}

/**
 * The navigator is filled through the container's ref, so `prepare` has to have run and rendered
 * first. From then on `open` and `close` can take turns, each time from the empty page.
 */
const open = () => GLOBAL.navigator.navigate('course-stage', {});
const close = () => GLOBAL.navigator.goBack();
Object.assign(window, {levelsBench: {prepare, open, close}});
