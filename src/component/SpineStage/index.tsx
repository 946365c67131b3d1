import React, {useImperativeHandle, useRef, useState, type ReactNode} from 'react';
import {Image, StyleSheet, type ImageSourcePropType} from 'react-native';
import {SpineAnimationModule} from '../../../modules/SpineAnimationModule';
import {useTimeout} from '#/hooks/useTimeout';
import {Log} from '#/utils/LogUtils';
import {SpineAnimationView, type SpineAnimationProps, type SpineHandle} from '../SpineAnimationView';
import {Slide, SlideIn} from './SlideIn';

/** In ms: the wait beyond the edge, and the length of an animation when only the still picture is shown. */
const HOLD = 500;
const STILL_DURATION = 1500;

type Props = Omit<SpineAnimationProps, 'onAnimationComplete' | 'onError'> & {
  /** Shown when the figure cannot be played. Its animations then still end, after a fixed time. */
  still?: ImageSourcePropType;
  isLeaving?: boolean;
  /** Called when the slide starts, when it has ended, and when the figure has left the screen. */
  onEnter?: () => void;
  onArrive?: () => void;
  onLeft?: () => void;
  onAnimationEnd?: (name: string) => void;
  /** Rendered behind the figure, and slides with it. */
  children?: ReactNode;
};

/** An animated figure that slides onto the screen, performs and leaves. */
export function SpineStage({ref, style, still, isLeaving, children, ...props}: Props) {
  const {onEnter, onArrive, onLeft, onAnimationEnd, ...figure} = props;
  const view = useRef<SpineHandle>(null);
  const [isStill, setStill] = useState(!SpineAnimationModule?.setAnimation);
  const [playing, setPlaying] = useState({name: figure.animationName, loop: figure.loop});

  useImperativeHandle(ref, () => ({
    setAnimation(track, name, loop) {
      view.current?.setAnimation(track, name, loop);
      setPlaying({name, loop});
    },
    toggleSkin: name => view.current?.toggleSkin(name),
  }));

  // Timers, not the slide's callbacks: with reduced motion the slide ends at once.
  useTimeout(onEnter, Slide.start + HOLD);
  useTimeout(onArrive, Slide.start + HOLD + Slide.in);
  useTimeout(onLeft, isLeaving ? Slide.out : null);
  const {name, loop} = playing;
  useTimeout(() => name && onAnimationEnd?.(name), isStill && !loop ? STILL_DURATION : null, playing);

  return (
    <SlideIn hold={HOLD} isLeaving={isLeaving} style={style}>
      {children}
      {isStill ? (
        still && <Image source={still} resizeMode="contain" style={styles.figure} />
      ) : (
        <SpineAnimationView
          {...figure}
          ref={view}
          style={styles.figure}
          onAnimationComplete={({nativeEvent}) => onAnimationEnd?.(nativeEvent.animationName)}
          onError={({nativeEvent}) => {
            Log.w(`The figure in ${figure.assetsPath} cannot be played : `, nativeEvent.message);
            setStill(true);
          }}
        />
      )}
    </SlideIn>
  );
}

const styles = StyleSheet.create({figure: {position: 'absolute', width: '100%', height: '100%'}});
