import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, TouchableScale} from '#/component';
import {TickBox} from '#/component/TickBox';
import {goChildrenPrivacyCN, goPrivacyCN, goTermsCN} from '#/utils/NavigationUtils';
import {recorded} from './analytics';
import {veil} from './look';

export function Agreement({isAgreed, setAgreed}: {isAgreed: boolean; setAgreed(isAgreed: boolean): void}) {
  const styles = useStyleSheet(makeStyles);
  const link = (title: string, element: string, open: () => void) => (
    <TouchableScale accessibilityRole="link" activeScale={0.93} style={styles.reach} onPress={recorded(element, open)}>
      <H12 style={styles.link}>{title}</H12>
    </TouchableScale>
  );
  return (
    <View style={styles.row}>
      <TickBox isTicked={isAgreed} label="同意" onPress={recorded('login_privacy_check', () => setAgreed(!isAgreed))} />
      <H12 style={styles.text}>同意</H12>
      {link('《用户协议》', 'login_terms', goTermsCN)}
      <H12 style={styles.text}>、</H12>
      {link('《隐私政策》', 'login_privacy', goPrivacyCN)}
      <H12 style={styles.text}>和</H12>
      {link('《儿童隐私政策》', 'login_children_privacy', goChildrenPrivacyCN)}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center'},
    // The touch areas of two lines overlap: with large letters, a small phone has no room for both.
    reach: {paddingVertical: unit(12), marginVertical: unit(-8)},
    text: {color: veil(0.75)},
    link: {color: colors.yellow},
  });
