import React, {useEffect, type PointerEvent} from 'react';
import {StyleSheet, View} from 'react-native';
import {useTheme} from '@react-navigation/native';
import {device} from './device';
import {isClear, isSeeThrough} from './stack/motion';
import {followSwipe} from './stack/swipe';
import type {Descriptor, Route, StackProps} from './stack/types';
import {useNativeModals} from './stack/useNativeModals';
import {useTransitions} from './stack/useTransitions';

/** The native stack in a browser: cards that move, and the phone turned to what the top screen asks for. */
export function NativeStackView(props: StackProps) {
  const {descriptors} = props;
  const {routes} = props.state;
  const {colors} = useTheme();
  const {holder, keepCard, moving, setMoving} = useTransitions(props);
  useNativeModals(props, holder);

  const orientation = routes
    .map(({key}) => descriptors[key]!.options.orientation)
    .findLast(wish => wish && wish !== 'default');
  useEffect(() => {
    // With "all", the phone's orientation is not locked.
    if (orientation && orientation !== 'all')
      device.lock(orientation.startsWith('landscape') ? 'landscape' : 'portrait');
  }, [orientation]);

  function swipe(event: PointerEvent<HTMLElement>, {key}: Route, {options, navigation}: Descriptor) {
    if (routes.length < 2 || options.gestureEnabled === false || isClear(options)) return;
    followSwipe(event, {
      begin: () => setMoving(key),
      giveUp: () => setMoving(undefined),
      leave() {
        // The back key or another screen may have come before the end of the swipe.
        if (!navigation.isFocused()) return false;
        navigation.goBack();
        return !navigation.isFocused();
      },
    });
  }

  return (
    <div ref={holder} style={{position: 'relative', flex: 1, overflow: 'hidden'}}>
      {routes.map((route, i) => {
        const descriptor = descriptors[route.key]!;
        const {options} = descriptor;
        // Hidden, yet laid out: lists and pagers below keep their sizes.
        const isCovered = routes.slice(i + 1).some(({key}) => key !== moving && !isClear(descriptors[key]!.options));
        return (
          <div
            key={route.key}
            ref={keepCard(route.key)}
            data-route={route.name}
            onPointerDown={event => swipe(event, route, descriptor)}
            style={{position: 'absolute', inset: 0, display: 'flex', visibility: isCovered ? 'hidden' : 'visible'}}
          >
            <View
              // As on a phone, a screen reader gets the top screen only, also when that is transparent.
              aria-hidden={i < routes.length - 1}
              style={[
                styles.screen,
                !isSeeThrough(options) && {backgroundColor: colors.background},
                options.contentStyle,
              ]}
            >
              {descriptor.render()}
            </View>
          </div>
        );
      })}
    </div>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});
