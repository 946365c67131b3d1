import React, {memo} from 'react';
import {StatusBar, type StatusBarProps} from 'react-native';
import {useIsFocused} from '@react-navigation/native';

/** Settings of the status bar that hold while the screen is in front. */
export const FocusAwareStatusBar = memo(function FocusAwareStatusBar(props: StatusBarProps) {
  return useIsFocused() && <StatusBar {...props} />;
});
export default FocusAwareStatusBar;
