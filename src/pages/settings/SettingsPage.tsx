import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import {Strings} from '#/resource/Strings';
import {PersonalInfo} from './PersonalInfo';
import {useSettings} from './useSettings';
import {signOutAndLeave} from './useLogoutTip';
import {Logo} from './views/Logo';
import {Group} from './views/Row';
import {SignOutButton} from './views/SignOutButton';

export function SettingsPage({onLogoClicked}: {onLogoClicked: () => void}) {
  const styles = useStyleSheet(makeStyles);
  const {isDebugEnable, use, app, signOut, dialog} = useSettings(signOutAndLeave);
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
