/*
 * Stacks the preview above the panel with the levels, inside the shared frame. Unlike the wide
 * layout it draws no arrows itself: the preview gets `changeGameInfo`, the index and the ids, and
 * handles the change of game. The frame gets no share handler, which leaves out that button.
 */
import React from 'react';
import {View} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {Frame} from './Frame';
import type {GameDetailProps} from './types';
import SlideFadeImage from './views/SlideFadeImage';
import {SlideFadeLevels} from './views/SlideFadeLevels';

/** The preview over the panel. Phones offer no share here. */
export function PortraitGameDetail({
  currentPopupInfo,
  currentPopupIndex,
  popupIds,
  isNext,
  changeGameInfo,
  ...props
}: GameDetailProps) {
  // The inset is added to the padding because the frame's page fills the screen, so the preview
  // would otherwise begin under a notch.
  const {top} = useInitialSafeAreaInsets();
  return (
    <Frame bgAnimatedStyle={props.bgAnimatedStyle} onClosePress={props.onClosePress}>
      <View style={{paddingTop: top + scaleSize_portrait(14), paddingBottom: scaleSize_portrait(14)}}>
        <SlideFadeImage
          sources={currentPopupInfo}
          direction={isNext ? 'next' : 'previous'}
          changeGameInfo={changeGameInfo}
          currentPopupIndex={currentPopupIndex}
          popupIds={popupIds}
        />
      </View>
      <SlideFadeLevels
        sources={currentPopupInfo}
        difficultyIndex={props.difficultyIndex}
        changeDifficulty={props.changeDifficulty}
        onPlayLevels={props.onPlayLevels}
        onPlayEndlessOrProgress={props.onPlayEndlessOrProgress}
      />
    </Frame>
  );
}
