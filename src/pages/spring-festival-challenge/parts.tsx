import React, {type ReactNode} from 'react';
import {Image, StyleSheet, View, type ImageStyle, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {headPicture} from '#/utils/headPicture';
import type {PagePicture} from './prizes';

const ADDRESS = 'spring-festival-challenge-';
/** A click on a part of the page, as touchables report it. */
export const clickOn = (part: string, content: unknown = ADDRESS + part) => ({
  $element_id: ADDRESS + part,
  $element_content: content,
});

/** A picture at its own size, or scaled to the width `size`, in design units. */
export function Drawn({
  of: {source, width, height},
  size = width,
  style,
}: {
  of: PagePicture;
  size?: number;
  style?: StyleProp<ImageStyle>;
}) {
  return (
    <Image source={source} style={[{width: scaleSize(size), height: scaleSize((size * height) / width)}, style]} />
  );
}

/** Renders its children on a picture. */
export function OnPicture({
  of: {source, width, height},
  style,
  children,
}: {
  of: PagePicture;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}) {
  const size = {width: scaleSize(width), height: scaleSize(height)};
  return (
    <View style={[size, {alignItems: 'center'}, style]}>
      <Image source={source} style={[size, {position: 'absolute', top: 0, left: 0}]} />
      {children}
    </View>
  );
}

/** The picture is taller than its disc, which crops the shoulders. */
export function Avatar({name}: {name?: string}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.ring}>
      <View style={styles.disc}>
        {name ? <Image source={{uri: headPicture(name)}} style={styles.head} resizeMode="contain" /> : null}
      </View>
    </View>
  );
}

const makeStyles = () => {
  const circle = (size: number) => ({
    width: scaleSize(size),
    height: scaleSize(size),
    borderRadius: scaleSize(size) / 2,
    alignItems: 'center' as const,
  });
  return StyleSheet.create({
    ring: {...circle(46), justifyContent: 'center', backgroundColor: '#e3e5ec'},
    disc: {...circle(42), overflow: 'hidden', backgroundColor: colors.orange},
    head: {width: scaleSize(42), height: scaleSize(52)},
  });
};
