import React from 'react';
import {StyleSheet, Text} from 'react-native';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {LoginStatus} from '#/data/DataType';
import type {RouteParams} from '#/data/routes';
import {endRoad, goToLogin} from '#/flows/loginRoad';
import {useBackKey} from '#/hooks/useBackKey';
import {EmailFrame} from '#/pages/login/email/EmailFrame';
import {useEmailForm, type Refusal} from '#/pages/login/email/useEmailForm';
import {TextLink} from '#/pages/login/views/TextLink';
import {Strings} from '#/resource/Strings';

const ACCOUNT_EXISTS = 1403;
const NO_SUCH_ADDRESS = 3001;

function refusalOf(code: number): Refusal | undefined {
  const alert = {title: Strings.register_tips_3, empties: {email: '', password: ''}};
  if (code === ACCOUNT_EXISTS) return {...alert, message: Strings.register_tips_4};
  if (code === NO_SUCH_ADDRESS) return {...alert, message: 'Email does not exist!', isUnreported: true};
  return undefined;
}

/** Turns the guest into an account with an e-mail address and a password. */
export function Register() {
  const {cocosModuleCB, ...road} = useRoute<RouteProp<RouteParams, 'register'>>().params ?? {};
  const entry_point = String(road.sensorsdataparams?.entry_point ?? '');
  function close() {
    endRoad(road, {status: LoginStatus.Cancel});
    return true;
  }
  useBackKey(close);
  const form = useEmailForm({
    isRegister: true,
    entryPoint: entry_point,
    refusalOf,
    onSuccess(data) {
      endRoad(road, {status: LoginStatus.Success, data});
      cocosModuleCB?.();
    },
  });
  const logIn = () => goToLogin({successCallback: () => cocosModuleCB?.(), ...road, sensorsdataparams: {entry_point}});

  const styles = useStyleSheet(makeStyles);
  return (
    <EmailFrame
      form={form}
      isLandscape={road.isLandscape}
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
