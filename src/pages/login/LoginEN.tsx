import React, {useState} from 'react';
import {StyleSheet} from 'react-native';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {LoginStatus} from '#/data/DataType';
import type {RouteName, RouteParams} from '#/data/routes';
import type {LoginData} from '#/data/types/account';
import {useBackKey} from '#/hooks/useBackKey';
import {Strings} from '#/resource/Strings';
import {readyNavigator} from '#/utils/NavigationUtils';
import {EmailFrame} from './email/EmailFrame';
import {useEmailForm} from './email/useEmailForm';
import {ResetPassword} from './views/ResetPassword';
import {TextLink} from './views/TextLink';

type Params = RouteParams['login_en'];

const isOnTop = (name: RouteName) => readyNavigator()?.getCurrentRoute()?.name === name;
const goBack = () => readyNavigator()?.goBack();

function leaveLoggedIn(params: Params, data: LoginData) {
  goBack();
  if (typeof params?.finishLogin === 'function') {
    params.finishLogin({status: LoginStatus.Success, data, routeParams: params});
    return;
  }
  // It has led here, and is done with too. A link opens this page over any other one.
  if (isOnTop('register')) goBack();
  params?.callback?.();
}

function cancel(params: Params) {
  if (!isOnTop('login_en')) return false;
  if (typeof params?.finishLogin === 'function') params.finishLogin({status: LoginStatus.Cancel, routeParams: params});
  // Whoever has heard of it may have left the page already.
  if (isOnTop('login_en')) goBack();
  return true;
}

/** Logs in to an account by e-mail address and password. */
export function LoginEN() {
  const {params} = useRoute<RouteProp<RouteParams, 'login_en'>>();
  const [isResetShown, setResetShown] = useState(false);
  const form = useEmailForm({
    isRegister: false,
    entryPoint: String(params?.sensorsdataparams?.entry_point ?? ''),
    refusalOf: () => ({title: Strings.login_tips_1, message: Strings.login_tips_2, empties: {password: ''}}),
    onSuccess: data => leaveLoggedIn(params, data),
  });
  useBackKey(() => cancel(params));

  const styles = useStyleSheet(makeStyles);
  return (
    <EmailFrame
      form={form}
      isLandscape={params?.isLandscape}
      title={Strings.login_title}
      exit={{sign: 'back', sensorsdataparams: {$element_id: 'login_goback'}, onPress: () => cancel(params)}}
      buttonLabel={Strings.login_user}
      aboveButton={
        <TextLink
          style={styles.link}
          textStyle={styles.linkText}
          sensorsdataparams={{$element_id: 'forget_password'}}
          onPress={() => setResetShown(true)}
        >
          {Strings.login_tips}
        </TextLink>
      }
    >
      {isResetShown && <ResetPassword isLandscape={params?.isLandscape} visible={setResetShown} />}
    </EmailFrame>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    link: {alignSelf: 'flex-start', marginTop: scaleSize_portrait(-6), paddingHorizontal: scaleSize_portrait(4)},
    linkText: {fontSize: scaleSize_portrait(14), lineHeight: scaleSize_portrait(32), color: colors.violet},
  });
