import React, {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import LottieView from 'lottie-react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {TouchableScale} from '#/component/TouchableScale';
import {SimpleAnimations} from '#/component/SimpleAnimations';
import {Images} from '#/resource/Images';
import {motions} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {useLike} from './useLike';

type Props = {
  isLiked: boolean;
  videoId: string;
  currentSeconds: number;
  totalSeconds: number;
  /** Called with the state before the tap, after the server has replied. */
  onPress?(wasLiked: boolean): void;
};

const {LIKE_BUBBLE, LIKE_CHECKED, LIKE_UNCHECKED} = Images.VIDEO_EXPLAIN;

/** Towards the end of the video, a bubble asks for the like. */
export function LikeButton({isLiked: initial, videoId, currentSeconds, totalSeconds, onPress}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {isLiked, toggle} = useLike(videoId, initial);
  const [isAnimating, setAnimating] = useState(false);
  const isShownLiked = isLiked && !isAnimating;
  const isNearEnd = currentSeconds / totalSeconds > 0.8 && currentSeconds < totalSeconds - 1;

  async function press() {
    AnalyticsModule.clickEvent({
      eventName: 'VideoExplainLikeButton',
      eventDetail: String(isLiked),
      extraDetail: {module_name: `videoExplain-${videoId}`},
    });
    if (!isLiked) setAnimating(true);
    await toggle();
    onPress?.(isLiked);
  }

  return (
    <View style={styles.column}>
      <SimpleAnimations isVisible={!isShownLiked && isNearEnd}>
        <Image source={LIKE_BUBBLE.source} style={styles.bubble} />
      </SimpleAnimations>
      <View style={styles.box}>
        {isAnimating ? (
          <LottieView
            source={motions.like_video_explain}
            autoPlay
            loop={false}
            style={styles.picture}
            onAnimationFinish={() => setAnimating(false)}
          />
        ) : (
          <TouchableScale
            accessibilityLabel={byLang('点赞', 'Like')}
            aria-selected={isLiked}
            onPress={() => void press()}
          >
            <Image source={(isLiked ? LIKE_CHECKED : LIKE_UNCHECKED).source} style={styles.picture} />
          </TouchableScale>
        )}
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    column: {alignItems: 'flex-end'},
    bubble: {width: scaleSize_portrait(LIKE_BUBBLE.width), height: scaleSize_portrait(LIKE_BUBBLE.height)},
    box: {width: scaleSize_portrait(60), height: scaleSize_portrait(60)},
    picture: {width: scaleSize_portrait(60), height: scaleSize_portrait(60)},
  });
