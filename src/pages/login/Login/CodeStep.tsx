import React from 'react';
import {StyleSheet} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14, TouchableScale} from '#/component';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {recorded} from './analytics';
import {ArrowButton, CornerButton} from './buttons';
import {CodeBoxes} from './CodeBoxes';
import {isWholeCode, spacedPhone} from './rules';
import {StepFrame} from './StepFrame';
import type {LoginFlow} from './useLogin';

export function CodeStep({login, withConsent}: {login: LoginFlow; withConsent(run: () => void): void}) {
  const {code, resend} = login;
  const onDone = recorded('login_verify_code_done', () => withConsent(login.onDone));
  const styles = useStyleSheet(makeStyles);
  return (
    <StepFrame
      from="right"
      controls={<CornerButton sign="back" label={Strings.warn_back} onPress={login.onChangeNumber} />}
      title="输入验证码"
      subtitle={`验证码已发送至 ${spacedPhone(login.phone)}`}
      besideSubtitle={
        <TouchableScale
          disabled={resend.disabled}
          activeScale={0.92}
          hitSlop={unit(10)}
          onPress={() => void login.onSendCode(false)}
        >
          <H14 style={[styles.resend, resend.disabled && styles.locked]}>{resend.label}</H14>
        </TouchableScale>
      }
      host={pictures.phone_login_postman}
    >
      <CodeBoxes code={code} failures={login.failures} onChange={login.onInputCode} onSubmit={onDone} />
      <ArrowButton label={Strings.login_done} disabled={!isWholeCode(code)} onPress={onDone} />
    </StepFrame>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    resend: {lineHeight: unit(28), color: colors.yellow},
    locked: {color: colors.white, opacity: 0.5},
  });
