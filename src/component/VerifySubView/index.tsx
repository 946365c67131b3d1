import React from 'react';
import {Image, StyleSheet} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {pictures} from '#/resource/generated';
import {gateClicks} from '../gate/gateClicks';
import {LinearGradient} from '../LinearGradient';
import type {ModeProps} from './VerifyMode';
import {VerifyModeEN} from './VerifyModeEN';
import {VerifyModeZH} from './VerifyModeZH';

type Props = ModeProps & {
  /** The requesting screen. Ignored: every screen gets the same gate. */
  page?: string;
};

const SKY = ['#8fd0ff', '#e3f4ff'];

/** The parent gate of the build's language, without a route. It fills its parent. */
export function VerifySubView({entryPoint, isLandScape, goBack, confirm}: Props) {
  const styles = useStyleSheet(makeStyles);
  const Mode = GLOBAL.shortLang === 'en' ? VerifyModeEN : VerifyModeZH;
  return (
    <LinearGradient colors={SKY} style={styles.page}>
      <Image source={pictures.day_hills.source} resizeMode="cover" style={styles.hills} />
      <Mode
        entryPoint={entryPoint}
        isLandScape={isLandScape}
        goBack={() => {
          gateClicks.close();
          goBack();
        }}
        confirm={answer => {
          gateClicks.right(answer);
          confirm(answer);
        }}
      />
    </LinearGradient>
  );
}
export default VerifySubView;

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignSelf: 'stretch', overflow: 'hidden'},
    hills: {position: 'absolute', bottom: 0, width: '100%', height: scaleSize_portrait(pictures.day_hills.height)},
  });
