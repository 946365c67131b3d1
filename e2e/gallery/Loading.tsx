/*
 * Puts the covers of a starting game on screen, frozen at a chosen moment. A button first fills
 * the store and GameManager with what a lesson needs, then stores a GameLoadView element in state,
 * and the ref of that view sets its progress. The small loaders skip the preparation and are
 * stored directly. A new choice replaces the one before.
 */
import React, {useState, type ReactNode} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import {mapValues} from 'es-toolkit';
import {ScreenModule} from '../../modules/ScreenModule';
import {colors} from '#/common/theme';
import {useDimensions} from '#/common/ScreenUtils';
import {GameLoadView} from '#/component/GameLoadView';
import {MergeActionType} from '#/data/actionTypes';
import {CocosLoadingStyle} from '#/data/DataType';
import {ProgressType} from '#/data/Enumerations';
import {GameManager} from '#/managers/GameManager';
import {ToastLoadingProgress} from '#/pages/cocos';
import {store} from '#/state/DataStore';

const section = (id: number, name = '') => ({id, name, short_name: '', children: []});
/**
 * Keyed by lesson id. A section's place in its list matters, not just its id: in lesson 1 type 1
 * stands at index 1, hence 'Second section', and type 2 at index 2.
 */
const lessons = {
  1: {sections: [section(0, '视频讲解'), section(1), section(2), section(3), section(4)]},
  2: {lesson_type: 'calculate', sections: [section(2), section(5), section(6), section(4)]},
};

/** Section type, and the lesson. */
const games: Record<string, [type: number, lesson_id?: number]> = {
  Game: [0],
  'Unit test': [7],
  'Only section': [1],
  'Second section': [1, 1],
  'Third section': [2, 1],
  'Warm up': [2002, 2],
  'Build up': [2005, 2],
  Sprint: [2006, 2],
};

/** What covers a game while it gets ready; each view comes with its button. */
export function Loading() {
  // Read into the element when a game is chosen. The stored element keeps that value, so press
  // Turn before the game, not after.
  const {isLandscape} = useDimensions();
  const [page, setPage] = useState<ReactNode>();
  const showGame = ([type, lesson_id]: (typeof games)[string]) => {
    // The lessons and the lesson id are in place before setPage, so the view finds them on its
    // first render.
    store.dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree: {lessons}}});
    GameManager.getInstance().setInitParams({lesson_id});
    // React calls this with the view once it is mounted and with null when the ref is released,
    // hence the `?.`. It stops at 0.6, so the download stays unfinished for as long as one looks.
    const download = (view: GameLoadView | null) => {
      view?.show();
      view?.updateGameProgress(0.6, ProgressType.Download);
    };
    setPage(<GameLoadView visible type={type} isLandscape={isLandscape} ref={download} />);
  };
  const showSmall = (loadingType: CocosLoadingStyle) => () =>
    setPage(<ToastLoadingProgress loadingType={loadingType} autoCompleteDuration={1000} />);
  // The optional calls let Turn do nothing where the native module or its method is absent.
  const buttons = {
    Turn: () => ScreenModule?.lockOrientation?.('LANDSCAPE'),
    ...mapValues(games, game => () => showGame(game)),
    Small: showSmall(CocosLoadingStyle.Toast),
    Evaluation: showSmall(CocosLoadingStyle.LevelEvaluation),
  };
  return (
    <View style={styles.page}>
      {Object.entries(buttons).map(([name, onPress]) => (
        <Pressable key={name} accessibilityRole="button" onPress={onPress} style={styles.button}>
          <Text>{name}</Text>
        </Pressable>
      ))}
      {page}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    alignContent: 'center',
    gap: 12,
    backgroundColor: colors.mist,
  },
  button: {paddingHorizontal: 24, paddingVertical: 10, borderRadius: 20, backgroundColor: colors.yellow},
});
