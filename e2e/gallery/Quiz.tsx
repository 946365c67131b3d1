/*
 * Runs the quiz game on a choice of plays. A name at the foot or a number typed into the field
 * becomes a Play, which goes through state into the Game above.
 */
import React, {useState} from 'react';
import {StyleSheet, Text, TextInput, View} from 'react-native';
import type {Play} from '../../content/questions/types';
import {Game} from './Game';

const numbers = {skills: [211, 212, 213], hard: 0.5};
/**
 * `satisfies` checks each entry against Play yet keeps the keys known, so `plays.Cards` can be
 * used as the first choice. Entries with `sec` carry a time, those with `goal` three rising marks.
 */
const plays = {
  Cards: {skills: [211], n: 5},
  Keys: {...numbers, n: 5, by: 'keys'},
  Place: {...numbers, n: 5, by: 'place'},
  Sprint: {...numbers, sec: 60, by: 'keys', goal: [8, 12, 16]},
  Test: {...numbers, sec: 300, n: 10, goal: [6, 8, 10]},
  School: {skills: [811], n: 8},
  Listen: {skills: [811, 812], sec: 60, by: 'keys', say: true, goal: [6, 9, 12]},
} satisfies Record<string, Play>;
const ways = ['choice', 'keys', 'place'] as const;

/** "611" is a skill, "611027" one question; a way of answering may follow: "611 place". */
function typedPlay(text: string): Play {
  // "611 place" splits into '611' and 'place'; with "611" alone the way is undefined.
  const [number, way] = text.split(' ');
  const id = Number(number);
  // Numbers below 10,000 count as skills: 611 gives eight questions of that skill, 611027 that one
  // problem. A way not in the list finds nothing and leaves `by` undefined.
  return {...(id < 10_000 ? {skills: [id], n: 8} : {problems: [id]}), by: ways.find(known => known === way)};
}

/** The ways to answer, and a field for any skill or question, to choose from at the foot. */
export function Quiz() {
  const [wanted, setWanted] = useState<Play>(plays.Cards);
  return (
    <>
      <Game wanted={wanted} level={1001} />
      <View style={styles.names}>
        <TextInput
          placeholder="Skill or question"
          style={[styles.name, styles.field]}
          onSubmitEditing={({nativeEvent}) => setWanted(typedPlay(nativeEvent.text))}
        />
        {Object.entries(plays).map(([name, play]) => (
          <Text key={name} style={styles.name} onPress={() => setWanted(play)}>
            {name}
          </Text>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  names: {position: 'absolute', bottom: 0, right: 0, flexDirection: 'row', opacity: 0.5},
  name: {paddingHorizontal: 3, fontSize: 11},
  field: {width: 70},
});
