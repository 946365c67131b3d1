import React, {memo, type ReactNode} from 'react';
import {StyleSheet, View, type ViewStyle} from 'react-native';
import Reanimated, {type AnimatedStyle} from 'react-native-reanimated';
import {platform} from '../../../common/platform';
import {Backdrop} from '../Backdrop';
import {NavHeader, type NavHeaderProps} from './NavHeader';

const AnimatedBackdrop = Reanimated.createAnimatedComponent(Backdrop);

type Props = Pick<NavHeaderProps, 'title' | 'tintColor'> & {
  /** Sets the opacity of the blurred background, which is invisible by default. */
  blurContainerAnimatedStyle?: AnimatedStyle<ViewStyle>;
  /** Accepted and ignored: this header always floats. */
  float?: boolean;
  children?: ReactNode;
};

/** A header over a page that scrolls below it. */
export const AnimatedNavHeader = memo(function AnimatedNavHeader({
  title,
  tintColor = 'white',
  blurContainerAnimatedStyle,
  children,
}: Props) {
  const isAndroid = platform.name === 'android';
  return (
    <View style={styles.header}>
      <AnimatedBackdrop
        blurType="light"
        blurAmount={isAndroid ? 100 : 8}
        overlayColor={isAndroid ? 'rgba(120,101,254,0.8)' : 'rgba(59,59,255, 0.8)'}
        style={[styles.ground, blurContainerAnimatedStyle]}
      />
      <NavHeader docFlow title={title} tintColor={tintColor}>
        {children}
      </NavHeader>
    </View>
  );
});

const styles = StyleSheet.create({
  header: {position: 'absolute', top: 0, left: 0, right: 0},
  ground: {...StyleSheet.absoluteFill, opacity: 0},
});
