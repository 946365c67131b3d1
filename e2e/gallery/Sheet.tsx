/*
 * Lays out a record of views in wrapping rows, with each key as caption and React key.
 */
import React, {type ReactNode} from 'react';
import {ScrollView, StyleSheet, Text, View} from 'react-native';

/** Many small views on one page, each with its name. */
export const Sheet = ({ground, views}: {ground: string; views: Record<string, ReactNode>}) => (
  <ScrollView contentContainerStyle={[styles.page, {backgroundColor: ground}]}>
    {Object.entries(views).map(([name, view]) => (
      <View key={name} style={styles.cell}>
        {view}
        <Text style={styles.name}>{name}</Text>
      </View>
    ))}
  </ScrollView>
);

/**
 * flexGrow stretches the content to the full height, so the ground colour fills the screen even
 * with few cells; alignContent then keeps the rows at the top.
 */
const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    gap: 12,
    padding: 20,
    paddingTop: 40,
  },
  cell: {minWidth: 60, alignItems: 'center', gap: 6},
  name: {fontSize: 11, color: '#1f273e'},
});
