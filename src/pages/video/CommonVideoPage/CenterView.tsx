import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {GlyphName} from '#/resource/glyphs';
import {Strings} from '#/resource/Strings';

function Control({glyph, label, onPress}: {glyph: GlyphName; label: string; onPress: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale activeScale={0.95} style={styles.control} onPress={onPress}>
      <View style={styles.disc}>
        <Glyph name={glyph} size={unit(34)} color={colors.ink} />
      </View>
      <HBase style={styles.label}>{label}</HBase>
    </TouchableScale>
  );
}

/** Buttons shown after the end of a video. */
export function CenterView({onReplay, onNext}: {onReplay: () => void; onNext?: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.row}>
      <Control glyph="refresh" label={Strings.video_replay} onPress={onReplay} />
      {onNext && <Control glyph="next" label={Strings.video_play_next} onPress={onNext} />}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    row: {
      ...StyleSheet.absoluteFill,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: unit(48),
      backgroundColor: 'rgba(0, 0, 0, 0.6)',
      pointerEvents: 'box-none',
    },
    control: {alignItems: 'center', gap: unit(10)},
    disc: {
      width: unit(64),
      height: unit(64),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: unit(32),
      backgroundColor: colors.yellow,
    },
    label: {fontSize: unit(16), lineHeight: unit(22), color: 'white'},
  });
