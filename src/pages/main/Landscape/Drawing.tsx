import React from 'react';
import type {ImageRequireSource} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {Image, type ImageProps} from '#/component/AppImage';

type Props = Omit<ImageProps, 'source'> & {picture: {source: ImageRequireSource; width: number; height: number}};

/** One of the app's pictures, in the size for which it is drawn. */
export function Drawing({picture: {source, width, height}, style, ...rest}: Props) {
  return <Image {...rest} source={source} style={[{width: scaleSize(width), height: scaleSize(height)}, style]} />;
}
