import React, {type ComponentProps} from 'react';
import {Switch as BrowserSwitch} from 'react-native-web';

/** On a phone the thumb has one colour, on or off; the browser's UI kit asks for two. */
export function Switch(props: ComponentProps<typeof BrowserSwitch>) {
  const colours = {activeThumbColor: props.thumbColor};
  return <BrowserSwitch {...props} {...colours} />;
}
