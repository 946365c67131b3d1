import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useTimeout} from '#/hooks/useTimeout';

/** How long a screen needs to slide or fade away, in ms. The second half of a double tap comes earlier. */
const SHIELD_TIME = 400;

/** Blocks touches on the views below it while `isOn`, and for `SHIELD_TIME` after that. */
export function TouchShield({isOn}: {isOn: boolean}) {
  const [isCovered, setCovered] = useState(false);
  if (isOn && !isCovered) setCovered(true);
  useTimeout(() => setCovered(false), !isOn && isCovered ? SHIELD_TIME : null);
  return isCovered && <View collapsable={false} style={styles.cover} />;
}

const styles = StyleSheet.create({cover: {...StyleSheet.absoluteFill, zIndex: 1000}});
