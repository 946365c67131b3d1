import React, {type ReactNode} from 'react';
import {StatusBar, StyleSheet, View, type ColorValue, type ViewStyle} from 'react-native';
import {scaleSize, useDimensions} from '#/common/ScreenUtils';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {LinearGradient, type GradientColours} from '../LinearGradient';
import {BackButton} from './BackButton';
import {Title} from './Title';

export type NavHeaderProps = {
  /** Colour of the back arrow and of a text title. Black also makes the status bar's content dark. */
  tintColor?: string;
  title?: ReactNode;
  /** In design units of the portrait layout; 3 less in landscape. */
  titleSize?: number;
  /** Height of the row below the status bar, in points. */
  height?: number;
  /** Whether the header takes its place in the layout, or lies over the page. */
  docFlow?: boolean;
  bgColor?: ColorValue;
  hdOpacity?: number;
  zIndex?: number;
  /** A ground that changes its colour from top to bottom, in place of `bgColor` and `hdOpacity`. */
  linearProps?: GradientColours;
  /** In place of the back button. */
  leftIcon?: () => ReactNode;
  /** In place of the way back in the navigation. */
  goBack?: () => void;
  /** Follows the status bar when it changes its height. */
  unLockStatusBarSizeChange?: boolean;
  pointerEvents?: ViewStyle['pointerEvents'];
  /** Stands at the right end. */
  children?: ReactNode;
};

/** The `leftIcon` of a page that nothing leads back from. */
export const noButton = () => <View />;

const black = ['black', '#000000', 'rgb(0, 0, 0)'];

/** Back button, title and what else belongs to the top of a screen, under the status bar. */
export function NavHeader({
  tintColor,
  title,
  titleSize,
  height = scaleSize(44),
  docFlow = false,
  bgColor,
  hdOpacity,
  zIndex,
  linearProps = {},
  pointerEvents = docFlow ? 'auto' : 'box-none',
  leftIcon,
  goBack,
  unLockStatusBarSizeChange = false,
  children,
}: NavHeaderProps) {
  const {top} = useInitialSafeAreaInsets(unLockStatusBarSizeChange);
  const {isLandscape} = useDimensions();
  const statusBarHeight = isLandscape ? 20 : top || StatusBar.currentHeight || 20;
  const defaultTitleSize = isLandscape ? 22 : 17;
  const size = titleSize ? titleSize - (isLandscape ? 3 : 0) : defaultTitleSize;

  const content = (
    <>
      <StatusBar
        barStyle={black.includes(tintColor ?? '') ? 'dark-content' : 'light-content'}
        hidden={false}
        translucent
        backgroundColor="transparent"
        showHideTransition="fade"
      />
      <View style={[styles.wide, {height: statusBarHeight, pointerEvents}]} />
      <View style={[styles.wide, styles.row, {height, pointerEvents}]}>
        {leftIcon?.() || <BackButton isLandscape={isLandscape} tintColor={tintColor} goBack={goBack} />}
        {typeof title === 'string' ? <Title text={title} color={tintColor} size={size} /> : title}
        {/* It lies over the title, which can be a button. */}
        <View style={[styles.right, {pointerEvents: pointerEvents === 'none' ? 'none' : 'box-none'}]}>{children}</View>
      </View>
    </>
  );
  const place = [styles.wide, {pointerEvents}, !docFlow && styles.over, Boolean(zIndex) && {zIndex}];
  if (Object.keys(linearProps).length) {
    return (
      <LinearGradient {...linearProps} style={place}>
        {content}
      </LinearGradient>
    );
  }
  return <View style={[place, {backgroundColor: bgColor, opacity: hdOpacity}]}>{content}</View>;
}

const styles = StyleSheet.create({
  wide: {width: '100%'},
  over: {position: 'absolute', top: 0},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  right: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
});
