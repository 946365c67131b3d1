import React from 'react';
import {StyleSheet, Text} from 'react-native';
import {useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import type {RouteParams} from '#/data/routes';
import {EmailFrame} from '#/pages/login/email/EmailFrame';
import {useEmailForm, type Refusal} from '#/pages/login/email/useEmailForm';
import {TextLink} from '#/pages/login/views/TextLink';
import {Strings} from '#/resource/Strings';
import {backToHomePage, readyNavigator} from '#/utils/NavigationUtils';

const ACCOUNT_EXISTS = 1403;
const NO_SUCH_ADDRESS = 3001;

function refusalOf(code: number): Refusal | undefined {
  const alert = {title: Strings.register_tips_3, empties: {email: '', password: ''}};
  if (code === ACCOUNT_EXISTS) return {...alert, message: Strings.register_tips_4};
  if (code === NO_SUCH_ADDRESS) return {...alert, message: 'Email does not exist!', isUnreported: true};
  return undefined;
}

/** Makes an account of the guest, with an e-mail address and a password. */
export function Register() {
  const navigation = useNavigation();
  const {cocosModuleCB, isLandscape, sensorsdataparams} = useRoute<RouteProp<RouteParams, 'register'>>().params ?? {};
  const entry_point = String(sensorsdataparams?.entry_point ?? '');
  const close = () => (navigation.canGoBack() ? navigation.goBack() : backToHomePage());
  const form = useEmailForm({
    isRegister: true,
    entryPoint: entry_point,
    refusalOf,
    onSuccess() {
      close();
      cocosModuleCB?.();
    },
  });
  const logIn = () =>
    readyNavigator()?.navigate('login_en', {callback: cocosModuleCB, isLandscape, sensorsdataparams: {entry_point}});

  const styles = useStyleSheet(makeStyles);
  return (
    <EmailFrame
      form={form}
      isLandscape={isLandscape}
      title={Strings.register_title_1}
      subtitle={Strings.register_title_2}
      exit={{sign: 'close', sensorsdataparams: {$element_id: 'register_cancel', entry_point}, onPress: close}}
      buttonLabel={Strings.register}
      belowButton={
        <TextLink
          style={styles.link}
          textStyle={styles.question}
          sensorsdataparams={{$element_id: 'register_to_login', entry_point}}
          onPress={logIn}
        >
          {Strings.register_user} <Text style={styles.answer}>{Strings.login_user_1}.</Text>
        </TextLink>
      }
    />
  );
}

const makeStyles = () =>
  StyleSheet.create({
    link: {alignSelf: 'center', marginTop: scaleSize_portrait(6), marginBottom: scaleSize_portrait(-10)},
    question: {fontSize: scaleSize_portrait(14), lineHeight: scaleSize_portrait(36), color: colors.mute},
    answer: {color: colors.violet},
  });
