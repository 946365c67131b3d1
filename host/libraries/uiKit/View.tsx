import React, {Children, Fragment, isValidElement, type PropsWithChildren, type ReactNode} from 'react';
import {StyleSheet, View as WebView, type ViewProps} from 'react-native';

/** Props and styles that make React Native keep a native view. */
const keepingProp = /^(testID|nativeID|id|accessible|pointerEvents|on(?!Layout).+)$/;
const keepingStyle =
  /^(opacity|transform|zIndex|overflow|pointerEvents|elevation|boxShadow|shadowColor|border.*Width)$/;

/**
 * A phone drops a view that only does layout, and touches reach what lies below it. Copied for the views where that
 * is a fault: absolute layers that are made transparent to shield a screen.
 */
function isFlattenedShield(props: ViewProps) {
  if (!props.style || props.collapsable === false) return false;
  const style = StyleSheet.flatten(props.style);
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

export function View(props: ViewProps) {
  if (__DEV__) warnOfText(props.children);
  return <WebView {...props} style={isFlattenedShield(props) ? [props.style, styles.flattened] : props.style} />;
}

const styles = StyleSheet.create({flattened: {pointerEvents: 'box-none'}});
