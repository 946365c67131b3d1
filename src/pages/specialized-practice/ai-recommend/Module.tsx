import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedStyle} from 'react-native-reanimated';
import {isHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import type {RecommendedModule} from '#/data/types/practice';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {modules} from './modules';
import {trackUnit, unit} from './size';
import {TITLE_WAY, type Tracks} from './tracks';

function Closed({reason}: {reason: string | null}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.veil}>
      <Glyph name="lock" size={unit(34)} color={colors.yellow} />
      <HBase numberOfLines={3} style={styles.reason}>
        {reason || byLang('现在还不能练习', 'Not open yet')}
      </HBase>
      <View style={[styles.button, styles.away]}>
        <HBase style={styles.awayText}>{isHdMode() ? Strings.warn_back : byLang('去首页', 'Go to Home')}</HBase>
      </View>
    </View>
  );
}

/** The recommended module: open, finished, or closed. */
export function Module({module, tracks}: {module: RecommendedModule; tracks: Tracks}) {
  const styles = useStyleSheet(makeStyles);
  const {module: seen, title: slide} = tracks;
  const scale = trackUnit();
  const shown = useAnimatedStyle(() => ({opacity: seen.get()}));
  const moved = useAnimatedStyle(() => ({transform: [{translateX: (slide.get() - TITLE_WAY) * scale}]}));
  const {picture, title, text} = modules[module.module_name];
  const stamp = byLang(pictures.ai_done_zh, pictures.ai_done_en);
  return (
    <Reanimated.View style={[StyleSheet.absoluteFill, shown]}>
      <Image source={picture.source} style={styles.fill} />
      {module.is_closed ? (
        <Closed reason={module.closed_reason} />
      ) : (
        <>
          <Reanimated.View style={[styles.words, moved]}>
            <HBase style={styles.label}>{byLang('为你推荐', 'Picked for you')}</HBase>
            <HBase numberOfLines={1} style={styles.title}>
              {title()}
            </HBase>
            <HBase numberOfLines={2} style={styles.text}>
              {module.is_finished ? byLang('今天练完啦，明天再来', 'All done, see you tomorrow') : text()}
            </HBase>
            {!module.is_finished && (
              <View style={styles.button}>
                <Glyph name="play" size={unit(15)} color={colors.white} />
                <HBase style={styles.buttonText}>{byLang('开始练习', 'Start')}</HBase>
              </View>
            )}
          </Reanimated.View>
          {module.is_finished && <Image source={stamp.source} style={styles.stamp} />}
        </>
      )}
    </Reanimated.View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    fill: {width: '100%', height: '100%'},
    words: {position: 'absolute', left: unit(20), top: unit(20), bottom: unit(18), width: unit(166)},
    label: {fontSize: unit(13), lineHeight: unit(18), color: colors.body},
    title: {marginTop: unit(3), fontSize: unit(byLang(25, 20)), lineHeight: unit(33), color: colors.ink},
    text: {marginTop: unit(4), fontSize: unit(13.5), lineHeight: unit(19), color: colors.body},
    button: {
      alignSelf: 'flex-start',
      flexDirection: 'row',
      alignItems: 'center',
      gap: unit(5),
      height: unit(36),
      marginTop: 'auto',
      paddingHorizontal: unit(16),
      borderRadius: unit(18),
      backgroundColor: colors.violet,
    },
    buttonText: {fontSize: unit(15), color: colors.white},
    stamp: {position: 'absolute', left: unit(26), bottom: unit(10), width: unit(66), height: unit(66)},
    veil: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      gap: unit(9),
      paddingHorizontal: unit(32),
      backgroundColor: 'rgba(44, 31, 120, 0.88)',
    },
    reason: {textAlign: 'center', fontSize: unit(15), lineHeight: unit(21), color: colors.white},
    away: {alignSelf: 'center', marginTop: unit(2), backgroundColor: colors.yellow},
    awayText: {fontSize: unit(15), color: colors.ink},
  });
