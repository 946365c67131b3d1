import React, {useEffect, useMemo, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {noop} from 'es-toolkit';
import {type PageHandle, PlainWebView} from '../../../../common/PlainWebView';
import {settings} from '../../../../common/settings';
import {Config} from '#/common/Config';
import {isHdMode, scaleSize, scaleSize_portrait, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {NavHeader} from '#/component/NavHeader';
import type {RouteParams} from '#/data/routes';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {useLeave} from '#/hooks/useLeave';
import {FavoriteButton} from '#/pages/basic-intelligent-explanation/Portrait/FavoriteButton';
import {FavoriteButtonTips} from '#/pages/basic-intelligent-explanation/FavoriteButtonTips';
import {Strings} from '#/resource/Strings';
import {SoundService} from '#/service/SoundService';
import {isOwnOrigin} from '#/utils/isOwnOrigin';
import {PageError} from '../PageError';
import {ExplainLoading} from './ExplainLoading';
import {formulaOf} from './formulaOf';
import {TabletSides} from './TabletSides';

/** How far the panels at the sides of a tablet cover the web page, in points. */
const OVERLAP = 6;
/** Space above the header's row on a tablet, in points; aligns both stars. */
const HEADER_TOP = 20;

/** Only accepts the app's own pages, because links can pass any address. They are loaded from the chosen CDN. */
function pageAddress(source: unknown) {
  if (typeof source !== 'string') return undefined;
  const address = source.replace(settings.cdn.default, Config.CDN_URL);
  return isOwnOrigin(address) ? address : undefined;
}

/** The web page that explains one formula step by step. */
export function ExplainWebPage() {
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams, 'KeyboardWeb'>>();
  const {params} = useRoute<RouteProp<RouteParams, 'KeyboardWeb'>>();
  const address = useMemo(() => pageAddress(params?.source), [params?.source]);
  const formula = formulaOf(address ?? '');
  const view = useRef<PageHandle>(null);
  const tips = useRef<{showTips(): void}>(null);
  useEffect(() => SoundService.getInstance().hold(), []);
  const leave = useLeave();
  const [loading] = useState(
    () =>
      new ExplainLoading({
        reload: () => view.current?.reload(),
        leave: () => leave(),
        isInFront: () => navigation.isFocused(),
      }),
  );
  useEffect(() => {
    if (address === undefined) loading.hide();
    else loading.start();
    return () => loading.end();
  }, [loading, address]);

  function _onBack() {
    if (!view.current?.goBack()) leave();
    return true;
  }

  const styles = useStyleSheet(makeStyles);
  const {top} = useInitialSafeAreaInsets();
  const {width, height} = useDimensions();
  const isHd = isHdMode();
  const pageWidth = (height * 3) / 4;
  const sideWidth = (width - pageWidth) / 2 + OVERLAP;

  const header = (
    <NavHeader
      docFlow
      tintColor="black"
      title={Strings.keyboard_explain}
      bgColor={params?.title ? 'rgb(248,202,0)' : 'transparent'}
    >
      <View style={styles.favorite}>
        <FavoriteButton
          text={formula}
          onLoadingEnd={noop}
          onLoadingSuccess={({data}) => {
            if (data?.toggleFavoriteLecture?.is_favorite) tips.current?.showTips();
          }}
        />
      </View>
    </NavHeader>
  );
  const page =
    address === undefined ? (
      <ListEmptyComponent />
    ) : (
      <PlainWebView
        ref={view}
        source={{uri: address}}
        windowMessages="both"
        allowFileAccess
        allowFileAccessFromFileURLs
        allowUniversalAccessFromFileURLs
        ignoreSilentHardwareSwitch
        onMessage={({nativeEvent}) => loading.onMessage(nativeEvent.data)}
        onNavigationStateChange={() => navigation.setParams({onBack: _onBack})}
        renderError={() => <PageError reload={() => view.current?.reload()} />}
      />
    );
  const tip = (
    <View style={styles.tips}>
      <FavoriteButtonTips ref={tips} />
    </View>
  );

  if (!isHd) {
    return (
      <View style={styles.screen}>
        {header}
        <View style={styles.page}>{page}</View>
        {tip}
      </View>
    );
  }
  return (
    <View style={styles.screen}>
      <View style={[styles.page, {alignSelf: 'center', width: pageWidth}]}>{page}</View>
      <TabletSides width={sideWidth} height={height} />
      <View style={[styles.overSide, {width: sideWidth}]}>
        {header}
        {tip}
      </View>
      <View style={[styles.secondFavorite, {top: Math.max(top, HEADER_TOP)}]}>
        <FavoriteButton text={formula} onLoadingEnd={noop} onLoadingSuccess={noop} />
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    screen: {flex: 1, backgroundColor: colors.mist},
    page: {flex: 1, backgroundColor: colors.white},
    favorite: {height: scaleSize_portrait(50)},
    tips: {position: 'absolute', right: scaleSize(8), top: scaleSize(44 + 37 - 10)},
    overSide: {position: 'absolute', top: 0, left: 0},
    secondFavorite: {position: 'absolute', right: 0, height: scaleSize(44)},
  });
