import React, {useEffect, useMemo, useRef} from 'react';
import {Animated, TouchableOpacity} from 'react-native';
import {useIsFocused} from '@react-navigation/native';
import {isHdMode, scaleSize} from '#/common/ScreenUtils';
import {Image} from '#/component/AppImage';
import {ErrorBoundary} from '#/component/ErrorBoundary';
import {ZipLottie, type ZipLottieHandle} from '#/component/ZipLottie';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {serverPicture} from '#/utils/serverPicture';
import {layOutEntries, type EntryLook} from './entryLayout';
import {useStepAside} from './useStepAside';

const AnimatedTouchable = Animated.createAnimatedComponent(TouchableOpacity);

function open({id, url}: EntryLook) {
  AnalyticsModule.appClick({$element_id: 'New_User_Interest_Home_Float', $element_content: id});
  void UrlNavigationService.getInstance().handleUrl(url);
}

type AnimationProps = Pick<EntryLook, 'style'> & {uri: string; fade: Animated.Value; isPaused: boolean};

function EntryAnimation({uri, style, fade, isPaused}: AnimationProps) {
  const player = useRef<ZipLottieHandle>(null);
  useEffect(() => player.current?.[isPaused ? 'pause' : 'resume'](), [isPaused]);
  return (
    <Animated.View style={{opacity: fade}}>
      <ZipLottie ref={player} zipSource={serverPicture(uri)} style={style} loop />
    </Animated.View>
  );
}

/** The server's floating entries. They step aside while the home scrolls; in the HD layout they only fade. */
export function MarketingAppEntry({isScrolling}: {isScrolling: boolean}) {
  const entries = useAppSelector(({user}) => user.overlayData);
  const isHd = isHdMode();
  const isFocused = useIsFocused();
  const {looks, offsets} = useMemo(() => layOutEntries(entries ?? [], isHd, scaleSize), [entries, isHd]);
  const {slide, fade, isAside} = useStepAside(isScrolling, offsets);
  useEffect(() => {
    for (const {id} of entries ?? []) AnalyticsModule.track('home_overlay_float', {$element_content: id});
  }, [entries]);

  const lastAnimated = looks.findLast(({content}) => content?.type === 'LOTTIE');
  return looks.map(look => {
    const {id, containerStyle, style, content} = look;
    return (
      <ErrorBoundary key={id} fallback={null}>
        <AnimatedTouchable
          accessibilityRole="button"
          accessibilityLabel={byLang('惊喜活动', 'A surprise')}
          style={[containerStyle, !isHd && {transform: [{translateX: slide}]}]}
          onPress={() => open(look)}
        >
          {content?.type === 'IMAGE' && <Image source={content.source} style={style} />}
          {content?.type === 'LOTTIE' && (
            <EntryAnimation
              uri={content.source.uri}
              style={style}
              fade={fade}
              isPaused={look === lastAnimated && (isAside || !isFocused)}
            />
          )}
        </AnimatedTouchable>
      </ErrorBoundary>
    );
  });
}
