import React from 'react';
import {StyleSheet} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {TouchableScale} from '#/component';
import {growIn, Keyframes} from '#/component/Keyframes';
import {pictures} from '#/resource/generated';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {Drawing} from './Drawing';

/** Button back to the current lesson, in the corner on that side; shown while the lesson is out of view. */
export function PositionIndictor({scrollToCurrentLesson}: {scrollToCurrentLesson: () => void}) {
  const side = useAppSelector(({util}) => util.scrollToTop);
  if (side === 0) return null;
  const nudge = [0, side * scaleSize(5)].map(translateX => ({transform: [{translateX}]}));
  return (
    <Keyframes
      key={side}
      frames={growIn(0.6)}
      duration={180}
      style={[styles.corner, side < 0 ? {left: 0} : {right: 0}]}
    >
      <TouchableScale
        accessibilityLabel={byLang('回到当前课程', 'Back to my lesson')}
        activeScale={0.92}
        style={styles.centre}
        onPress={scrollToCurrentLesson}
      >
        <Drawing picture={pictures.strip_indictor} />
        <Keyframes frames={nudge} duration={600} loop="alternate" style={[styles.over, styles.centre]}>
          <Drawing picture={side < 0 ? pictures.strip_arrow : pictures.strip_arrow_right} />
          <Drawing picture={pictures.strip_rabbit_head} style={styles.over} />
        </Keyframes>
      </TouchableScale>
    </Keyframes>
  );
}

const styles = StyleSheet.create({
  corner: {position: 'absolute', bottom: 0},
  centre: {alignItems: 'center', justifyContent: 'center'},
  over: {position: 'absolute'},
});
