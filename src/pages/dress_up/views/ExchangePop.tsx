import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import Reanimated, {FadeIn, FadeOut, SlideInDown, SlideOutDown} from 'react-native-reanimated';
import {getBottomSafeAreaHeight, getStatusBarHeight, isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H18, H22} from '#/component';
import {useFirstPress} from '#/component/pop_up_views/notice/useFirstPress';
import {TouchableScale} from '#/component/TouchableScale';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {Images} from '#/resource/Images';
import {byLang} from '#/utils';
import {endPreview} from '../DressScreen/visit';
import {images} from '../images';
import {
  DressSystemMap,
  NIGHT,
  PageType,
  useIsShowExchangePopState,
  useIsShowNotEnoughCoinsPopState,
  useNavigationHeightState,
  usePopupParamState,
  useSharedState,
  useShowAreaState,
  type PopupParam,
} from '../Provider';
import {ItemPicture} from './ItemPicture';

/** Price of what the popup offers. */
export function paramMatch(param?: PopupParam) {
  if (!param?.item) return 0;
  return param.type === PageType.Furniture ? param.item.data.cost : param.item.cost;
}

function pictureOf({type, item}: PopupParam) {
  if (!item) return undefined;
  return type === PageType.Furniture
    ? FurnitureManager.getInstance().getFurnitureIcon(item.id, 'preview')
    : DressUpManager.getInstance().getDressIcon(item.id, 'exchange')[0];
}

type ButtonProps = {picture: (typeof images)['CANCEL1']; label: string; onPress: () => void};

function PictureButton({picture, label, onPress}: ButtonProps) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale activeScale={0.94} style={styles.button} onPress={onPress}>
      <Image source={picture.source} style={styles.ground} />
      <H18 numberOfLines={1} style={styles.label}>
        {label}
      </H18>
    </TouchableScale>
  );
}

/** Covers the shop, so that the kid sees the item on the rabbit or in the room. */
function Offer() {
  const styles = useStyleSheet(makeStyles);
  const state = useSharedState();
  const [param] = usePopupParamState();
  const [[width, height]] = useShowAreaState();
  const [navigationHeight] = useNavigationHeightState();
  const notEnoughCoins = useIsShowNotEnoughCoinsPopState();
  const first = useFirstPress();
  const isFurniture = param.type === PageType.Furniture;

  const confirm = first(() => {
    if (param.hasEnoughCoins) return param.buyFn?.();
    endPreview(state);
    return notEnoughCoins.setTrue();
  });
  const place = isHdMode() ? {top: navigationHeight, left: width} : {top: navigationHeight + height, left: 0};
  return (
    <>
      <Reanimated.View
        entering={FadeIn}
        exiting={FadeOut}
        style={[styles.header, {height: navigationHeight, paddingTop: getStatusBarHeight()}]}
      >
        <H22 style={styles.title}>
          {isFurniture
            ? byLang('放进小屋吗？', 'Put it in the room?')
            : byLang('穿上试试，喜欢吗？', 'Do you like this outfit?')}
        </H22>
      </Reanimated.View>
      <Reanimated.View
        entering={SlideInDown}
        exiting={SlideOutDown}
        style={[
          styles.panel,
          place,
          {
            paddingBottom: scaleSize(16) + getBottomSafeAreaHeight(),
            backgroundColor: DressSystemMap[param.type].color.third,
          },
        ]}
      >
        <View style={styles.column}>
          <View style={styles.tile}>
            <ItemPicture kind={param.type} source={pictureOf(param)} style={styles.picture} />
          </View>
          <View style={styles.price}>
            <Image source={Images.DRESS.COIN.source} style={styles.coin} />
            <H22 style={styles.title}>{paramMatch(param)}</H22>
          </View>
        </View>
        <View style={styles.buttons}>
          <PictureButton
            picture={isFurniture ? images.CANCEL2 : images.CANCEL1}
            label={byLang('不要', 'No')}
            onPress={() => endPreview(state)}
          />
          <PictureButton
            picture={isFurniture ? images.CONFIRM2 : images.CONFIRM1}
            label={byLang('兑换', 'Get it')}
            onPress={confirm}
          />
        </View>
      </Reanimated.View>
    </>
  );
}

/** Asks before coins are spent. */
export function ExchangePop() {
  const {value: isShown} = useIsShowExchangePopState();
  return (
    isShown && (
      // `collapsable` keeps the native view; without it touches would pass through the layer.
      <View collapsable={false} style={StyleSheet.absoluteFill}>
        <Offer />
      </View>
    )
  );
}

const makeStyles = () => {
  const button = {width: scaleSize(132, 170), height: scaleSize(52.8, 68)};
  return StyleSheet.create({
    header: {
      position: 'absolute',
      top: 0,
      left: 0,
      right: 0,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: NIGHT,
    },
    title: {color: colors.white},
    panel: {
      position: 'absolute',
      right: 0,
      bottom: 0,
      alignItems: 'center',
      gap: scaleSize(14, 40),
      justifyContent: 'center',
      paddingTop: scaleSize(16),
    },
    column: {flexShrink: 1, alignSelf: 'stretch', alignItems: 'center', gap: scaleSize(8, 16)},
    tile: {
      flexShrink: 1,
      height: scaleSize(170, 300),
      aspectRatio: 1,
      padding: scaleSize(12),
      borderRadius: scaleSize(28, 40),
      backgroundColor: colors.white,
    },
    picture: {width: '100%', height: '100%'},
    price: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(6)},
    coin: {width: scaleSize(24, 30), height: scaleSize(24, 30)},
    buttons: {flexDirection: 'row', gap: scaleSize(24, 40)},
    button: {
      ...button,
      alignItems: 'center',
      justifyContent: 'center',
      paddingLeft: scaleSize(30, 40),
      paddingRight: scaleSize(8),
      paddingBottom: scaleSize(6),
    },
    ground: {...button, position: 'absolute', top: 0, left: 0},
    label: {color: colors.white},
  });
};
