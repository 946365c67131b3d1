import React from 'react';
import type {BlurViewProps} from '@sbaiahmed1/react-native-blur';
import {View} from 'react-native';

/** A browser blurs stronger than a phone, whose amounts go up to 100. */
const most = 25;

/** A phone lays it over a dark blur, whatever the overlay's colour is. */
const darkness = 'rgba(26, 22, 22, 0.47)';

/** Blurs what the page shows behind it. */
export function BlurView({blurType, blurAmount = 10, overlayColor, style, children, ...rest}: BlurViewProps) {
  const filter: object = {
    backdropFilter: `blur(${Math.min(blurAmount, most)}px)`,
    ...(blurType === 'dark' && {backgroundImage: `linear-gradient(${darkness}, ${darkness})`}),
  };
  return (
    <View {...rest} style={[style, {backgroundColor: overlayColor}, filter]}>
      {children}
    </View>
  );
}
