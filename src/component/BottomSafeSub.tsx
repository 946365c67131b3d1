import React, {memo} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/** A spacer that keeps the end of a page above the phone's bottom inset. */
export const BottomSafeSub = memo(function BottomSafeSub({style}: {style?: StyleProp<ViewStyle>}) {
  return <View style={[{height: useSafeAreaInsets().bottom}, style]} />;
});
export default BottomSafeSub;
