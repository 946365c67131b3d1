import {useRef} from 'react';
import type {LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {useDimensions} from '#/common/ScreenUtils';
import {useTabBarHeight} from '#/component/BottomTabBarSub';
import type {WavingRabbitRef} from './WavingRabbit';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** The rabbit waves each time that it comes into view. Only checked when scrolling stops. */
export function useRabbit() {
  const rabbit = useRef<WavingRabbitRef>(null);
  /** Of the row in which it stands, within the scrolled content. */
  const rabbitRect = useRef({y: 0, height: 0});
  const offset = useRef(0);
  const isSeen = useRef(false);
  const visibleHeight = useDimensions().height - useTabBarHeight();

  /** It counts as in view when at most its feet are covered. */
  function checkIsRabbitInViewPort() {
    const {y, height} = rabbitRect.current;
    const top = y - offset.current;
    const wasSeen = isSeen.current;
    isSeen.current = top > 0 && top + 0.75 * height < visibleHeight;
    if (isSeen.current && !wasSeen) rabbit.current?.wave();
  }
  function rest({nativeEvent}: ScrollEvent) {
    offset.current = nativeEvent.contentOffset.y;
    if (rabbitRect.current.height > 0) checkIsRabbitInViewPort();
  }
  return {
    rabbit,
    onRabbitLayout({nativeEvent}: LayoutChangeEvent) {
      rabbitRect.current = nativeEvent.layout;
      checkIsRabbitInViewPort();
    },
    onMomentumScrollEnd: rest,
    /** A slow drag on iOS, and a mouse, end without momentum. */
    onScrollEndDrag: rest,
  };
}
