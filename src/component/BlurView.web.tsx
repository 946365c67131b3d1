import React from 'react';
import type {BlurViewProps} from './BlurView';

/** A CSS filter for browsers, where a web view is an iframe and cannot blur the content behind it. */
export function BlurView({blurRadius = 3.5, backgroundColor = 'rgba(255, 255, 255, 0)', borderRadius}: BlurViewProps) {
  const filter = `blur(${blurRadius}px)`;
  return <div style={{flex: 1, backgroundColor, borderRadius, backdropFilter: filter, WebkitBackdropFilter: filter}} />;
}
export default BlurView;
