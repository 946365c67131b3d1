import React, {memo} from 'react';
import {StyleSheet, type ViewStyle} from 'react-native';
import Reanimated, {type CSSTransitionProperties} from 'react-native-reanimated';
import {scaleSize} from '#/common/ScreenUtils';
import {DressUpPageRabbitLottie} from '#/component/DressUpPageRabbitLottie';
import type {FurnitureType} from '#/data/DataType';
import {PageType, SubFurnitureType} from '#/data/Enumerations';
import type {DressItem} from '#/data/types/dressUp';

type Props = {
  pageType: PageType;
  /** The type of furniture that is previewed in the room, which hides the rabbit. */
  previewType: FurnitureType | SubFurnitureType;
  /** The previewed outfit. */
  previewDressItem?: DressItem;
};

const length = (phone: number, landscape: number, tablePortrait = phone) =>
  scaleSize({portrait: phone, tablePortrait, landscape});

function placeOn(pageType: PageType): ViewStyle {
  if (pageType === PageType.Furniture) {
    return {width: length(119, 226, 140), height: length(187, 355, 220), marginBottom: 0};
  }
  return {width: length(235, 353), height: length(285, 428), marginBottom: length(6, 35, 13)};
}

/** Holds the rabbit, which is smaller in its room than among the outfits. */
export const AnimationRabbit = memo(function AnimationRabbit({pageType, previewType, previewDressItem}: Props) {
  const isHidden = pageType === PageType.Furniture && previewType !== SubFurnitureType.blank;
  return (
    <Reanimated.View style={[resizing, placeOn(pageType), isHidden && styles.hidden]}>
      <DressUpPageRabbitLottie
        canClickChangeAnimation
        exchangeDressItem={previewDressItem}
        isPreviewing={Boolean(previewDressItem)}
        style={styles.rabbit}
      />
    </Reanimated.View>
  );
});

const resizing: CSSTransitionProperties = {
  transitionProperty: ['width', 'height', 'marginBottom'],
  transitionDuration: 500,
  // Two frames, so that the page can change first.
  transitionDelay: 32,
  transitionTimingFunction: 'ease-in-out',
};
const styles = StyleSheet.create({hidden: {display: 'none'}, rabbit: {width: '100%', height: '100%'}});
