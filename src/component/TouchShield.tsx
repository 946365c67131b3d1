import React, {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

/** How long a screen needs to slide or fade away, in ms. The second half of a double tap comes earlier. */
const SHIELD_TIME = 400;

/** Takes the touches of what lies below it while `isOn`, and for a moment longer. */
export function TouchShield({isOn}: {isOn: boolean}) {
  const [isCovered, setCovered] = useState(false);
  if (isOn && !isCovered) setCovered(true);
  useEffect(() => {
    if (isOn || !isCovered) return undefined;
    const timer = setTimeout(() => setCovered(false), SHIELD_TIME);
    return () => clearTimeout(timer);
  }, [isOn, isCovered]);
  return isCovered && <View collapsable={false} style={styles.cover} />;
}

const styles = StyleSheet.create({cover: {...StyleSheet.absoluteFill, zIndex: 1000}});
