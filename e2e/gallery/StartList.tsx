/*
 * Folds a list of starters behind one button. The entries are fetched by calling `starts` on
 * opening, not on render, so they reflect that moment.
 */
import React, {useState} from 'react';
import {Pressable, ScrollView, StyleSheet, Text} from 'react-native';

type Start = {label: string; start: () => void};

/** A button over the app that unfolds into a list of things to start. */
export function StartList({name, starts}: {name: string; starts: () => Start[]}) {
  // Empty means folded, so no second flag is needed. If `starts` returns nothing, the list stays
  // folded.
  const [list, setList] = useState<Start[]>([]);
  return (
    <ScrollView testID="starts" style={styles.list}>
      <Pressable accessibilityRole="button" onPress={() => setList(list.length ? [] : starts())}>
        <Text style={styles.item}>{list.length ? 'Close' : name}</Text>
      </Pressable>
      {list.map(({label, start}) => (
        <Pressable
          key={label}
          accessibilityRole="button"
          onPress={() => {
            // Folds first, so the list doesn't cover what is started. Labels are the keys and must
            // differ.
            setList([]);
            start();
          }}
        >
          <Text style={styles.item}>{label}</Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: {position: 'absolute', bottom: 20, left: 20, maxHeight: '75%', backgroundColor: 'rgba(255, 255, 255, 0.8)'},
  item: {padding: 8, fontSize: 16},
});
