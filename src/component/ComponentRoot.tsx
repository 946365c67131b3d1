import React, {memo, type ReactNode, type Ref} from 'react';
import {View, type ViewProps} from 'react-native';
import {useHdMode} from '#/common/ScreenUtils';

type Props = Omit<ViewProps, 'children'> & {landscapeView?: ReactNode; portraitView?: ReactNode; ref?: Ref<View>};

/** A part of a page whose two layouts differ in structure. */
export const ComponentRoot = memo(function ComponentRoot({landscapeView, portraitView, ...rest}: Props) {
  return <View {...rest}>{(useHdMode() && landscapeView) || portraitView}</View>;
});
export default ComponentRoot;
