import React from 'react';
import {StyleSheet, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize_landscape, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {Strings} from '#/resource/Strings';

type Props = {refetch: () => Promise<unknown>; style: StyleProp<ViewStyle>};

/** In place of a card's content that has not loaded. */
export function Reload({refetch, style}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale style={[styles.area, style]} onPress={() => void refetch()}>
      <Glyph name="refresh" size={scaleSize_landscape(48)} color={colors.mute} />
      <HBase style={styles.label}>{Strings.growing_reload}</HBase>
    </TouchableScale>
  );
}

const makeStyles = () => {
  const s = scaleSize_landscape;
  return StyleSheet.create({
    area: {alignItems: 'center', justifyContent: 'center'},
    label: {marginTop: s(12), fontSize: s(20), lineHeight: s(26), color: colors.mute},
  });
};
