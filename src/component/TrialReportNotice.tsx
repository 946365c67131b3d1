import React from 'react';
import {Image, StyleSheet} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H16, H17} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import {growIn, Keyframes} from '#/component/Keyframes';
import {pillLabel} from '#/component/pop_up_views/notice/PillButton';
import {TouchableScale, type TouchableScaleProps} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

type Control = Pick<TouchableScaleProps, 'sensorsdataparams' | 'onPress'>;
type Props = {view: Control; close: Control; /** In ms. */ delay?: number};

const entering = growIn(0);
const pressed = {activeOpacity: 0.9, activeScale: 0.99};

/** Informs parents that the report on the trial lessons is ready. Place it on a dimmed background. */
export function TrialReportNotice({view, close, delay}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <Keyframes frames={entering} duration={300} delay={delay} style={styles.notice}>
      <Image source={pictures.trial_report_popup.source} style={styles.picture} />
      <H16 style={styles.text}>{byLang('你的体验报告已生成', 'Your trial report is ready')}</H16>
      <TouchableScale {...pressed} {...view} style={styles.button}>
        <H17 style={pillLabel}>{byLang('立即查看', 'See it now')}</H17>
      </TouchableScale>
      <ClosePicture {...pressed} {...close} />
    </Keyframes>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    notice: {alignItems: 'center'},
    picture: {
      width: scaleSize_portrait(214),
      height: scaleSize_portrait(168),
      marginBottom: scaleSize_portrait(15),
    },
    // Has its own background, because the page's texts are visible through the dimmed layer.
    text: {
      marginVertical: scaleSize_portrait(-5),
      paddingVertical: scaleSize_portrait(5),
      paddingHorizontal: scaleSize_portrait(16),
      borderRadius: scaleSize_portrait(16),
      overflow: 'hidden',
      backgroundColor: 'rgba(31, 39, 62, 0.8)',
      color: colors.white,
    },
    button: {
      width: scaleSize_portrait(200),
      height: scaleSize_portrait(50),
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: scaleSize_portrait(30),
      marginBottom: scaleSize_portrait(23),
      borderRadius: scaleSize_portrait(25),
      backgroundColor: colors.yellow,
    },
  });
