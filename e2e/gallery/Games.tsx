import React, {useState} from 'react';
import {Pressable, ScrollView, StyleSheet, Text} from 'react-native';
import {RootApp} from '../../common/RootApp';
import {GameManager} from '#/managers/GameManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {StoreManager} from '#/managers/StoreManager';

const LESSON = 1;

/** The stages of the first lesson, and the games of the catalogue. */
function starts() {
  const store = StoreManager.getInstance();
  const lesson = store.getMiniCourseData()?.miniCourseTree?.lessons[LESSON];
  const stages = (lesson?.sections ?? []).flatMap(section =>
    section.bundles
      ? section.children.map(({level_id}) => ({
          label: `${section.short_name} ${level_id}`,
          start: () => void MiniCourseManager.getInstance().startLesson(LESSON, section, level_id),
        }))
      : [],
  );
  const games = Object.values(store.getAllGames().popup ?? {}).flatMap(
    ({label, game_schema, children, resource_info}) =>
      children.map(({game_id}) => ({
        label: `${label} ${game_id}`,
        start: () =>
          GameManager.getInstance().startGame({
            gameId: game_id,
            gameSchema: game_schema,
            resource: {resourceId: resource_info.resource_id, isLandscape: resource_info.is_landscape},
          }),
      })),
  );
  return [...stages, ...games];
}

/** The whole app, with a list that starts a game from any screen. */
export function Games() {
  const [list, setList] = useState<ReturnType<typeof starts>>([]);
  return (
    <>
      <RootApp />
      <ScrollView style={styles.list}>
        <Pressable accessibilityRole="button" onPress={() => setList(list.length ? [] : starts())}>
          <Text style={styles.item}>{list.length ? 'Close' : 'Games'}</Text>
        </Pressable>
        {list.map(({label, start}) => (
          <Pressable
            key={label}
            accessibilityRole="button"
            onPress={() => {
              setList([]);
              start();
            }}
          >
            <Text style={styles.item}>{label}</Text>
          </Pressable>
        ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  list: {position: 'absolute', bottom: 20, left: 20, maxHeight: 500, backgroundColor: 'rgba(255, 255, 255, 0.8)'},
  item: {padding: 8, fontSize: 16},
});
