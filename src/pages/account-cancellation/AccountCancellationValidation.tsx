import React from 'react';
import {StyleSheet, TextInput, View} from 'react-native';
import {attemptAsync} from 'es-toolkit';
import {appFont} from '#/common/appFont';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14, H15, H20, TouchableScale} from '#/component';
import {MainButton} from '#/component/MainButton';
import {ApolloManager} from '#/managers/ApolloManager';
import {useAccountInfo} from '#/managers/ApolloManager/hooks';
import {toast} from '#/managers/ToastManager';
import {CODE_ENDED, useLoginCode, WRONG_CODE} from '#/pages/login/useLoginCode';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {useAppSelector} from '#/state/AppStore';
import {ApolloErrorUtils} from '#/utils/ApolloErrorUtils';
import {Log} from '#/utils/LogUtils';
import type {useSignOut} from './useSignOut';

const CODE_LENGTH = 4;
/** Only checks the first four digits; the server checks the rest. */
const isCode = (code: string) => /^\d{4}/.test(code);

const report = (is_success: boolean) =>
  AnalyticsModule.clickEvent({eventName: 'Validation_Delete_Account', eventDetail: '', extraDetail: {is_success}});

/** Deletes the account with the code that was sent to its phone. */
export function AccountCancellationValidation({isBusy, setBusy, leave}: ReturnType<typeof useSignOut>) {
  const styles = useStyleSheet(makeStyles);
  // As known since the login, in case the request for it fails.
  const knownPhone = useAppSelector(({user}) => user.phone);
  const phone = useAccountInfo().data?.account?.phone ?? knownPhone;
  const {code, setCode, secondsLeft, stopWaiting, whileLoading, send} = useLoginCode({phone: phone ?? ''});
  const isResting = secondsLeft > 0;

  async function sendCode() {
    const isSent = phone ? await send() : false;
    if (isSent === false) toast(Strings.code_send_error);
  }

  async function deleteAccount() {
    if (isBusy) return;
    if (!isCode(code)) return toast(Strings.login_error_code);
    setBusy(true);
    const server = ApolloManager.getInstance();
    const [error, reply] = await attemptAsync(() => server.deleteUserAccountPhone(phone ?? '', code));
    const isDeleted = reply?.deleteUserAccountPhone?.status === true;
    if (isDeleted) void leave(true);
    else fail(error);
    return report(isDeleted);
  }

  function fail(error: unknown) {
    Log.w('The account is not deleted : ', error);
    setBusy(false);
    const reason = String(ApolloErrorUtils.getErrorCode(error));
    if (reason === CODE_ENDED) {
      stopWaiting();
      toast(Strings.login_error_code_ended);
    } else toast(reason === WRONG_CODE ? Strings.login_error_code : '注销失败，请稍后再试');
  }

  return (
    <View style={styles.column}>
      <H20 accessibilityRole="header" style={styles.title}>
        验证手机号
      </H20>
      <H15 style={styles.text}>{`验证码将发送到 ${phone?.replace(/^(\d{3})\d{4}/, '$1****') ?? ''}`}</H15>
      <View style={styles.row}>
        <TextInput
          accessibilityLabel="验证码"
          keyboardType="number-pad"
          autoComplete="one-time-code"
          maxLength={CODE_LENGTH}
          placeholder="4位验证码"
          placeholderTextColor={colors.mute}
          value={code}
          style={styles.field}
          onChangeText={setCode}
        />
        <TouchableScale
          disabled={isResting}
          style={[styles.request, isResting && styles.resting]}
          onPress={() => void whileLoading(sendCode)}
        >
          <H14 style={[styles.requestText, isResting && styles.restingText]}>
            {isResting ? `${secondsLeft}s后重发` : '获取验证码'}
          </H14>
        </TouchableScale>
      </View>
      <MainButton label="注销账号" disabled={isBusy} style={styles.button} onPress={() => void deleteAccount()} />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    column: {padding: unit(20), gap: unit(14), borderRadius: unit(20), backgroundColor: colors.white},
    title: {color: colors.ink},
    text: {color: colors.body},
    row: {flexDirection: 'row', gap: unit(10)},
    field: {
      flex: 1,
      minWidth: 0,
      height: unit(48),
      paddingHorizontal: unit(16),
      borderRadius: unit(14),
      backgroundColor: colors.cloud,
      fontFamily: appFont(),
      fontSize: unit(17),
      color: colors.ink,
    },
    request: {
      minWidth: unit(112),
      height: unit(48),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: unit(14),
      backgroundColor: '#ece6ff',
    },
    resting: {backgroundColor: colors.cloud},
    requestText: {color: colors.violet},
    restingText: {color: colors.mute},
    button: {marginTop: unit(10)},
  });
