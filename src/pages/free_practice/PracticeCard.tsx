import React, {type ReactNode} from 'react';
import {Image, StyleSheet, View, type ColorValue} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15} from '#/component';
import {TouchableScaleGesture} from '#/component/TouchableScaleGesture';
import {useCooldown} from '#/hooks/useCooldown';
import {pictures} from '#/resource/generated';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';

/** Only call it while a style sheet is created, because the lengths depend on the window. */
export const cardShadow = () => ({
  borderRadius: scale(20),
  boxShadow: `0 ${scale(3)}px ${scale(12)}px rgba(31, 39, 62, 0.1)`,
});

type Props = {
  picture: keyof typeof pictures;
  /** Ground of the picture. */
  ground: ColorValue;
  title: string;
  onPress(): void;
  /** Below the title. */
  children: ReactNode;
  /** Lies over the card. */
  badge?: ReactNode;
};

/** Card for a chapter's review or test, in the style of the section cards. */
export function PracticeCard({picture, ground, title, onPress, children, badge}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {actOnce} = useCooldown();
  const {source, width, height} = pictures[picture];
  return (
    <TouchableScaleGesture
      activeScale={0.99}
      activeOpacity={0.9}
      style={styles.card}
      onPress={() =>
        actOnce(() => {
          HapticFeedbackUtils.trigger(HapticFeedbackTypes.SOFT);
          onPress();
        })
      }
    >
      <View style={[styles.picture, {backgroundColor: ground}]}>
        <Image source={source} style={{width: scale(width), height: scale(height)}} />
      </View>
      <View style={styles.column}>
        <H15 numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
          {title}
        </H15>
        {children}
      </View>
      {badge}
    </TouchableScaleGesture>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      ...cardShadow(),
      alignSelf: 'center',
      flexDirection: 'row',
      alignItems: 'center',
      width: scale(333),
      height: scale(103),
      marginTop: scale(14),
      paddingLeft: scale(10),
      paddingRight: scale(15),
      gap: scale(15),
      backgroundColor: 'rgb(250, 250, 250)',
    },
    picture: {
      width: scale(105),
      height: scale(80),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scale(12),
    },
    column: {flex: 1, gap: scale(10)},
    title: {lineHeight: scale(20), color: colors.ink},
  });
