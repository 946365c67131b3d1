import React, {Children, Fragment, isValidElement, type PropsWithChildren, type ReactNode} from 'react';
import {StyleSheet, View as WebView, type ViewProps, type ViewStyle} from 'react-native';
import {device} from '../device';

/** Props and styles that make React Native keep a native view. */
const keepingProp = /^(testID|nativeID|id|accessible|pointerEvents|on(?!Layout).+)$/;
const keepingStyle =
  /^(opacity|transform|zIndex|overflow|pointerEvents|elevation|boxShadow|shadowColor|border.*Width)$/;

/**
 * A phone drops a view that only does layout, and touches reach what lies below it. Copied for the views where that
 * is a fault: absolute layers that are made transparent to shield a screen.
 */
function isFlattenedShield(props: ViewProps, style: ViewStyle) {
  if (props.collapsable === false) return false;
  if (style.position !== 'absolute' || style.backgroundColor !== 'transparent') return false;
  return (
    !Object.keys(props).some(name => keepingProp.test(name)) &&
    !Object.keys(style).some(name => keepingStyle.test(name))
  );
}

/** Text outside `Text` throws on a phone. The browser's UI kit warns of a bare string only, not of `{count && …}`. */
function warnOfText(children: ReactNode, kinds = /number/) {
  Children.forEach(children, child => {
    if (isValidElement<PropsWithChildren>(child) && child.type === Fragment)
      warnOfText(child.props.children, /string|number/);
    else if (child !== '' && kinds.test(typeof child)) console.error(`Unexpected text node: ${child}`);
  });
}

/** Android draws a raised view over its siblings, and gives it their touches, whatever their order and `zIndex`. */
const lift = ({elevation = 0, zIndex = 0}: ViewStyle) =>
  elevation > 0 && device.settings.platform === 'android' && {zIndex: 1000 * elevation + zIndex};

/** For what needs the native view, such as a capture. */
const kept = {dataSet: {collapsable: 'false'}};

export function View(props: ViewProps) {
  if (__DEV__) warnOfText(props.children);
  const style: ViewStyle = StyleSheet.flatten(props.style) ?? {};
  // The browser's UI kit knows "box-none" only from a style sheet.
  const letsTouchesThrough = style.pointerEvents === 'box-none' || isFlattenedShield(props, style);
  const lifted = lift(style);
  return (
    <WebView
      {...props}
      {...(props.collapsable === false && kept)}
      style={letsTouchesThrough || lifted ? [props.style, letsTouchesThrough && styles.open, lifted] : props.style}
    />
  );
}

const styles = StyleSheet.create({open: {pointerEvents: 'box-none'}});
