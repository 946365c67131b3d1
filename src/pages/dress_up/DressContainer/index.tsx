import React, {useEffect} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {getStatusBarHeight, isHdMode, scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {STORE_DRESS_LANDSCAPE_COLUMNS} from '#/common/StorageKeys';
import {colors} from '#/common/theme';
import {H15} from '#/component';
import {BackButton} from '#/component/NavHeader/BackButton';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {TouchableScale} from '#/component/TouchableScale';
import type {RouteParams} from '#/data/routes';
import {useBackKey} from '#/hooks/useBackKey';
import {Images} from '#/resource/Images';
import {DataDB} from '#/service/DataDB';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {PageRoot} from '#/pages/PageRoot';
import {DressScreen} from '../DressScreen';
import {endPreview} from '../DressScreen/visit';
import {HarmonyNotSupported} from '../HarmonyNotSupported';
import {images} from '../images';
import {
  DataStateProvider,
  ITEM_LENGTH,
  ITEM_SPACING,
  NIGHT,
  PageType,
  useDataState,
  useIsShowNotEnoughCoinsPopState,
  useNavigationHeightState,
  usePageTypeState,
  useSharedState,
  useShowAreaState,
  useUnReadIdsState,
} from '../Provider';
import {ExchangePop} from '../views/ExchangePop';
import {NotEnoughCoinsPop} from '../views/NotEnoughCoinsPop';
import {Tips} from '../views/Tips';
import {DressNavigationItem} from './DressNavigationItem';
import {leaveWardrobe} from './leaveWardrobe';
import {useVisit} from './useVisit';

const openCoinGuide = () => readyNavigator()?.navigate('GoldStrategy');

/** The kid's balance. It leads to the ways to earn more. */
function CoinChip() {
  const styles = useStyleSheet(makeStyles);
  const coins = useAppSelector(({user}) => user.curCoins ?? 0);
  return (
    <TouchableScale
      accessibilityLabel={byLang(`${coins}金币`, `${coins} coins`)}
      activeScale={0.94}
      style={styles.chip}
      onPress={openCoinGuide}
    >
      <Image source={Images.DRESS.COIN.source} style={styles.coin} />
      <H15 numberOfLines={1} style={styles.coins}>
        {coins}
      </H15>
    </TouchableScale>
  );
}

function Navigation() {
  const styles = useStyleSheet(makeStyles);
  const isLandscape = isHdMode();
  const [pageType, setPageType] = usePageTypeState();
  const [unReadIds] = useUnReadIdsState();
  const [[showAreaWidth]] = useShowAreaState();
  const [, setNavigationHeight] = useNavigationHeightState();
  const labels = {Furniture: byLang('小屋', 'Room'), Outfits: byLang('装扮', 'Outfits')};
  const pageButtons = Object.values(PageType).map(page => (
    <DressNavigationItem
      key={page}
      isSelect={page === pageType}
      handlePress={() => setPageType(page)}
      icon={images.PAGES[page].source}
      isLandscape={isLandscape}
      isShowRedDot={unReadIds[page].length > 0}
    >
      {labels[page]}
    </DressNavigationItem>
  ));
  return (
    <View
      style={[styles.navigation, {paddingTop: getStatusBarHeight()}]}
      onLayout={({nativeEvent: {layout}}) => setNavigationHeight(layout.height)}
    >
      <View style={[styles.left, isLandscape ? {width: showAreaWidth} : styles.wide]}>
        <BackButton isLandscape={isLandscape} tintColor="white" goBack={leaveWardrobe} />
        {!isLandscape && pageButtons}
        <View style={styles.space} />
        <CoinChip />
      </View>
      {isLandscape && <View style={styles.pages}>{pageButtons}</View>}
    </View>
  );
}

/** Share of the HD window's width that the rabbit has. */
const SHOW_SHARE = 0.42;

/** In HD the rabbit stands beside the shop, whose columns fill the rest. */
function useLandscapeLayout() {
  const {showAreaState, columnsState, isLandscapeReadyState} = useSharedState();
  const [navigationHeight] = useNavigationHeightState();
  const {width, height} = useDimensions();
  useEffect(() => {
    if (!isHdMode() || !navigationHeight) return;
    const showWidth = Math.round(width * SHOW_SHARE);
    const rest = width - showWidth - scaleSize(ITEM_SPACING);
    const columns = Math.max(1, Math.floor(rest / (scaleSize(ITEM_LENGTH) + scaleSize(ITEM_SPACING))));
    showAreaState.set([showWidth, height - navigationHeight]);
    columnsState.set(columns);
    DataDB.setItem(STORE_DRESS_LANDSCAPE_COLUMNS, columns);
    isLandscapeReadyState.set(true);
  }, [width, height, navigationHeight, showAreaState, columnsState, isLandscapeReadyState]);
}

function Wardrobe({refreshes}: {refreshes: number}) {
  const styles = useStyleSheet(makeStyles);
  const isLandscape = isHdMode();
  const state = useSharedState();
  const [pageType] = usePageTypeState();
  const [[showAreaWidth]] = useShowAreaState();
  const notEnoughCoins = useIsShowNotEnoughCoinsPopState();
  useLandscapeLayout();
  useBackKey(() => {
    const isCovered = notEnoughCoins.value || state.isShowExchangePopState.get();
    notEnoughCoins.setFalse();
    endPreview(state);
    return isCovered;
  });
  return (
    <PageRoot disableRenderByStep titleBar={<Navigation />} style={styles.page}>
      <FocusAwareStatusBar translucent barStyle="light-content" backgroundColor="transparent" />
      {pageType && <DressScreen pageType={pageType} refreshes={refreshes} />}
      <ExchangePop />
      <NotEnoughCoinsPop
        isShow={notEnoughCoins.value}
        isLandscape={isLandscape}
        btnColor={colors.orange}
        hide={() => {
          notEnoughCoins.setFalse();
          openCoinGuide();
        }}
      />
      <Tips isLandscape={isLandscape} showAreaWidth={showAreaWidth} />
      <HarmonyNotSupported />
    </PageRoot>
  );
}

/** The rabbit's wardrobe: its room and its clothes, bought with coins. */
export function DressContainer() {
  const {name, params} = useRoute<RouteProp<RouteParams, 'DressSystem' | 'DressUp'>>();
  // A link can bring any parameters.
  const asked = Object.values(PageType).find(page => page === params?.dressPageType);
  const byDefault = name === 'DressUp' ? PageType.Outfits : PageType.Furniture;
  const productType = asked && params?.productType ? Number(params.productType) : undefined;
  const state = useDataState();
  const refreshes = useVisit(state, asked ?? byDefault, productType);
  return (
    <DataStateProvider value={state}>
      <Wardrobe refreshes={refreshes} />
    </DataStateProvider>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: NIGHT},
    navigation: {flexDirection: 'row'},
    wide: {flexGrow: 1},
    left: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: scaleSize(54, 70),
      paddingRight: scaleSize(12, 24),
      paddingVertical: scaleSize(3),
    },
    space: {flexGrow: 1},
    pages: {
      flexGrow: 1,
      flexDirection: 'row',
      justifyContent: 'center',
      gap: scaleSize(12),
      paddingVertical: scaleSize(3),
    },
    chip: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(4),
      height: scaleSize(30, 36),
      paddingLeft: scaleSize(6),
      paddingRight: scaleSize(10),
      borderRadius: scaleSize(18),
      backgroundColor: 'rgba(255, 255, 255, 0.2)',
    },
    coin: {width: scaleSize(20, 24), height: scaleSize(20, 24)},
    coins: {color: colors.white},
  });
