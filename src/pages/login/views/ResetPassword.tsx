/*
 * Lets people type their email address and asks the server to mail them a link for a new password.
 * Each edit runs through `check`, which stores the text and derives from it both the hint and the
 * state of the button. The button runs `send`, which turns the server's answer into a toast or an
 * alert. The modal is shown for as long as the component is mounted, so the parent has to unmount
 * it when `visible(false)` is called.
 */
import React, {useState} from 'react';
import {Alert, KeyboardAvoidingView, ScrollView, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CustomizeModal} from '#/component/CustomizeModal';
import {growIn, Keyframes} from '#/component/Keyframes';
import {MainButton} from '#/component/MainButton';
import {HBase} from '#/component/StyledText/HBase';
import {useIsMounted} from '#/hooks/useIsMounted';
import {ApolloManager} from '#/managers/ApolloManager';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {Field} from '../email/Field';
import {isEmail} from '../email/formRules';
import {TextLink} from './TextLink';

/**
 * `visible` is a callback and not a flag: it gets false on cancel, on the modal's own close
 * request and after a mail was sent.
 */
type Props = {isLandscape?: boolean; visible(isShown: boolean): void};

/** Too soon after the last mail. Counts as a success, because that mail was sent. */
const TOO_OFTEN = 1301;
/**
 * Leads to an alert, whose button empties the field for another address.
 */
const NO_ACCOUNT = 1401;

/** Asks the server to mail a link for a new password. */
export function ResetPassword({isLandscape, visible}: Props) {
  const [email, setEmail] = useState('');
  // Not the plain opposite of `canSend`: blank text shows no hint, although there is nothing to
  // send yet.
  const [hasHint, setHint] = useState(false);
  const [canSend, setCanSend] = useState(false);
  const isMounted = useIsMounted();
  const close = () => visible(false);

  function check(text: string) {
    setEmail(text);
    // Text of nothing but spaces counts as blank here, so the hint waits for a real character.
    setHint(text.trim() !== '' && !isEmail(text));
    setCanSend(isEmail(text));
  }

  async function send() {
    const answer = await ApolloManager.getInstance().sendResetPasswdEmail(email);
    // After an answer the button stays off until `check` runs again, through an edit or when the
    // field loses focus.
    setCanSend(false);
    // Without an error this is `Number(undefined)`, so NaN, which equals neither code. A code that
    // comes as the string '1401' still matches.
    const code = Number(answer.error?.code);
    // An error with code 1301 goes on as a success, and one with 1401 gets the alert. An answer
    // without an error but also without a truthy `status` falls through to the network toast.
    if (answer.error ? code === TOO_OFTEN : answer.data?.sendResetPasswdEmail?.status) {
      // After unmounting, `close` would close a sheet that was opened since.
      if (isMounted.current) close();
      toast(Strings.reset_password_tips_3, 300);
    } else if (code === NO_ACCOUNT) {
      // Emptying goes through `check` and not just `setEmail`, so that the hint is cleared along
      // with the text.
      const button = {text: Strings.ok, onPress: () => check('')};
      Alert.alert(Strings.reset_password_tips_1, Strings.reset_password_tips_2, [button]);
    } else toast(Strings.toast_network_error);
  }

  // The tighter spacing is for landscape outside HD mode; HD keeps the roomy one in both
  // orientations.
  const styles = useStyleSheet(isLandscape && !isHdMode() ? makeShortStyles : makeStyles);
  return (
    <CustomizeModal visible onRequestClose={close}>
      <KeyboardAvoidingView behavior="padding" style={StyleSheet.absoluteFill}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.middle}>
          <Keyframes frames={growIn(0.9)} duration={180} easing="ease-out" style={styles.card}>
            <TextLink
              style={styles.cancel}
              textStyle={styles.cancelText}
              sensorsdataparams={{$element_id: 'reset_link_cancel'}}
              onPress={close}
            >
              Cancel
            </TextLink>
            <View style={styles.head}>
              <HBase accessibilityRole="header" style={styles.title}>
                {Strings.reset_password}
              </HBase>
              <HBase style={styles.explanation}>{Strings.reset_password_tips}</HBase>
            </View>
            <Field
              kind="email"
              autoFocus
              label={Strings.email}
              placeholder={Strings.login_email}
              value={email}
              hint={hasHint && Strings.register_tips_1}
              hintColor={colors.redEdge}
              onChangeText={check}
              onBlur={() => check(email)}
            />
            <MainButton
              label={Strings.reset_password_link}
              disabled={!canSend}
              style={styles.button}
              sensorsdataparams={{$element_id: 'send_reset_link'}}
              onPress={() => void send()}
            />
          </Keyframes>
        </ScrollView>
      </KeyboardAvoidingView>
    </CustomizeModal>
  );
}

/**
 * Named functions give `useStyleSheet` the same function at each render, where an arrow inside the
 * component would be a new one.
 */
const makeStyles = () => stylesFor(false);
const makeShortStyles = () => stylesFor(true);

/**
 * `isShort` changes vertical spacing only; widths and font sizes stay the same. The bottom padding
 * of the card, for example, is 10 + 12 = 22 units, or 10 + 4 = 14 when short.
 */
function stylesFor(isShort: boolean) {
  const unit = scaleSize_portrait(1);
  const gap = (isShort ? 4 : 12) * unit;
  return StyleSheet.create({
    middle: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: gap},
    card: {
      width: 315 * unit,
      paddingHorizontal: 20 * unit,
      paddingTop: 6 * unit,
      paddingBottom: 10 * unit + gap,
      borderRadius: 24 * unit,
      backgroundColor: colors.white,
    },
    cancel: {alignSelf: 'flex-end'},
    cancelText: {fontSize: 15 * unit, lineHeight: 36 * unit, color: colors.violet},
    head: {alignItems: 'center', marginBottom: gap},
    title: {fontSize: 23 * unit, lineHeight: 32 * unit, color: colors.ink},
    explanation: {fontSize: 14 * unit, lineHeight: 22 * unit, color: colors.mute},
    button: {marginTop: gap / 2},
  });
}
