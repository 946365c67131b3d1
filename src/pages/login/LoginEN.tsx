import React, {useState} from 'react';
import {StyleSheet} from 'react-native';
import {useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {LoginStatus} from '#/data/DataType';
import type {RouteParams} from '#/data/routes';
import {endRoad} from '#/flows/loginRoad';
import {useBackKey} from '#/hooks/useBackKey';
import {Strings} from '#/resource/Strings';
import {EmailFrame} from './email/EmailFrame';
import {useEmailForm} from './email/useEmailForm';
import {ResetPassword} from './views/ResetPassword';
import {TextLink} from './views/TextLink';

/** Logs in to an account by e-mail address and password. */
export function LoginEN() {
  const {params} = useRoute<RouteProp<RouteParams, 'login_en'>>();
  const [isResetShown, setResetShown] = useState(false);
  const form = useEmailForm({
    isRegister: false,
    entryPoint: String(params?.sensorsdataparams?.entry_point ?? ''),
    refusalOf: () => ({title: Strings.login_tips_1, message: Strings.login_tips_2, empties: {password: ''}}),
    onSuccess: data => endRoad(params, {status: LoginStatus.Success, data}),
  });
  const navigation = useNavigation();
  function goBack() {
    // This page was opened from the registration page.
    const isBetweenBoth = navigation.getState()?.routes.at(-2)?.name === 'register';
    if (isBetweenBoth) navigation.goBack();
    else endRoad(params, {status: LoginStatus.Cancel});
    return true;
  }
  useBackKey(goBack);

  const styles = useStyleSheet(makeStyles);
  return (
    <EmailFrame
      form={form}
      isLandscape={params?.isLandscape}
      title={Strings.login_title}
      exit={{sign: 'back', sensorsdataparams: {$element_id: 'login_goback'}, onPress: goBack}}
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
