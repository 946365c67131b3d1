import React, {useRef} from 'react';
import {Linking, StyleSheet, View} from 'react-native';
import Clipboard from '@react-native-clipboard/clipboard';
import {useNavigation, type NavigationProp} from '@react-navigation/native';
import {type PageHandle, PlainWebView} from '../../../common/PlainWebView';
import {settings} from '../../../common/settings';
import {
  CONTACT_US_URL,
  PRIVACY_URL_CN,
  PRIVACY_URL_EN,
  TEARMS_OF_SERVICE_URL_CN,
  TEARMS_OF_SERVICE_URL_EN,
} from '#/common/Constants';
import {isHdMode, scaleSize_portrait} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {NavHeader} from '#/component/NavHeader';
import {contactLinks} from '#/data/contactLinks';
import type {RouteParams} from '#/data/routes';
import {useBackKey} from '#/hooks/useBackKey';
import {StoreManager} from '#/managers/StoreManager';
import {toast, ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {Log} from '#/utils/LogUtils';
import {PageError} from './PageError';

const contactPage = () =>
  (StoreManager.getInstance().isChinese() ? CONTACT_US_URL.zh : CONTACT_US_URL.en) + (isHdMode() ? '?mode=hd' : '');

const linksByKey = (): Record<string, string> => ({
  ...contactLinks,
  Privacy: byLang(PRIVACY_URL_CN, PRIVACY_URL_EN),
  Terms: byLang(TEARMS_OF_SERVICE_URL_CN, TEARMS_OF_SERVICE_URL_EN),
});

const noWeChat = () =>
  byLang(
    `这台设备上没有微信，请在手机微信里添加 ${settings.contactLinks.weChatAccount}`,
    `WeChat is not installed here. On your phone, add ${settings.contactLinks.weChatAccount}`,
  );

async function _openApp(key: string) {
  const links = linksByKey();
  if (!Object.hasOwn(links, key)) return;
  try {
    if (await Linking.canOpenURL(links[key]!)) await Linking.openURL(links[key]!);
    else if (key === 'Wechat') toast(noWeChat());
    else Log.w('ContactUsWebPage un support');
  } catch (error) {
    Log.w('An error occurred', error);
  }
}

/** The page posts plain texts: a key of the links, or "Copy". */
function _onMessage(text: string) {
  if (!text) return;
  AnalyticsModule.clickEvent({eventName: 'contact us', eventDetail: `ContactUs_${text}`});
  if (text !== 'Copy') return void _openApp(text);
  Clipboard.setString(settings.contactLinks.weChatAccount);
  ToastManager.getInstance().show({
    contentText: byLang('已复制微信号', 'WeChat ID copied'),
    rightImg: Images.GENERAL.RABBIT,
  });
}

/** The web page with the contacts of the developers. */
export function ContactUsWebPage() {
  const navigation = useNavigation<NavigationProp<RouteParams, 'ContactUsWeb'>>();
  const view = useRef<PageHandle>(null);

  function _onBack() {
    if (!view.current?.goBack()) navigation.goBack();
    return true;
  }
  useBackKey(_onBack);

  return (
    <View style={styles.screen}>
      <NavHeader
        docFlow
        tintColor="rgb(0, 0, 0)"
        bgColor="rgb(248,202,0)"
        height={scaleSize_portrait(60)}
        title={Strings.contact_us}
      />
      <View style={styles.page}>
        <PlainWebView
          ref={view}
          source={{uri: contactPage()}}
          windowMessages="both"
          renderError={() => <PageError reload={() => view.current?.reload()} />}
          onMessage={({nativeEvent}) => _onMessage(nativeEvent.data)}
          onNavigationStateChange={() => navigation.setParams({onBack: _onBack})}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colors.white}, page: {flex: 1}});
