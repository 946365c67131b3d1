import React, {memo, useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Config} from '#/common/Config';
import {scaleSize, TABBAR_HEIGHT, useStyleSheet} from '#/common/ScreenUtils';
import {Image} from '#/component/AppImage';
import {TouchableScale} from '#/component/TouchableScale';
import type {BottomBanner} from '#/data/types/popup';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {ApolloManager} from '#/managers/ApolloManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {updateUser} from '#/state/actions/UserActions';
import {useAppDispatch, useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {Log} from '#/utils/LogUtils';

/** Views and taps only feed statistics, and fail on every focus without a network: not worth a crash report. */
const dropReport = (error: unknown) => Log.i('A report of the bottom banner is lost : ', error);

function open({id, url}: BottomBanner) {
  ApolloManager.getInstance().tapBottomBanner(id).catch(dropReport);
  void UrlNavigationService.getInstance().handleUrl(url);
}

function useShowReports(banner: BottomBanner | undefined) {
  useEffect(() => {
    if (banner) AnalyticsModule.track('show_bottom_banner', {$element_id: banner.id});
  }, [banner]);
  useWhileFocused(() => {
    if (banner) ApolloManager.getInstance().viewBottomBanner2(banner.id).catch(dropReport);
  }, [banner]);
}

/** The banner above the tab bar. Once closed, it stays away until the next load. */
export const BottomBanners = memo(function BottomBanners() {
  const dispatch = useAppDispatch();
  const banner = useAppSelector(({user}) => user.showingBottomBanner);
  const bottom = scaleSize(TABBAR_HEIGHT) + useSafeAreaInsets().bottom;
  const styles = useStyleSheet(makeStyles);
  useShowReports(banner);
  if (!banner) return null;
  return (
    <View style={[styles.place, {bottom}]}>
      <TouchableScale
        accessibilityLabel={byLang('底部横幅', 'Bottom banner')}
        activeScale={1}
        sensorsdataparams={{$element_id: 'bottom-banner', $element_content: banner.id}}
        onPress={() => open(banner)}
      >
        <Image source={{uri: Config.CDN_URL + banner.image}} resizeMode="contain" style={styles.picture} />
      </TouchableScale>
      {/* The cross is a part of the server's picture. */}
      <TouchableScale
        accessibilityLabel={byLang('关闭横幅', 'Close the banner')}
        sensorsdataparams={{$element_id: 'close-bottom-banner', $element_content: banner.id}}
        style={styles.close}
        onPress={() => dispatch(updateUser({showingBottomBanner: undefined}))}
      />
    </View>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    place: {position: 'absolute', alignSelf: 'center', width: scaleSize(360)},
    picture: {width: '100%', height: scaleSize(76)},
    close: {position: 'absolute', top: 0, right: 0, width: scaleSize(20), height: scaleSize(20)},
  });
