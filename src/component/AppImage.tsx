import React from 'react';
import {
  Image as NativeImage,
  ImageBackground as NativeBackground,
  type ImageBackgroundProps,
  type ImageProps,
  type ImageSourcePropType,
} from 'react-native';
import {platform} from '../../common/platform';

export type {ImageProps};

/**
 * Android's image view accepts no plain paths, and files that ship with the app only as "asset:/…". The app uses
 * "file:///android_asset/…" for them, because films and web views expect that form.
 */
const drawable = (uri: string) =>
  platform.name === 'android' ? uri.replace(/^file:\/\/\/android_asset\//, 'asset:/').replace(/^\//, 'file:///') : uri;

const resolve = (source?: ImageSourcePropType) =>
  source && typeof source === 'object' && 'uri' in source && source.uri
    ? {...source, uri: drawable(source.uri)}
    : source;

/** The image view for pictures with a URI. React Native's own shows bundled pictures and those of the server only. */
export const Image = Object.assign((props: ImageProps) => <NativeImage {...props} source={resolve(props.source)} />, {
  getSize: (uri: string) => NativeImage.getSize(drawable(uri)),
  prefetch: (uri: string) => NativeImage.prefetch(drawable(uri)),
});

export const ImageBackground = (props: ImageBackgroundProps) => (
  <NativeBackground {...props} source={resolve(props.source)} />
);
