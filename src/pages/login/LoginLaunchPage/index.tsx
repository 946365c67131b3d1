import React from 'react';
import {StyleSheet, View} from 'react-native';
import {getBrand} from 'react-native-device-info';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Loading} from '#/component/Loading';
import {Consent} from './Consent';
import {QuickLoginControls, StartControls} from './Controls';
import {IntroFilm} from './IntroFilm';
import {isNewLook, useLaunch} from './useLaunch';

/** The first screen until the guide is finished: start as a guest, or log in. */
export function LoginLaunchPage() {
  const launch = useLaunch();
  const {isPlain, isLoading, isAskingConsent} = launch;
  const controls = isNewLook() ? (
    <QuickLoginControls onLogin={launch.logInQuickly} onSkip={launch.skipLogin} />
  ) : (
    <StartControls onStart={() => launch.startAsGuest(false)} onLogin={launch.logInToAccount} />
  );
  return (
    <View style={[styles.page, isPlain && styles.plain]}>
      {getBrand() !== 'X-01' && (
        <FocusAwareStatusBar hidden translucent barStyle="light-content" backgroundColor="transparent" />
      )}
      {!isPlain && <IntroFilm />}
      {!isPlain && !isAskingConsent && controls}
      {isLoading && <Loading />}
      {isAskingConsent && <Consent onAgreed={launch.endConsent} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'flex-end', backgroundColor: '#8fd0ff'},
  plain: {backgroundColor: '#7445e6'},
});
