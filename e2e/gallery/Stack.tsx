/*
 * Tries out the app's real navigator with dummy screens. Stack puts Example in place of the listed
 * routes' pages, then mounts AppNavigator in a tree of its own. Each Example shows which route,
 * presentation and params it got, and offers buttons to go back or open the others, so one can
 * walk through the kinds of transition.
 */
import React from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import {NavigationIndependentTree, useRoute} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {AppNavigator} from '#/Navigator';
import {screenOptions} from '#/Navigator/options';
import {pages} from '#/Navigator/routes';
import type {RouteName} from '#/data/routes';

/** One of each kind of screen, all on the app's own stack. */
const examples: [RouteName, object?][] = [
  ['Settings'],
  ['dialog'],
  ['verify'],
  ['verify', {isLandScape: true}],
  ['login'],
  ['login', {presentation: 'push'}],
  ['Cocos'],
  ['Cocos', {isLandScape: true}],
  ['Cocos', {gameKey: 'fun_practice'}],
  ['CommonVideo'],
  ['Main'],
];

/**
 * Stands in for all the listed routes and learns from useRoute which one it is. Buttons are named
 * by route and option values, so Cocos with isLandScape reads 'Cocos true'.
 */
function Example() {
  const {name, params} = useRoute();
  // Asks the app's own options for this route and these params; without a presentation the empty
  // string keeps the test below working and drops out of the caption.
  const {presentation = ''} = screenOptions(name as RouteName, params);
  // A value such as 'transparentModal' matches, and the page then gets a half-clear ground that
  // lets the screen beneath show through.
  const isOver = /transparent/i.test(presentation);
  return (
    <View style={[styles.page, isOver && styles.over]}>
      <View style={styles.card}>
        <Text style={styles.name}>
          {[name, presentation, params && JSON.stringify(params)].filter(Boolean).join(' ')}
        </Text>
        <Pressable accessibilityRole="button" onPress={() => GLOBAL.navigator.goBack()}>
          <Text style={styles.button}>Back</Text>
        </Pressable>
        {examples.map(([route, options]) => (
          <Pressable
            key={route + JSON.stringify(options)}
            accessibilityRole="button"
            onPress={() => GLOBAL.navigator.dispatch({type: 'NAVIGATE', payload: {name: route, params: options}})}
          >
            <Text style={styles.button}>{[route, ...Object.values(options ?? {})].join(' ')}</Text>
          </Pressable>
        ))}
      </View>
    </View>
  );
}

export function Stack() {
  // Changes the shared route table in place, and must do so before AppNavigator renders. Names
  // that occur twice, and later renders, merely set the same value again.
  for (const [name] of examples) pages[name] = Example;
  return (
    <NavigationIndependentTree>
      <AppNavigator tabConfig={{default: 'Home', tab: []}} onStateChange={() => {}} onRef={() => {}} />
    </NavigationIndependentTree>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#8fd0ff'},
  over: {backgroundColor: 'rgba(31, 39, 62, 0.5)'},
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 8,
    width: 300,
    padding: 16,
    borderRadius: 20,
    backgroundColor: '#ffffff',
  },
  name: {width: '100%', textAlign: 'center'},
  button: {paddingHorizontal: 16, paddingVertical: 6, borderRadius: 12, backgroundColor: '#ffd325'},
});
