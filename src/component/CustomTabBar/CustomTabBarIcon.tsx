import React, {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {EnvManager} from '#/managers/env/EnvManager';
import {H10} from '../StyledText';
import {TabBarAnimationTips} from '../TabBarAnimationTips';

export type TabMarks = {isCourseTab: boolean; isMyTab: boolean; tips?: ReactNode};

/** The marks over a tab's picture. For testers, "MyTab" also shows the current server. */
export function CustomTabBarIcon({isCourseTab, isMyTab, tips}: TabMarks) {
  const styles = useStyleSheet(makeStyles);
  const env = EnvManager.getInstance();
  return (
    <View style={styles.area}>
      <View style={styles.box}>
        {isCourseTab && <TabBarAnimationTips />}
        {tips}
        {isMyTab && !env.isReleaseEnv() && <H10 style={styles.server}>{env.getEnvTypeStr()}</H10>}
      </View>
    </View>
  );
}

function makeStyles() {
  const side = scaleSize_portrait(50);
  const height = scaleSize_portrait(28);
  return StyleSheet.create({
    area: {width: side, zIndex: 1, pointerEvents: 'none'},
    // Must not extend below the picture: below the screen's edge, it would let a browser scroll the whole screen.
    box: {position: 'absolute', top: -height, width: side, height, alignItems: 'center'},
    server: {paddingHorizontal: 2, color: 'red', backgroundColor: colors.yellow, transform: [{rotate: '-20deg'}]},
  });
}
