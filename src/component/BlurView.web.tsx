import React from 'react';
import type {BlurViewProps} from './BlurView';

/** In a browser a page in a frame of its own can't blur what lies around it. */
export function BlurView({blurRadius = 3.5, backgroundColor = 'rgba(255, 255, 255, 0)', borderRadius}: BlurViewProps) {
  const filter = `blur(${blurRadius}px)`;
  return <div style={{flex: 1, backgroundColor, borderRadius, backdropFilter: filter, WebkitBackdropFilter: filter}} />;
}
export default BlurView;
