import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CustomizeModal} from '#/component/CustomizeModal';
import {AnswerButton} from '#/component/pop_up_views/notice/AnswerButton';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

/** Placed above the bottom bar, so that it covers neither the title nor what a clip explains. */
export function SkipButton({onPress}: {onPress: () => void}) {
  const styles = useStyleSheet(makeStyles);
  const {right} = useSafeAreaInsets();
  return (
    <TouchableScale activeScale={0.95} style={[styles.skip, {right: Math.max(right, unit(16))}]} onPress={onPress}>
      <HBase style={styles.skipText}>{byLang('跳过', 'Skip')}</HBase>
      <Image source={pictures.video_skip.source} style={styles.skipIcon} />
    </TouchableScale>
  );
}

/** Asks before the rest of a lesson's video is skipped. */
export function SkipCard({onStay, onSkip}: {onStay: () => void; onSkip: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <CustomizeModal visible onRequestClose={onStay}>
      <View style={styles.card}>
        <Image source={pictures.finish_star.source} style={styles.star} />
        <HBase style={styles.title}>{byLang('要跳过视频吗？', 'Skip the video?')}</HBase>
        <HBase style={styles.text}>
          {byLang('看完得 3 颗星，跳过只有 1 颗星哦', 'Watch it all to win 3 stars.\nSkipping it brings only 1.')}
        </HBase>
        <View style={styles.buttons}>
          <AnswerButton isMain={false} label={byLang('跳过', 'Skip')} onPress={onSkip} />
          <AnswerButton label={byLang('继续看', 'Keep going')} onPress={onStay} />
        </View>
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    skip: {
      position: 'absolute',
      bottom: unit(84),
      flexDirection: 'row',
      alignItems: 'center',
      gap: unit(6),
      height: unit(36),
      paddingLeft: unit(14),
      paddingRight: unit(5),
      borderRadius: unit(18),
      backgroundColor: 'rgba(31, 39, 62, 0.75)',
    },
    skipText: {fontSize: unit(16), lineHeight: unit(22), color: colors.white},
    skipIcon: {width: unit(26), height: unit(26)},
    card: {
      width: unit(320),
      alignItems: 'center',
      padding: unit(20),
      borderRadius: unit(24),
      backgroundColor: colors.white,
    },
    star: {width: unit(64), height: unit(64), marginTop: unit(-52)},
    title: {marginTop: unit(6), fontSize: unit(22), lineHeight: unit(30), color: colors.ink},
    text: {marginTop: unit(6), fontSize: unit(16), lineHeight: unit(23), textAlign: 'center', color: colors.mute},
    buttons: {flexDirection: 'row', gap: unit(16), marginTop: unit(20)},
  });
