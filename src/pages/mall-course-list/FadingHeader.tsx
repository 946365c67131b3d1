import React, {useState} from 'react';
import {StyleSheet} from 'react-native';
import Reanimated, {
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize} from '#/common/ScreenUtils';
import {NavHeader, type NavHeaderProps} from '#/component/NavHeader';

/** For a list below a `FadingHeader`. */
export function useFadingHeader() {
  const scrollY = useSharedValue(0);
  const {top} = useSafeAreaInsets();
  const [height, setHeight] = useState(() => (top || 20) + scaleSize(44));
  const onScroll = useAnimatedScrollHandler(({contentOffset}) => scrollY.set(contentOffset.y), [scrollY]);
  return {onScroll, height, header: {scrollY, height, setHeight}};
}

type Props = Pick<NavHeaderProps, 'leftIcon'> & {
  title: string;
  scrollY: SharedValue<number>;
  height: number;
  setHeight(height: number): void;
};

/** Transparent at the start of the list, and opaque once the list has scrolled by the header's height. */
export function FadingHeader({title, scrollY, height, setHeight, leftIcon}: Props) {
  const ground = useAnimatedStyle(() => {
    const opacity = Math.min(Math.max(scrollY.get(), 0) / height, 1);
    return {backgroundColor: `rgba(109, 65, 245, ${opacity})`};
  }, [scrollY, height]);
  return (
    <Reanimated.View style={[styles.header, ground]} onLayout={event => setHeight(event.nativeEvent.layout.height)}>
      <NavHeader docFlow tintColor="white" title={title} leftIcon={leftIcon} />
    </Reanimated.View>
  );
}

const styles = StyleSheet.create({header: {position: 'absolute', top: 0, left: 0, right: 0}});
