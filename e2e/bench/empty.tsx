// What the app's start is measured against: one line of text, with the same libraries loaded.
import React from 'react';
import {AppRegistry, Text, View} from 'react-native';
import '@react-navigation/native';
import '@react-navigation/native-stack';
import 'lottie-react-native';
import 'react-native-safe-area-context';
import 'react-native-svg';

const Empty = () => (
  <View>
    <Text>empty</Text>
  </View>
);
AppRegistry.registerComponent('empty', () => Empty);
AppRegistry.runApplication('empty', {rootTag: document.getElementById('root')});
