import React, {type ReactNode} from 'react';
import {StyleSheet, View, type ViewProps} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CircularProgress} from '#/component/CircularProgress';
import {Glyph} from '#/component/Glyph';
import {medalLabel} from '#/component/medalAnimation';
import type {LessonStatus} from '#/data/types/course';
import {byLang} from '#/utils';
import {lessonFinishedStatusImageMap} from '../Utils';
import {markOf, type CardPlace} from './cards';
import {Drawing} from './Drawing';

type Props = CardPlace & {
  /** From 0 to 1. */
  progress: number;
  lessonFinishedStatus?: LessonStatus;
  /** True for trial and extended lessons, which open in any order and so never show a lock. */
  isOpen: boolean;
};

type FootProps = Pick<ViewProps, 'accessibilityLabel'> & {bottom: number; children: ReactNode};
const Foot = ({bottom, ...rest}: FootProps) => (
  <View
    {...rest}
    accessibilityRole={rest.accessibilityLabel ? 'image' : undefined}
    style={[styles.foot, {bottom: scaleSize(bottom)}]}
  />
);

/** The sign at a card's foot: its grade, how far it is played, a play button or a lock. */
export function LessonProgressBar({progress, lessonFinishedStatus: status = '', isOpen, ...place}: Props) {
  const mark = markOf({...place, isOpen}, progress, status);
  const badge = lessonFinishedStatusImageMap[status];
  if (mark === 'grade' && badge) {
    return (
      <Foot bottom={11} accessibilityLabel={medalLabel(status)}>
        <Drawing picture={lessonFinishedStatusImageMap.background} tintColor="#43358f" />
        <Drawing picture={badge} tintColor={status === 'A+' ? undefined : '#ffcc00'} style={styles.over} />
      </Foot>
    );
  }
  if (mark === 'ring') {
    return (
      <Foot bottom={13} accessibilityLabel={`${Math.round(progress * 100)}%`}>
        <CircularProgress
          fill={progress * 100}
          size={scaleSize(43)}
          width={scaleSize(4)}
          backgroundColor="rgba(255,255,255,0.3)"
          tintColor={colors.green}
          fillLineCap="round"
        />
        <Glyph name="play" size={scaleSize(23)} color={colors.green} style={styles.over} />
      </Foot>
    );
  }
  if (mark === 'play') {
    const size = scaleSize(34);
    return (
      <Foot bottom={13}>
        <View style={{width: size, height: size, borderRadius: size / 2, backgroundColor: colors.yellow}} />
        <Glyph name="play" size={scaleSize(21)} color={colors.ink} style={styles.over} />
      </Foot>
    );
  }
  return (
    mark === 'lock' && (
      // The sign leaves 3 free in its box.
      <Foot bottom={22} accessibilityLabel={byLang('未解锁', 'Locked')}>
        <Glyph name="lock" size={scaleSize(32)} color={colors.mist} />
      </Foot>
    )
  );
}

const styles = StyleSheet.create({
  foot: {position: 'absolute', alignSelf: 'center', alignItems: 'center', justifyContent: 'center'},
  over: {position: 'absolute'},
});
