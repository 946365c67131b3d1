/*
 * Turns the mark that `markOf` decides for a level into a picture. Stars earned after the
 * component was mounted pop in, while those already there are drawn at once. The lesson's medal is
 * left to `FinishAnimation`, which learns here whether the medal was already known.
 */
import React, {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {starsOf} from '#/common/rules/home';
import {colors} from '#/common/theme';
import {Keyframes} from '#/component/Keyframes';
import type {SectionRecord} from '#/data/types/course';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {FinishAnimation} from './FinishAnimation';
import {markOf, type CurrentPlace, type LevelTap} from './rules';

type Props = LevelTap & CurrentPlace & {lessonId: number; sectionData?: SectionRecord; isNewReport: boolean};

/**
 * Turns the star from -90 degrees past upright to 10 and grows it to 1.7 before it settles, so
 * that it lands with a swing.
 */
const popping = [
  {opacity: 0, transform: [{scale: 0.2}, {rotate: '-90deg'}]},
  {opacity: 1, transform: [{scale: 1.7}, {rotate: '10deg'}]},
  {opacity: 1, transform: [{scale: 1}, {rotate: '0deg'}]},
];

export const starsLabel = (count: number) => byLang(`${count} 颗星`, count === 1 ? '1 star' : `${count} stars`);

/** Stars beyond `known` are new and pop in one after the other. */
function StarRow({count, known}: {count: number; known: number}) {
  // With `count` 3 and `known` 1 the first star is filled at once, and the other two pop in over
  // empty stars after 530 and 710 ms. If `count` falls below `known`, just `count` stars are
  // filled and none pops.
  const {row, star} = useStyleSheet(makeStyles);
  const filled = <Image source={pictures.lesson_star_fill.source} style={star} />;
  return (
    <View accessibilityRole="image" accessibilityLabel={starsLabel(count)} style={row}>
      {[0, 1, 2].map(i => (
        <View key={i}>
          {i < Math.min(count, known) ? filled : <Image source={pictures.lesson_star.source} style={star} />}
          {i >= known && i < count && (
            <Keyframes frames={popping} duration={450} delay={350 + i * 180} style={StyleSheet.absoluteFill}>
              {filled}
            </Keyframes>
          )}
        </View>
      ))}
    </View>
  );
}

/** The marks of one level: its stars or the lesson's medal, the play mark, or a lock. */
export function Stars({lessonId, sectionData, isNewReport, ...level}: Props) {
  const count = starsOf(level.section, level.item, sectionData);
  // State without a setter keeps the first value until unmount. A level mounted with 2 stars that
  // later has 3 pops only the third, and a fresh mount pops none.
  const [countAtFirstRender] = useState(count);
  const styles = useStyleSheet(makeStyles);
  // `level` is passed twice because it holds both the level's own place and the current place of
  // the lesson.
  switch (markOf(level, level, sectionData)) {
    case 'medal': {
      // A medal that arrives from another device on the open page is not celebrated.
      const known = isNewReport ? undefined : MiniCourseManager.getInstance().getLessonFinishedStatus(lessonId);
      // While the report is new the status is withheld as `undefined`; otherwise the present
      // status is passed, so that the medal counts as known from the start.
      return <FinishAnimation stage={1} lessonId={lessonId} medalAtFirstRender={known} />;
    }
    // Also reached with a count of 0 in a complete lesson, which shows three empty stars.
    case 'stars':
      return <StarRow count={count} known={countAtFirstRender} />;
    case 'play':
      return (
        <View style={styles.playButton}>
          <Image source={pictures.lesson_play.source} style={styles.play} />
        </View>
      );
    case 'lock':
      return (
        <Image
          accessibilityLabel={byLang('未解锁', 'Locked')}
          source={pictures.lesson_lock.source}
          style={styles.lock}
        />
      );
    // Left for earlier levels without stars while the lesson is not complete.
    case 'none':
      return null;
  }
}

const makeStyles = () =>
  StyleSheet.create({
    row: {flexDirection: 'row', gap: scaleSize(3, 6)},
    star: {width: scaleSize(21, 26), height: scaleSize(20, 26)},
    playButton: {
      width: scaleSize(62, 92),
      height: scaleSize(44, 52),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(26),
      borderBottomWidth: scaleSize(4),
      borderColor: colors.amber,
      backgroundColor: '#ffc309',
    },
    play: {width: scaleSize(21, 25), height: scaleSize(22, 26)},
    lock: {width: scaleSize(17), height: scaleSize(22)},
  });
