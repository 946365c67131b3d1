import React from 'react';
import {ScrollView, StyleSheet, Text, View} from 'react-native';
import {Glyph} from '#/component/Glyph';
import {glyphs, type GlyphName} from '#/resource/glyphs';

export const Glyphs = () => (
  <ScrollView contentContainerStyle={styles.page}>
    {(Object.keys(glyphs) as GlyphName[]).map(name => (
      <View key={name} style={styles.cell}>
        <Glyph name={name} size={36} color="#1f273e" />
        <Text style={styles.name}>{name}</Text>
      </View>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    padding: 24,
    backgroundColor: '#f5f7fa',
  },
  cell: {width: 68, height: 72, alignItems: 'center', gap: 6},
  name: {fontSize: 10, color: '#60697f'},
});
