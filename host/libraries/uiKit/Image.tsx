import React from 'react';
import {Image as WebImage, StyleSheet, View} from 'react-native';
import type {ImageBackgroundProps, ImageProps, ImageSourcePropType, ImageURISource} from 'react-native';
import {reach} from '../../network';
import {device} from '../device';
import {address} from '../files';

/** A phone keeps the pictures that it has shown, so they are there without a network. */
const kept = new Set<string>();

/** Addresses of files that the image view of a phone does not find, though other views do. */
const refused = {
  android: /^(\/(data|android_asset)\/|bundle-assets:|file:\/\/\/android_asset\/)/,
  ios: /^(asset:|bundle-assets:|file:\/\/\/android_asset\/)/,
  harmony: undefined,
};

function place(uri: string) {
  const {platform} = device.settings;
  if (refused[platform]?.test(uri)) {
    console.error(`Unexpected address of a picture on ${platform}: ${uri}`);
    return 'data:,';
  }
  const found = address(uri);
  return kept.has(found) ? found : reach(found);
}

function resolve(source?: ImageSourcePropType): ImageURISource | number | undefined {
  const one = Array.isArray(source) ? source[0] : source;
  return typeof one === 'object' && one.uri ? {...one, uri: place(one.uri)} : one;
}

type Size = {width: number; height: number};
/** For an address of `place`. */
const measure = (found: string) =>
  new Promise<Size>((done, fail) =>
    WebImage.getSize(
      found,
      (width, height) => done({width, height}),
      () => fail(new Error(`No picture at ${found}`)),
    ),
  );

function Picture({source, defaultSource, onLoad, ...rest}: ImageProps) {
  const resolved = resolve(source);
  const uri = (typeof resolved === 'object' && resolved.uri) || '';
  return (
    <WebImage
      {...rest}
      source={resolved}
      defaultSource={resolve(defaultSource)}
      onLoad={async event => {
        if (uri) kept.add(uri);
        if (!onLoad) return;
        // A phone sends the size with the event. The browser's event no longer has the image by now.
        const size = uri ? await measure(uri) : {width: 0, height: 0};
        onLoad({...event, nativeEvent: {source: {uri, ...size}}});
      }}
    />
  );
}

export const Image = Object.assign(Picture, {
  getSize(uri: string, success?: (width: number, height: number) => void, failure?: (error: unknown) => void) {
    const size = measure(place(uri));
    if (!success) return size;
    return void size.then(({width, height}) => success(width, height), failure);
  },
  async prefetch(uri: string) {
    const found = place(uri);
    await WebImage.prefetch(found);
    kept.add(found);
    return true;
  },
});

export function ImageBackground({children, style, imageStyle, ...picture}: ImageBackgroundProps) {
  // As on a phone, the box decides the picture's size. Left unset, the size of a shipped picture would win.
  const {width = 'auto', height = 'auto'} = StyleSheet.flatten(style) ?? {};
  return (
    <View style={style}>
      <Image {...picture} style={[StyleSheet.absoluteFill, {width, height}, imageStyle]} />
      {children}
    </View>
  );
}
