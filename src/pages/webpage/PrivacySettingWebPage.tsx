import React, {useRef} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {type PageHandle, PlainWebView} from '../../../common/PlainWebView';
import {PRIVACY_URL_CN, PRIVACY_URL_EN} from '#/common/Constants';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {NavHeader} from '#/component/NavHeader';
import {wipeAndExit} from '#/managers/env/wipeAndExit';
import {StoreManager} from '#/managers/StoreManager';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {Strings} from '#/resource/Strings';
import {PageError} from './PageError';

/** Deletes the data of all users of this device, and ends the app. */
const forgetAndLeave = () => wipeAndExit('清空数据中');

const onRevoke = () => WarnPopupManager.getInstance().popupPrivacyRevoke(forgetAndLeave);

/** The privacy policy. In the Chinese app the consent to it can be withdrawn here. */
export function PrivacySettingWebPage() {
  const styles = useStyleSheet(makeStyles);
  const view = useRef<PageHandle>(null);
  const isChinese = StoreManager.getInstance().isChinese();
  return (
    <View style={styles.screen}>
      <NavHeader
        docFlow
        tintColor="rgb(0, 0, 0)"
        bgColor="rgb(248,248,248)"
        height={scaleSize_portrait(50)}
        title={Strings.privacy}
      >
        {isChinese && (
          <TouchableOpacity accessibilityRole="button" activeOpacity={1} style={styles.revoke} onPress={onRevoke}>
            <HBase style={styles.revokeText}>{Strings.revoke}</HBase>
          </TouchableOpacity>
        )}
      </NavHeader>
      <View style={styles.page}>
        <PlainWebView
          ref={view}
          source={{uri: isChinese ? PRIVACY_URL_CN : PRIVACY_URL_EN}}
          renderError={() => <PageError reload={() => view.current?.reload()} />}
        />
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    screen: {flex: 1, backgroundColor: colors.white},
    page: {flex: 1},
    revoke: {height: '100%', justifyContent: 'center', paddingHorizontal: scaleSize_portrait(15)},
    revokeText: {
      fontSize: scaleSize_portrait(15),
      lineHeight: scaleSize_portrait(21),
      color: 'rgb(108,108,108)',
      textDecorationLine: 'underline',
    },
  });
