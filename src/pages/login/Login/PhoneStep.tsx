import React from 'react';
import {StyleSheet, TextInput} from 'react-native';
import {appFont} from '#/common/appFont';
import {APP_NAME_ZH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {OneLoginEntryType} from '#/data/DataType';
import type {LoginRoadParams} from '#/data/types/account';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {resetTo} from '#/utils/NavigationUtils/readyNavigator';
import {Agreement} from './Agreement';
import {recorded} from './analytics';
import {ArrowButton, CornerButton, PillButton} from './buttons';
import {FIELD} from './look';
import {limitPhone, phoneNumberCheck} from './rules';
import {StepFrame} from './StepFrame';
import type {LoginFlow} from './useLogin';

type Props = {
  login: LoginFlow;
  params?: LoginRoadParams;
  isAgreed: boolean;
  setAgreed(isAgreed: boolean): void;
  withConsent(run: () => void): void;
};

/** The download channel of Lenovo's own devices. */
const LENOVO_CHANNEL = '联想';

function titleOf(params: LoginRoadParams | undefined, hasLenovoId: boolean) {
  if (GLOBAL.shortLang === 'zh' && params?.entryType === OneLoginEntryType.Challenge) return '登录后开始挑战';
  return hasLenovoId ? '绑定手机号' : Strings.login_signin_up;
}

export function PhoneStep({login, params, withConsent, ...agreement}: Props) {
  const {phone, hasLenovoId, onCancel} = login;
  const styles = useStyleSheet(makeStyles);
  const isReady = phoneNumberCheck(phone);
  const onNext = recorded('login_send_code', () => withConsent(() => void login.onSendCode(true)));
  const onSkip = recorded('login_skip', () => resetTo('novice-questionnaire'));
  const offersLenovo = GLOBAL.downloadChannel === LENOVO_CHANNEL && !hasLenovoId;

  const controls =
    params?.routeName === 'launch' ? (
      <>
        <CornerButton sign="back" label={Strings.warn_back} onPress={onCancel} />
        <PillButton isAtRight label={byLang('跳过', 'Skip')} onPress={onSkip} />
      </>
    ) : (
      <CornerButton sign="close" label={byLang('关闭', 'Close')} onPress={onCancel} />
    );
  return (
    <StepFrame
      from="left"
      controls={controls}
      title={titleOf(params, hasLenovoId)}
      subtitle={hasLenovoId ? `未注册手机号将自动创建${APP_NAME_ZH}账号` : Strings.login_header_note}
      host={pictures.phone_login_mascot}
      belowBenefits={
        offersLenovo && (
          <PillButton
            label={byLang('联想账号登录', 'Log in with Lenovo ID')}
            onPress={() => withConsent(() => void login.onLenovoLogin())}
          />
        )
      }
      foot={<Agreement {...agreement} />}
    >
      <TextInput
        accessibilityLabel={Strings.login_phone_number}
        placeholder={Strings.login_phone_number}
        placeholderTextColor="#9aa1b5"
        keyboardType="phone-pad"
        autoComplete="tel"
        value={phone}
        style={styles.field}
        onChangeText={text => login.setPhone(limitPhone(text))}
        onSubmitEditing={isReady ? onNext : undefined}
      />
      <ArrowButton label={Strings.login_get_code} disabled={!isReady} onPress={onNext} />
    </StepFrame>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    field: {
      height: unit(FIELD.height),
      paddingHorizontal: unit(26),
      borderBottomWidth: unit(4),
      borderRadius: unit(20),
      borderColor: colors.mist,
      outlineStyle: 'solid',
      outlineWidth: 0,
      backgroundColor: colors.white,
      fontFamily: appFont(),
      fontSize: unit(20),
      letterSpacing: unit(1),
      color: colors.ink,
    },
  });
