import React, {memo} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/** Keeps the end of a page clear of the phone's lower edge. */
export const BottomSafeSub = memo(function BottomSafeSub({style}: {style?: StyleProp<ViewStyle>}) {
  return <View style={[{height: useSafeAreaInsets().bottom}, style]} />;
});
export default BottomSafeSub;
