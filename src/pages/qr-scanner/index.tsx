import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {Loading} from '#/component/Loading';
import {NavHeader} from '#/component/NavHeader';
import {TouchableScale} from '#/component/TouchableScale';
import type {RouteParams} from '#/data/routes';
import {landingPage} from '#/data/webPages';
import {AppSwitchManager} from '#/managers/AppSwitchManager';
import {PageRoot} from '#/pages/PageRoot';
import {byLang} from '#/utils';
import {CameraView} from './CameraView';
import {Note, ScanFrame} from './ScanFrame';
import {TopNotification} from './TopNotification';
import {useCardScanner} from './useCardScanner';

const offersCards = () =>
  AppSwitchManager.getInstance().getAppSwitch('intelligent_explanation_get_cards_entrance') === 'on';

/** How to get question cards, for those who have none. */
function HelpLink() {
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams, 'qr-scanner'>>();
  if (!offersCards()) return null;
  // The switch can change while the page is open.
  function openHelp() {
    if (offersCards()) navigation.replace('CommonWeb', {source: landingPage('qr-code-need-help')});
  }
  return (
    <TouchableScale accessibilityRole="link" onPress={openHelp}>
      <Note style={styles.link}>{byLang('没有训练卡？', 'No cards yet?')}</Note>
    </TouchableScale>
  );
}

/** Reads the code on a question card and opens the explanation of its formula. */
export function QrScanner() {
  /** Undefined until the system has answered. */
  const [hasPermission, setHasPermission] = useState<boolean>();
  const {onBarCodeScanned, isLoading, isUnknown} = useCardScanner();
  const isRefused = hasPermission === false;
  const unknown = isUnknown ? byLang('未知二维码', 'Unknown QR code') : undefined;
  return (
    <PageRoot
      style={styles.page}
      titleBar={<NavHeader title={byLang('题卡扫描', 'Scan a card')} tintColor="white" zIndex={3} />}
    >
      <CameraView {...{hasPermission, setHasPermission, onBarCodeScanned}} />
      <ScanFrame
        warning={isRefused ? byLang('没有相机访问权限', 'No access to the camera') : unknown}
        isDim={isRefused}
      >
        <Note>{byLang('（请将二维码置于扫描框内）', 'Hold the QR code inside the frame')}</Note>
        <View style={styles.help}>
          <Note>{byLang('（请扫描数感训练卡上的二维码）', 'It is printed on your question card')}</Note>
          <HelpLink />
        </View>
      </ScanFrame>
      {isLoading && <Loading />}
      {!hasPermission && <TopNotification />}
    </PageRoot>
  );
}

const styles = StyleSheet.create({
  // The camera's picture is wider than a phone.
  page: {overflow: 'hidden', backgroundColor: 'black'},
  help: {alignItems: 'center'},
  link: {textDecorationLine: 'underline'},
});
