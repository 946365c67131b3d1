/*
 * Shows the rabbit in its current outfits inside a pressable area. The worn ids come from the
 * store, a previewed item may replace those of its part, and the list goes to `useDressedRabbit`,
 * which returns an animation once its pictures are embedded. That animation and the player ref
 * then go to `useRabbitStates`, which plays the segments through the ref and also decides whether
 * a press has an effect. Until the first animation is loaded the area is empty but already has its
 * size.
 */
import React, {memo, useRef} from 'react';
import {Pressable, StyleSheet, type LayoutChangeEvent, type StyleProp, type ViewStyle} from 'react-native';
import LottieView from 'lottie-react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import type {DressItem} from '#/data/types/dressUp';
import {partOf} from '#/managers/DressUpManager';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {buildDressedRabbitSource} from './buildDressedRabbitSource';
import {useDressedRabbit} from './useDressedRabbit';
import {RabbitAnimState, useRabbitStates} from './useRabbitStates';

export {buildDressedRabbitSource};

type Props = {
  /** Overrides the default size. */
  style?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  /** A tap makes the idle rabbit greet. */
  canClickChangeAnimation?: boolean;
  /** Shows `exchangeDressItem` instead of the outfit that is worn on the same part. */
  isPreviewing?: boolean;
  exchangeDressItem?: Pick<DressItem, 'id' | 'part'>;
  isHideShadow?: boolean;
};

/** The rabbit in the outfits that the kid has chosen. It greets, idles and jumps. */
export const DressUpPageRabbitLottie = memo(function DressUpPageRabbitLottie({
  style,
  onLayout,
  canClickChangeAnimation = false,
  isPreviewing = false,
  exchangeDressItem,
  isHideShadow = false,
}: Props) {
  const styles = useStyleSheet(makeStyles);
  const worn = useAppSelector(({user}) => user.cur_dress) ?? [];
  const tried = isPreviewing ? exchangeDressItem : undefined;
  // The tried item displaces whatever is worn on its part: if 11 and 12 are worn and 12 shares the
  // part of a tried 15, the list becomes [11, 15].
  const ids = tried ? [...worn.filter(id => partOf(id) !== tried.part), tried.id] : worn;
  // `ids` may be a new array at each render, since the hook compares the joined ids and not the
  // array.
  const source = useDressedRabbit('dressing_All', ids, isHideShadow);
  const player = useRef<LottieView>(null);
  const {state, greet} = useRabbitStates(player, source);

  return (
    <Pressable
      accessibilityRole={canClickChangeAnimation ? 'button' : 'image'}
      aria-label={byLang('小兔子', 'Rabbit')}
      disabled={!canClickChangeAnimation}
      onPress={greet}
      onLayout={onLayout}
      style={[styles.rabbit, style]}
    >
      {source && (
        <LottieView
          ref={player}
          source={source}
          autoPlay
          loop={state !== RabbitAnimState.HI}
          cacheComposition
          enableMergePathsAndroidForKitKatAndAbove
          style={StyleSheet.absoluteFill}
        />
      )}
    </Pressable>
  );
});

const makeStyles = () => StyleSheet.create({rabbit: {width: scaleSize_portrait(40), height: scaleSize_portrait(65)}});
