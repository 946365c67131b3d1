import React, {useState} from 'react';
import {Keyboard, KeyboardAvoidingView, StyleSheet} from 'react-native';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {colors} from '#/common/theme';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Loading} from '#/component/Loading';
import type {RouteParams} from '#/data/routes';
import {useBackKey} from '#/hooks/useBackKey';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {PageRoot} from '#/pages/PageRoot';
import {goChildrenPrivacyCN, goPrivacyCN, goTermsCN} from '#/utils/NavigationUtils';
import {LoginPrivacyPopupView} from '../views/LoginPrivacyPopupView';
import {CodeStep} from './CodeStep';
import {NightSky} from './NightSky';
import {PhoneStep} from './PhoneStep';
import {PHONE_STEP, useLogin} from './useLogin';

/** Login with a phone number and the code that is sent to it; a new number gets an account. */
export function Login() {
  const {params} = useRoute<RouteProp<RouteParams, 'login'>>();
  const login = useLogin(params);
  const [isAgreed, setAgreed] = useState(false);
  /** The action that waits for the answer to the consent popup. */
  const [interrupted, setInterrupted] = useState<{run(): void}>();
  const waiting = useSyncedRef(interrupted);

  function withConsent(run: () => void) {
    Keyboard.dismiss();
    if (isAgreed) run();
    else setInterrupted({run});
  }
  const hideConsent = () => setInterrupted(undefined);
  function onAgree() {
    hideConsent();
    setAgreed(true);
    // This runs a moment after the press, and the parent may have closed the popup by then.
    if (waiting.current === interrupted) interrupted?.run();
  }

  useBackKey(() => {
    if (login.loading) return true;
    if (interrupted) hideConsent();
    else if (login.step === PHONE_STEP) login.onCancel();
    else login.onChangeNumber();
    return true;
  });

  return (
    <PageRoot titleBar={null} background={<NightSky />} disableRenderByStep style={styles.page}>
      <FocusAwareStatusBar barStyle="light-content" />
      <KeyboardAvoidingView behavior="padding" style={styles.fill}>
        {login.step === PHONE_STEP ? (
          <PhoneStep
            login={login}
            params={params}
            isAgreed={isAgreed}
            setAgreed={setAgreed}
            withConsent={withConsent}
          />
        ) : (
          <CodeStep login={login} withConsent={withConsent} />
        )}
      </KeyboardAvoidingView>
      {interrupted && (
        <LoginPrivacyPopupView
          onPositivePress={onAgree}
          onNegativePress={hideConsent}
          onContentHotPress1={goTermsCN}
          onContentHotPress2={goPrivacyCN}
          onContentHotPress3={goChildrenPrivacyCN}
        />
      )}
      {login.loading && <Loading style={styles.cover} />}
    </PageRoot>
  );
}
export default Login;

const styles = StyleSheet.create({
  fill: {flex: 1},
  page: {overflow: 'hidden', backgroundColor: colors.night},
  cover: {backgroundColor: 'rgba(31, 39, 62, 0.5)'},
});
