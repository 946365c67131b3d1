import React, {useLayoutEffect, useRef} from 'react';
import {View, type ViewProps} from 'react-native';
import {engine} from './index';

/** The engine's view, as the app mounts it by name. */
export function CocosView({alpha, style, ...props}: ViewProps & {alpha: number}) {
  // In a browser a view is an element.
  const frame = useRef<View & HTMLElement>(null);
  useLayoutEffect(() => engine.showIn(frame.current!), []);
  return <View ref={frame} {...props} style={[style, {opacity: alpha}]} />;
}
