import React from 'react';
import {StyleSheet} from 'react-native';
import {WebView} from 'react-native-webview';

export type BlurViewProps = {
  /** Both radii are in CSS pixels. */
  blurRadius?: number;
  borderRadius?: number;
  backgroundColor?: string;
};

const page = ({blurRadius, borderRadius, backgroundColor}: BlurViewProps) => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1.0, maximum-scale=1.0">
<style>
  .blur {
    position: absolute;
    inset: 0;
    background-color: ${backgroundColor};
    -webkit-backdrop-filter: blur(${blurRadius}px);
    backdrop-filter: blur(${blurRadius}px);
    ${typeof borderRadius === 'number' ? `border-radius: ${borderRadius}px;` : ''}
  }
</style>
<div class="blur"></div>`;

/** Fills its parent and blurs the content behind it; rendered by a web view. */
export const BlurView = ({
  blurRadius = 3.5,
  backgroundColor = 'rgba(255, 255, 255, 0)',
  borderRadius,
}: BlurViewProps) => (
  <WebView
    source={{html: page({blurRadius, backgroundColor, borderRadius})}}
    originWhitelist={['*']}
    overScrollMode="never"
    bounces={false}
    scrollEnabled={false}
    style={styles.page}
  />
);
export default BlurView;

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: 'transparent'}});
