import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {readyNavigator} from '#/utils/NavigationUtils';

type Props = {label: string; color: string; hasIcon: boolean; hasTriangle?: boolean; isDotShown: boolean};

/** Link at the right end of the header. The dot marks an unclaimed prize. */
export function RecordsLink({label, color, hasIcon, hasTriangle = false, isDotShown}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      activeOpacity={0.8}
      style={styles.link}
      onPress={() => readyNavigator()?.navigate('challenge-records')}
    >
      {hasIcon && <Glyph name="list" size={scaleSize(18, 26)} color={color} />}
      <HBase style={[styles.label, {color}]}>{label}</HBase>
      {hasTriangle && <Glyph name="play" size={scaleSize(12)} color={color} />}
      {isDotShown && <View testID="records-dot" style={styles.dot} />}
    </TouchableScale>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    link: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(4, 8),
      marginRight: scaleSize(10, 24),
      paddingVertical: scaleSize(8),
      paddingHorizontal: scaleSize(8, 12),
    },
    label: {fontSize: scaleSize(14, 20), lineHeight: scaleSize(20, 28)},
    dot: {
      position: 'absolute',
      top: scaleSize(3),
      right: 0,
      width: scaleSize(11),
      height: scaleSize(11),
      borderWidth: scaleSize(1.5),
      borderRadius: scaleSize(6),
      borderColor: colors.white,
      backgroundColor: '#fa7070',
    },
  });
