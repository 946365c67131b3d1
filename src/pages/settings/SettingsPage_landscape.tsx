import React from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {NavHeader} from '#/component/NavHeader';
import {Strings} from '#/resource/Strings';
import {PersonalInfo} from './PersonalInfo';
import {useSettings} from './useSettings';
import {signOutAndStay} from './useLogoutTip';
import {Logo} from './views/Logo';
import {Group} from './views/Row';
import {SignOutButton} from './views/SignOutButton';

/** The rows in two columns: those for using the app, and those for the app itself. */
export function SettingsPage_landscape({onLogoClicked}: {onLogoClicked: () => void}) {
  const styles = useStyleSheet(makeStyles);
  const {isDebugEnable, use, app, signOut, dialog} = useSettings(signOutAndStay);
  const groups = (part: typeof use) => part.map(rows => <Group key={rows[0]!.label} rows={rows} />);
  return (
    <View style={styles.page}>
      <NavHeader docFlow tintColor="black" title={Strings.settings} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.column}>
          <Logo isMarked={isDebugEnable} onPress={onLogoClicked} />
          <PersonalInfo />
          {groups(use)}
        </View>
        <View style={styles.column}>
          {groups(app)}
          {signOut && <SignOutButton onPress={signOut} />}
        </View>
      </ScrollView>
      {dialog}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, backgroundColor: colors.paper},
    content: {flexDirection: 'row', justifyContent: 'center', gap: scaleSize(32), padding: scaleSize(24)},
    column: {width: scaleSize(500)},
  });
