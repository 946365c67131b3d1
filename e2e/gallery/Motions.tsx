import React from 'react';
import {ScrollView, StyleSheet, Text, View} from 'react-native';
import LottieView from 'lottie-react-native';
import {motions} from '#/resource/generated';

export const Motions = () => (
  <ScrollView contentContainerStyle={styles.page}>
    {Object.entries(motions).map(([name, motion]) => (
      <View key={name} style={styles.cell}>
        <LottieView source={motion} autoPlay loop style={{width: 160, height: (160 * motion.h) / motion.w}} />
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
    gap: 12,
    padding: 20,
    paddingTop: 40,
    backgroundColor: '#8fd0ff',
  },
  cell: {alignItems: 'center', gap: 6},
  name: {fontSize: 12, color: '#1f273e'},
});
