import React from 'react';
import type {BlurViewProps} from '@sbaiahmed1/react-native-blur';
import {View} from 'react-native';

/** Largest radius. Phones take amounts up to 100, but blur less strongly than a browser. */
const most = 25;

/** Phones add this colour to a dark blur, whatever the overlay colour is. */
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
