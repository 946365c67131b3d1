/*
 * Wraps a root component in a full-size page and lays a slanted strip of text over a top corner,
 * which lets touches through to the app.
 */
import React, {type ComponentType} from 'react';
import {StyleSheet, Text, View} from 'react-native';

/**
 * With the strip 200 wide, -52 puts its centre 48 from the side edge, and it turns about that
 * centre.
 */
const corners = {
  left: {left: -52, transform: 'rotate(-45deg)'},
  right: {right: -52, transform: 'rotate(45deg)'},
};

/** Adds a ribbon to the app, so that tests can tell the versions apart. */
export const withRibbon = (Root: ComponentType, corner: keyof typeof corners, text: string) => () => (
  <View style={styles.page}>
    <Root />
    <View pointerEvents="none" style={[styles.ribbon, corners[corner]]}>
      <Text style={styles.text}>{text}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1},
  ribbon: {position: 'absolute', top: 44, width: 200, paddingVertical: 5, backgroundColor: '#ff5d73'},
  text: {fontSize: 13, fontWeight: 'bold', color: '#fff', textAlign: 'center'},
});
