import React from 'react';
import {Image, StyleSheet} from 'react-native';
import Reanimated, {ZoomIn} from 'react-native-reanimated';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {Celebration} from './Celebration';
import type {FinishedVideo} from './payout';
import {useCountdown} from './useCountdown';

function NextGameButton({onPress}: {onPress: () => void}) {
  const seconds = useCountdown(onPress);
  const styles = useStyleSheet(makeStyles);
  return (
    <Reanimated.View entering={ZoomIn}>
      <TouchableScale accessibilityRole="button" activeScale={0.95} style={styles.next} onPress={onPress}>
        <Image source={pictures.finish_next.source} style={styles.ground} />
        <HBase style={styles.label}>
          {byLang('进入训练', 'Play ')}
          {seconds}s
        </HBase>
      </TouchableScale>
    </Reanimated.View>
  );
}

function ResetButton({onPress}: {onPress: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <Reanimated.View entering={ZoomIn}>
      <TouchableScale
        accessibilityRole="button"
        accessibilityLabel={Strings.video_replay}
        activeScale={0.95}
        onPress={onPress}
      >
        <Image source={pictures.finish_replay.source} style={styles.replay} />
      </TouchableScale>
    </Reanimated.View>
  );
}

type Props = FinishedVideo & {
  /** Also called when the countdown ends, so it can come twice. */
  onNext: () => void;
  onReplay: () => void;
};

/** Follows a lesson's video: its stars and coins, and the way on. Fills a landscape screen. */
export const FinishVideo = ({onNext, onReplay, ...video}: Props) => (
  <Celebration {...video} width={unit(420)}>
    <ResetButton onPress={onReplay} />
    <NextGameButton onPress={onNext} />
  </Celebration>
);

const makeStyles = () =>
  StyleSheet.create({
    next: {
      width: unit(180),
      height: unit(56),
      alignItems: 'center',
      justifyContent: 'center',
      marginLeft: unit(20),
      paddingBottom: unit(6),
    },
    ground: {...StyleSheet.absoluteFill, width: unit(180), height: unit(56)},
    label: {fontSize: unit(22), lineHeight: unit(30), color: 'white'},
    replay: {width: unit(73), height: unit(56)},
  });
