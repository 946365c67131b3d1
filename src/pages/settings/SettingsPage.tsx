import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import {Strings} from '#/resource/Strings';
import {PersonalInfo} from './PersonalInfo';
import type {useSettings} from './useSettings';
import {Logo} from './views/Logo';
import {Group} from './views/Row';
import {SignOutButton} from './views/SignOutButton';

type Props = ReturnType<typeof useSettings> & {onLogoClicked: () => void};

export function SettingsPage({isDebugEnable, use, app, signOut, dialog, onLogoClicked}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.page}>
      <NavHeader docFlow tintColor="black" title={Strings.settings} />
      <PageContent contentContainerStyle={styles.column}>
        <Logo isMarked={isDebugEnable} onPress={onLogoClicked} />
        <PersonalInfo />
        {[...use, ...app].map(rows => (
          <Group key={rows[0]!.label} rows={rows} />
        ))}
        {signOut && <SignOutButton onPress={signOut} />}
      </PageContent>
      {dialog}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, backgroundColor: colors.paper},
    column: {paddingBottom: scaleSize(24)},
  });
