import React, {type ReactNode} from 'react';
import {StatusBar, StyleSheet, View} from 'react-native';
import {useAnimatedScrollHandler, useAnimatedStyle, useSharedValue, type SharedValue} from 'react-native-reanimated';
import {platform} from '../../../common/platform';
import {scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Loading} from '#/component/Loading';
import {NavHeader} from '#/component/NavHeader';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {useViewTag} from '#/hooks/useViewTag';
import {AnimatedBlurView} from '#/pages/game-list/animated';
import {PageRoot} from '#/pages/PageRoot';
import {Background} from './Background';

/** Height of the header, which covers the top of the scrolled content. */
export const useHeaderHeight = () => (useInitialSafeAreaInsets().top || StatusBar.currentHeight || 20) + scaleSize(44);

/** For the list in a `Shell`. The offset stays on the animation thread, so scrolling does not render the page. */
export function useScroll() {
  const offset = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({contentOffset}) => offset.set(contentOffset.y));
  return {offset, onScroll};
}

/** The header's background, visible as soon as the content has scrolled. */
function HeaderBlur({offset}: {offset: SharedValue<number>}) {
  const height = useHeaderHeight();
  const shown = useAnimatedStyle(() => ({opacity: offset.get() > 0 ? 1 : 0}));
  const isAndroid = platform.name === 'android';
  return (
    <AnimatedBlurView
      blurType="light"
      blurAmount={isAndroid ? 100 : 8}
      overlayColor={isAndroid ? 'rgba(120,101,254,0.8)' : 'rgba(59,59,255, 0.8)'}
      style={[styles.top, {height}, shown]}
    />
  );
}

interface Props {
  title: string;
  /** At the right end of the header. */
  button?: ReactNode;
  /** From `useScroll`. */
  offset: SharedValue<number>;
  /** Covers the page below its header while a request runs. */
  isBusy: boolean;
  children: ReactNode;
}

/** A page of the explanation area: night sky, content that scrolls, and a header that blurs it. */
export function Shell({title, button, offset, isBusy, children}: Props) {
  const [blurBackgroundViewTag, noteRoot] = useViewTag();
  return (
    <PageRoot ref={noteRoot} titleBar={null} background={<Background />} style={styles.page}>
      {children}
      {Boolean(blurBackgroundViewTag) && <HeaderBlur offset={offset} />}
      {isBusy && <Loading />}
      <View style={styles.top}>
        <NavHeader docFlow tintColor="white" title={title}>
          {button}
        </NavHeader>
      </View>
    </PageRoot>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: colors.violet},
  top: {position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0},
});
