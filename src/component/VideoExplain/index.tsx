import React, {useEffect, useState} from 'react';
import {Animated, StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {useReducedMotion} from 'react-native-reanimated';
import {FullWindowOverlay} from 'react-native-screens';
import {platform} from '../../../common/platform';
import {useDimensions} from '#/common/ScreenUtils';
import {ErrorBoundary} from '#/component/ErrorBoundary';
import type {VideoExplainState} from '#/data/types/store';
import {useAppSelector} from '#/state/AppStore';
import {hideVideoExplain} from '#/state/actions/CocosActions';
import {Explanation} from './Explanation';

/** In ms. */
const SLIDE = 300;

/** A request of a game, with its own callback. */
type Request = Omit<VideoExplainState, 'isVideoExplainVisible'> & {count: number};

/** Slides over the whole app when a game asks for the explanation of a problem, and out again when that is closed. */
export function VideoExplain() {
  const {
    isVideoExplainVisible: isOpen,
    videoExplainModel,
    callback,
  } = useAppSelector(({common}) => common.videoExplain);
  /** The visible request, from the start of the slide onto the screen to the end of the slide off it. */
  const [shown, setShown] = useState<Request>();
  const [inPlace, setInPlace] = useState<Request>();
  /** Horizontal offset from the final position, in window widths. */
  const [offset] = useState(() => new Animated.Value(1));
  const {width} = useDimensions();
  const isStill = useReducedMotion();

  if (isOpen && (shown?.videoExplainModel !== videoExplainModel || shown.callback !== callback)) {
    setShown({videoExplainModel, callback, count: (shown?.count ?? 0) + 1});
  }

  useEffect(() => {
    if (!shown) return undefined;
    const slide = Animated.timing(offset, {
      toValue: isOpen ? 0 : 1,
      duration: isStill ? 0 : SLIDE,
      useNativeDriver: true,
    });
    slide.start(({finished}) => {
      if (!finished) return;
      if (isOpen) setInPlace(shown);
      else setShown(undefined);
    });
    return () => slide.stop();
  }, [isOpen, shown, offset, isStill]);

  if (!shown) return null;
  const answerGame = () => shown.callback?.();
  function giveUp() {
    answerGame();
    hideVideoExplain();
  }

  const overlay = (
    <GestureHandlerRootView style={styles.layer}>
      <Animated.View style={[styles.page, {transform: [{translateX: Animated.multiply(offset, width)}]}]}>
        <ErrorBoundary key={shown.count} fallback={null} onError={giveUp}>
          <Explanation
            model={shown.videoExplainModel}
            answerGame={answerGame}
            isInPlace={inPlace === shown}
            close={hideVideoExplain}
          />
        </ErrorBoundary>
      </Animated.View>
    </GestureHandlerRootView>
  );
  // On iOS a game's page is a modal, which covers everything outside of the navigation.
  return platform.name === 'ios' ? <FullWindowOverlay>{overlay}</FullWindowOverlay> : overlay;
}

const styles = StyleSheet.create({
  layer: {...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'box-none'},
  page: {flex: 1},
});
