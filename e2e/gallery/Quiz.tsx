import React, {useState} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import type {Play} from '../../content/questions/types';
import {Game} from './Game';

const numbers = {skills: [211, 212, 213], hard: 0.5};
const plays: Record<string, Play> = {
  Cards: {skills: [211], n: 5},
  Keys: {...numbers, n: 5, by: 'keys'},
  Sprint: {...numbers, sec: 60, by: 'keys', goal: [8, 12, 16]},
};

/** The ways to answer, to choose from at the foot. */
export function Quiz() {
  const [name, setName] = useState('Cards');
  return (
    <>
      <Game key={name} wanted={plays[name]!} level={1001} />
      <View style={styles.names}>
        {Object.keys(plays).map(other => (
          <Text key={other} style={styles.name} onPress={() => setName(other)}>
            {other}
          </Text>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  names: {position: 'absolute', bottom: 0, right: 0, flexDirection: 'row', opacity: 0.5},
  name: {padding: 3, fontSize: 11},
});
