import React from 'react';
import {StyleSheet, View} from 'react-native';
import {MiniProgramType} from '../../../modules/WeChatModule';
import {settings} from '../../../common/settings';
import {isHdMode, scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {ClosePicture} from '#/component/ClosePicture';
import {useLeave} from '#/hooks/useLeave';
import {toast} from '#/managers/ToastManager';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {WeChatService} from '#/service/WeChatService';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {readyNavigator} from '#/utils/NavigationUtils';
import {PicturePrompt} from './PicturePrompt';

async function openMiniProgram() {
  AnalyticsModule.click('open_parent_terminal_miniapp');
  const weChat = WeChatService.getInstance();
  if (!(await weChat.isWXAppInstalled())) {
    toast(byLang('微信未安装～', 'WeChat is not installed'));
    return;
  }
  await weChat.launchMiniProgram({
    userName: settings.weChat.parentMiniProgram,
    miniProgramType: MiniProgramType.RELEASE,
    path: 'pages/quick-login/index?canBack=false',
  });
}

function openReports() {
  if (isHdMode()) readyNavigator()?.navigate('Growing');
  else readyNavigator()?.navigate('Report', {});
}

/** Invites parents to the mini program on their way to the reports. */
export function OfficialAccount() {
  const styles = useStyleSheet(makeStyles);
  const {width, height} = useDimensions();
  const leave = useLeave();
  return (
    <View style={[styles.page, {width, height}]}>
      <PicturePrompt
        picture={{
          source: byLang(pictures.official_account_tip, pictures.official_account_tip_en).source,
          label: byLang('在微信里看学习报告', 'Read the reports in WeChat'),
          style: styles.picture,
        }}
        button={{label: byLang('打开小程序', 'Open WeChat'), style: styles.button}}
        onPress={() => void logFailure('Opening the mini program', openMiniProgram)}
      />
      <ClosePicture
        size={scaleSize(30, 36)}
        activeScale={0.99}
        style={styles.close}
        // The reports open once the way back has been dispatched.
        onPress={() => leave(() => setTimeout(openReports, 0))}
      />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.8)'},
    picture: {width: scaleSize(300, 360), height: scaleSize(390, 468)},
    button: {
      top: scaleSize(315, 378),
      width: scaleSize(190, 228),
      height: scaleSize(50, 60),
      borderRadius: scaleSize(50, 60),
    },
    close: {marginTop: scaleSize(10, 12)},
  });
