import React, {memo, useEffect, useRef, useState} from 'react';
import {Pressable, StyleSheet, type LayoutChangeEvent, type StyleProp, type ViewStyle} from 'react-native';
import LottieView, {type AnimationObject} from 'lottie-react-native';
import {DRESS_UP, RESOURCE_PACK_PATH, RESOURCES_PACK_IN_WRITABLEPATH} from '#/common/Constants';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import type {DressItem} from '#/data/types/dressUp';
import {partOf} from '#/managers/DressUpManager';
import {motions} from '#/resource/generated';
import {useAppSelector} from '#/state/AppStore';
import {byLang, newest} from '#/utils';
import {getAssetsPath, getWritablePath} from '#/utils/FileUtils';
import {itemFolders} from '#/utils/itemPicture';
import {embedPictures} from '#/utils/lottieFiles';
import {logFailure} from '#/utils/logFailure';
import {buildDressedRabbitSource, SHADOW} from './buildDressedRabbitSource';
import {RabbitAnimState, useRabbitStates} from './useRabbitStates';

export {buildDressedRabbitSource};

const RABBIT_PICTURES = 'lottie_res/images/dress/';
const ownPictures: unknown[] = [SHADOW, ...Object.values(DRESS_UP).flat()];
const foldersOf = (picture: unknown) =>
  ownPictures.includes(picture)
    ? [getAssetsPath(RABBIT_PICTURES)]
    : [
        getWritablePath(RESOURCE_PACK_PATH + itemFolders.Outfits),
        getAssetsPath(RESOURCES_PACK_IN_WRITABLEPATH + itemFolders.Outfits),
      ];

/** The rabbit keeps its former outfit until the pictures of the new one are read. */
function useDressedRabbit(ids: readonly number[], isHideShadow: boolean) {
  const [rabbit, setRabbit] = useState<AnimationObject>();
  const request = useRef(0);
  // Each sync brings a new list, mostly with the same outfits.
  const key = ids.join();
  useEffect(() => {
    const isLatest = newest(request);
    void logFailure('The dressing of the rabbit', async () => {
      const dressed = buildDressedRabbitSource(motions.dressing_All, key.split(',').map(Number), isHideShadow);
      const source = await embedPictures(dressed, foldersOf);
      if (isLatest()) setRabbit(source);
    });
  }, [key, isHideShadow]);
  return rabbit;
}

type Props = {
  /** Over the default size. */
  style?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  /** A tap makes the idle rabbit greet. */
  canClickChangeAnimation?: boolean;
  /** `exchangeDressItem` is tried on, in place of what is worn there. */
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
  const ids = tried ? [...worn.filter(id => partOf(id) !== tried.part), tried.id] : worn;
  const source = useDressedRabbit(ids, isHideShadow);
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
          imageAssetsFolder={RABBIT_PICTURES}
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
