import React, {type ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H28} from '#/component';
import {PageContent} from '#/component/PageContent';
import {TouchableScale, type TouchableScaleProps} from '#/component/TouchableScale';
import {PageRoot} from '#/pages/PageRoot';

/** A plain page for testers without a header, whose controls stand one below the other. */
export function TestPage({children}: {children: ReactNode}) {
  const {top} = useSafeAreaInsets();
  const styles = useStyleSheet(makeStyles);
  return (
    <PageRoot titleBar={null} style={[styles.page, {paddingTop: top}]}>
      <PageContent scale={scaleSize_portrait} contentContainerStyle={styles.column}>
        {children}
      </PageContent>
    </PageRoot>
  );
}

export function TestButton({label, ...touch}: {label: string} & Pick<TouchableScaleProps, 'activeScale' | 'onPress'>) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale style={styles.button} {...touch}>
      <H28>{label}</H28>
    </TouchableScale>
  );
}

export function BackButton() {
  const navigation = useNavigation();
  return <TestButton label="GO BACK" onPress={() => navigation.goBack()} />;
}

const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: colors.cloud},
    column: {gap: scaleSize_portrait(16), paddingVertical: scaleSize_portrait(16)},
    button: {paddingHorizontal: scaleSize_portrait(16)},
  });
