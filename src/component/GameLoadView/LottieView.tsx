import React, {memo} from 'react';
import Player, {type LottieViewProps} from 'lottie-react-native';

type Props = Pick<LottieViewProps, 'source' | 'autoPlay' | 'loop' | 'style' | 'onAnimationFinish'>;

/** Re-renders only when one of its own props changes. */
export const LottieView = memo(function LottieView(props: Props) {
  return <Player {...props} />;
});
