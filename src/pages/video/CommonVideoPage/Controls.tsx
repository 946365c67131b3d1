import React from 'react';
import {StyleSheet, View} from 'react-native';
import type {State} from 'react-native-gesture-handler';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {Glyph} from '#/component/Glyph';
import {LinearGradient} from '#/component/LinearGradient';
import {NavHeader} from '#/component/NavHeader';
import {SeekBar} from '#/component/SeekBar';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {formatVideoDuration} from '#/utils/Utils';

/** Dark enough for white text over light pictures. */
const shadow = ['rgba(0, 0, 0, 0.9)', 'rgba(0, 0, 0, 0.8)', 'rgba(0, 0, 0, 0)'];

/** Stays mounted while hidden, because it also styles the status bar, where the page's own style must come last. */
export const TitleBar = ({isVisible, title, goBack}: {isVisible: boolean; title?: string; goBack: () => void}) => (
  <View style={[styles.top, !isVisible && styles.hidden]}>
    <NavHeader linearProps={{colors: shadow, locations: [0, 0.7, 1]}} tintColor="white" title={title} goBack={goBack} />
  </View>
);

interface BarProps {
  isPlaying: boolean;
  curSeconds: number;
  totalSeconds: number;
  onPressPlay: () => void;
  seekVideo: (seconds: number) => void;
  onSeeking: (seconds: number, state: State) => void;
}

export function BottomBar({isPlaying, curSeconds, totalSeconds, onPressPlay, ...seeking}: BarProps) {
  const sheet = useStyleSheet(makeStyles);
  const {left, right, bottom} = useSafeAreaInsets();
  const room = {
    paddingLeft: Math.max(left, unit(16)),
    paddingRight: Math.max(right, unit(20)),
    paddingBottom: bottom + unit(10),
  };
  return (
    <LinearGradient colors={[...shadow].reverse()} style={[sheet.bar, room]}>
      <TouchableScale
        accessibilityLabel={isPlaying ? byLang('暂停', 'Pause') : byLang('播放', 'Play')}
        activeScale={0.9}
        style={sheet.play}
        onPress={onPressPlay}
      >
        <Glyph name={isPlaying ? 'pause' : 'play'} size={unit(30)} color="white" />
      </TouchableScale>
      <HBase style={sheet.time}>{formatVideoDuration(curSeconds)}</HBase>
      <SeekBar
        {...seeking}
        curTime={curSeconds}
        duration={totalSeconds}
        containerStyle={sheet.seek}
        progressThumb={pictures.video_thumb.source}
        progressThumbStyle={sheet.thumb}
      />
      <HBase style={sheet.time}>{formatVideoDuration(totalSeconds)}</HBase>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  top: {position: 'absolute', top: 0, width: '100%', pointerEvents: 'box-none'},
  hidden: {display: 'none'},
});
const makeStyles = () =>
  StyleSheet.create({
    bar: {
      position: 'absolute',
      bottom: 0,
      width: '100%',
      flexDirection: 'row',
      alignItems: 'center',
      paddingTop: unit(24),
    },
    play: {width: unit(44), height: unit(44), alignItems: 'center', justifyContent: 'center'},
    time: {minWidth: unit(48), fontSize: unit(15), lineHeight: unit(20), textAlign: 'center', color: 'white'},
    seek: {flex: 1, height: unit(44), marginHorizontal: unit(16)},
    thumb: {width: unit(28), height: unit(28)},
  });
