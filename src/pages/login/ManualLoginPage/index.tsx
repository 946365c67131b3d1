import React, {useState} from 'react';
import {Image, KeyboardAvoidingView, ScrollView, StyleSheet, TextInput, View, type TextInputProps} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {appFont} from '#/common/appFont';
import {isPad, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H16, H30, TouchableScale} from '#/component';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Glyph} from '#/component/Glyph';
import {Loading} from '#/component/Loading';
import {SolidButton} from '#/component/SolidButton';
import {LoginType} from '#/data/DataType';
import type {RouteParams} from '#/data/routes';
import {useBackKey} from '#/hooks/useBackKey';
import {useLeave} from '#/hooks/useLeave';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {CODE_LENGTH} from '../Login/rules';
import {SyncLoading} from '../views/SyncLoading';
import {useManualLogin} from './useManualLogin';

/** On tablets, lengths are in points and not scaled. */
const unit = (length: number) => (isPad ? length : scaleSize_portrait(length));
const column = () => (isPad ? 440 : 331);

const entries = {
  phone: {keyboardType: 'numeric', autoComplete: 'tel'},
  email: {keyboardType: 'email-address', autoComplete: 'email', autoCapitalize: 'none', autoCorrect: false},
} satisfies Record<string, TextInputProps>;

/** Login by phone or e-mail with a code, on one screen. Only links open it. */
export function ManualLoginPage() {
  const {params} = useRoute<RouteProp<RouteParams, 'ManualLogin'>>();
  const login = useManualLogin(params);
  const [syncLoading, setSyncLoading] = useState(false);
  const leave = useLeave();
  const {top, bottom} = useSafeAreaInsets();
  const styles = useStyleSheet(makeStyles);

  function handleHardBack() {
    leave();
    return true;
  }
  useBackKey(handleHardBack);

  const {contactInfo, code, disabledSeconds} = login;
  const contactLabel = params?.loginType === LoginType.EMAIL ? Strings.login_email : Strings.login_phone_number;
  const isPhone = params?.loginType === LoginType.PHONE;
  const mascot = pictures[isPhone ? 'phone_login_mascot' : 'phone_login_postman'];
  const field = {placeholderTextColor: colors.mute, style: styles.field};

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar hidden />
      <Image
        source={pictures[isPad ? 'manual_bg_pad' : 'manual_bg'].source}
        resizeMode="cover"
        style={styles.background}
      />
      <KeyboardAvoidingView behavior="padding" style={styles.page}>
        <ScrollView
          bounces={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[
            styles.content,
            {paddingTop: top + unit(isPad ? 110 : 64), paddingBottom: bottom + unit(24)},
          ]}
        >
          <H30 accessibilityRole="header" style={styles.title}>
            {Strings.login_signin_up}
          </H30>
          <H16 style={styles.note}>{Strings.login_header_note}</H16>
          <Image source={mascot.source} style={styles.mascot} />
          <View style={styles.card}>
            <TextInput
              autoFocus
              accessibilityLabel={contactLabel}
              placeholder={contactLabel}
              value={contactInfo}
              onChangeText={login._onInputContactInfo}
              {...field}
              {...entries[isPhone ? 'phone' : 'email']}
            />
            <View style={styles.row}>
              <TextInput
                ref={login.codeField}
                accessibilityLabel={Strings.login_enter_code}
                placeholder={Strings.login_enter_code}
                keyboardType="numeric"
                autoComplete="one-time-code"
                maxLength={CODE_LENGTH}
                value={code}
                onChangeText={login._onInputCode}
                {...field}
                style={[styles.field, styles.code]}
              />
              <SolidButton
                width={unit(104)}
                height={unit(50)}
                offetY={unit(4)}
                foregroundColor="#ece6ff"
                backgroundColor={colors.mist}
                textStyle={styles.getCode}
                textColor={colors.violet}
                disabledTextColor={colors.mute}
                text={disabledSeconds > 0 ? `${disabledSeconds}s` : Strings.login_get_code}
                disabled={!contactInfo || disabledSeconds > 0}
                onPress={login._onSendCode}
              />
            </View>
            <SolidButton
              width={unit(column() - 40)}
              height={unit(56)}
              offetY={unit(5)}
              foregroundColor={code.length === CODE_LENGTH ? colors.yellow : colors.cloud}
              backgroundColor={code.length === CODE_LENGTH ? colors.yellowEdge : colors.cloudEdge}
              textStyle={styles.done}
              textColor={colors.ink}
              disabledTextColor={colors.mute}
              text={Strings.login_done}
              disabled={code.length !== CODE_LENGTH}
              onPress={login._onDone}
            />
          </View>
        </ScrollView>
      </KeyboardAvoidingView>
      <TouchableScale
        accessibilityLabel={byLang('关闭', 'Close')}
        activeScale={0.9}
        style={[styles.close, {top: top + unit(14)}]}
        onPress={login._onCancel}
      >
        <Glyph name="close" size={unit(22)} color={colors.white} />
      </TouchableScale>
      <SyncLoading visible={syncLoading} onClose={() => setSyncLoading(false)} />
      {login.loading && <Loading />}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1},
    background: {position: 'absolute', width: '100%', height: '100%'},
    close: {
      position: 'absolute',
      right: unit(16),
      padding: unit(9),
      borderRadius: unit(20),
      backgroundColor: 'rgba(31, 39, 62, 0.3)',
    },
    content: {flexGrow: 1, width: unit(column()), alignSelf: 'center'},
    title: {color: colors.ink},
    note: {color: colors.body},
    mascot: {
      alignSelf: 'flex-end',
      width: unit(130),
      height: unit(120),
      marginRight: unit(20),
      marginBottom: unit(-12),
    },
    card: {gap: unit(14), padding: unit(20), borderRadius: unit(24), backgroundColor: colors.white},
    row: {flexDirection: 'row', gap: unit(10)},
    field: {
      height: unit(50),
      paddingVertical: 0,
      paddingHorizontal: unit(16),
      borderRadius: unit(16),
      outlineStyle: 'solid',
      outlineWidth: 0,
      backgroundColor: colors.cloud,
      fontFamily: appFont(),
      fontSize: unit(17),
      color: colors.ink,
    },
    code: {flex: 1, minWidth: 0},
    getCode: {fontSize: unit(15)},
    done: {fontSize: unit(20)},
  });
