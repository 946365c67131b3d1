import React, {useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import {askPhone} from '../../../../common/askPhone';
import {type PageHandle, PlainWebView} from '../../../../common/PlainWebView';
import {settings} from '../../../../common/settings';
import {NotificationSettings} from '../../../../modules/NotificationSettings';
import {colors} from '#/common/theme';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import type {RouteParams} from '#/data/routes';
import {useBackKey} from '#/hooks/useBackKey';
import {useTimeout} from '#/hooks/useTimeout';
import {EnvManager} from '#/managers/env/EnvManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {StoreManager} from '#/managers/StoreManager';
import {logFailure} from '#/utils/logFailure';
import {GiftShopError, GiftShopHeader} from './GiftShopError';
import {takeMessage} from './messages';

async function giftShopAddress(page: string) {
  const mayNotify = await askPhone(() => NotificationSettings?.checkNotificationStatus?.());
  const folder = EnvManager.getInstance().isPreReleaseEnv() ? 'gift_redeem_test' : 'gift_redeem';
  const token = encodeURIComponent(StoreManager.getInstance().getUserToken() ?? '');
  const query = `open_push=${Boolean(mayNotify)}&user_token=${token}`;
  return `${settings.cdn.default}h5/zavazedev/${folder}/${page}.html?${query}`;
}

/** Defines "back" for the shop: on `firstPage` it closes the screen, on all others it goes back in the history. */
const definesWebGoBack = (firstPage: string) => `
  window.webGoBack = function () {
    if (!location.pathname.endsWith('/${firstPage}.html')) history.back();
    else window.ReactNativeWebView.postMessage(JSON.stringify({type: 'CloseH5'}));
  };`;

/** In ms without progress. A page that only waits for the server says so earlier. */
const BLANK_TIMEOUT = 12_000;
/**
 * Scripts draw the shop's pages, so a page that has lost one counts as loaded, but stays blank. iOS restores earlier
 * pages without running this again, but with "pageshow".
 */
const reportsContent = `
  const changes = new MutationObserver(look);
  function look() {
    if (!document.body.innerText.trim() && !document.images.length) return;
    changes.disconnect();
    window.ReactNativeWebView.postMessage('drawn');
  }
  changes.observe(document.body, {childList: true, subtree: true});
  window.addEventListener('pageshow', look);
  look();`;

/** The shop in which coins buy real gifts: a web page that identifies the kid by the token in its address. */
export function GiftRedeemWebPage() {
  const navigation = useNavigation();
  const {params} = useRoute<RouteProp<RouteParams, 'gift-redeem'>>();
  const firstPage = params?.isHistory ? 'orders' : 'index';
  const view = useRef<PageHandle>(null);
  const [url, setUrl] = useState('');
  const [status, setStatus] = useState<'loading' | 'failed' | 'drawn'>('loading');
  useTimeout(async () => setUrl(await giftShopAddress(firstPage)), 0);
  const [progress, setProgress] = useState(0);
  useTimeout(() => setStatus('failed'), url && status === 'loading' ? BLANK_TIMEOUT : null, progress);
  // Reloads the balance, because an order whose reply was lost has still cost coins.
  useEffect(
    () => () => void logFailure('The balance', () => RewardSystemManager.getInstance().syncRemoteCurCoins()),
    [],
  );
  useBackKey(() => {
    if (status === 'drawn') view.current?.injectJavaScript('webGoBack(); true;');
    // There is no page that could handle the key.
    else if (url) navigation.goBack();
    return true;
  });

  function reload() {
    setStatus('loading');
    view.current?.reload();
  }
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar barStyle="dark-content" />
      {url !== '' && (
        <PlainWebView
          ref={view}
          source={{uri: url}}
          windowMessages="posted"
          injectedJavaScript={definesWebGoBack(firstPage) + reportsContent}
          allowFileAccess
          allowFileAccessFromFileURLs
          allowUniversalAccessFromFileURLs
          onMessage={({nativeEvent}) => {
            if (nativeEvent.data === 'drawn') setStatus('drawn');
            // The page can ask to close the screen twice, or late, which would then close another screen.
            else if (navigation.isFocused()) takeMessage(nativeEvent);
          }}
          onLoadStart={() => setStatus('loading')}
          onLoadProgress={({nativeEvent}) => setProgress(nativeEvent.progress)}
          onError={() => setStatus('failed')}
          renderError={() => <></>}
        />
      )}
      {status === 'loading' && <GiftShopHeader />}
      {status === 'failed' && <GiftShopError reload={reload} />}
    </View>
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: colors.white}});
