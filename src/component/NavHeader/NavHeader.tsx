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
  /** Whether the header takes up space in the layout. Otherwise it covers the top of the page. */
  docFlow?: boolean;
  bgColor?: ColorValue;
  hdOpacity?: number;
  zIndex?: number;
  /** A gradient background, instead of `bgColor` and `hdOpacity`. */
  linearProps?: GradientColours;
  /** Replaces the back button. */
  leftIcon?: () => ReactNode;
  /** Called instead of going back in the navigation. */
  goBack?: () => void;
  /** Adapts to changes of the status bar's height. */
  unLockStatusBarSizeChange?: boolean;
  pointerEvents?: ViewStyle['pointerEvents'];
  /** Rendered at the right end. */
  children?: ReactNode;
};

/** The `leftIcon` of a page without a way back. */
export const noButton = () => <View />;

const black = ['black', '#000000', 'rgb(0, 0, 0)'];

/** The header of a screen, below the status bar: back button, title, and further controls as `children`. */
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
        {typeof title === 'string' ? title !== '' && <Title text={title} color={tintColor} size={size} /> : title}
        {/* Covers the title, so it must let touches through: the title can be a button. */}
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
