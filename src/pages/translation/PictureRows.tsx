import {range, uniqBy} from 'es-toolkit';
import React, {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {unitsOf} from '#/common/rules/home';
import {scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {Keyframes} from '#/component/Keyframes';
import type {CourseTree} from '#/data/types/course';
import {selectCourseTree, selectCurrentLevelId} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';

const ROWS = 3;
/** Number of pictures in a row before it repeats. */
const LAP = 8;
/** Time to move by one picture's width, in ms. */
const PACE = 3500;

/** The different pictures of the lessons, those of the level first. */
function picturesOf(tree: CourseTree, levelId: number) {
  const own = unitsOf(tree, levelId)
    .flatMap(({node_id}) => tree.courses[node_id]?.children ?? [])
    .map(({lesson_id}) => tree.lessons[lesson_id]);
  const icons = [...own, ...Object.values(tree.lessons)].flatMap(lesson => lesson?.icon ?? []);
  return uniqBy(icons, ({local}) => local);
}

/** Rows of course pictures that drift past, the middle one in the opposite direction. */
export const PictureRows = memo(function PictureRows() {
  const styles = useStyleSheet(makeStyles);
  const tree = useAppSelector(selectCourseTree);
  const levelId = useAppSelector(selectCurrentLevelId);
  const icons = tree ? picturesOf(tree, levelId) : [];
  const pitch = styles.picture.width + 2 * styles.place.margin;
  const places = range(LAP + Math.ceil(useDimensions().width / pitch));
  const leftwards = [{transform: [{translateX: 0}]}, {transform: [{translateX: -LAP * pitch}]}];

  return range(ROWS).map(row => (
    <Keyframes
      key={row}
      loop
      frames={row === 1 ? [...leftwards].reverse() : leftwards}
      duration={LAP * PACE}
      easing="linear"
      style={styles.row}
    >
      {places.map(place => {
        const icon = icons[((place % LAP) * ROWS + row) % icons.length];
        return (
          <View key={place} style={[styles.picture, styles.place]}>
            {icon && <ResourceImage source={icon} style={styles.picture} />}
          </View>
        );
      })}
    </Keyframes>
  ));
});

const makeStyles = () =>
  StyleSheet.create({
    row: {flexDirection: 'row'},
    place: {margin: scaleSize(5, 10), backgroundColor: colors.cloud},
    picture: {width: scaleSize(100), height: scaleSize(75, 76), borderRadius: scaleSize(5, 10)},
  });
