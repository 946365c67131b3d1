import React, {memo, useEffect, useState, type ReactNode} from 'react';
import {StyleSheet, View, type ImageStyle, type StyleProp, type ViewStyle} from 'react-native';
import Reanimated from 'react-native-reanimated';
import {Config} from '#/common/Config';
import {GAME_IMG_PATH} from '#/common/Constants';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import type {ResourceImageRef} from '#/data/types/resources';
import {ResourceManager} from '#/managers/ResourceManager';
import {getWritablePath} from '#/utils/FileUtils';
import {Image, type ImageProps} from './AppImage';
import {Backdrop} from './Backdrop';

const downloadedPicture = (name: string) => getWritablePath(`images/${name}.png`);

function LocalFirst({local, remote, onError, ...rest}: Omit<ImageProps, 'source'> & {local: string; remote: string}) {
  const [isLocal, setLocal] = useState(true);
  return (
    <Image
      {...rest}
      source={{uri: isLocal ? local : remote}}
      onError={event => (isLocal ? setLocal(false) : onError?.(event))}
    />
  );
}

type Props = Omit<ImageProps, 'source' | 'style'> & {
  /** Name without extension. */
  onlineImg: string;
  /** Replaces the path in the documents folder. */
  localImgPath?: string;
  /** Replaces the CDN's folder; ends with a slash. */
  onlineImgPath?: string;
  style?: StyleProp<ViewStyle>;
  onlineImgStyle?: StyleProp<ImageStyle>;
  /** Rendered over the picture. */
  children?: ReactNode;
};

/** A picture by its name: the file on the phone, else the one on the CDN. `onError` is called if both are missing. */
export const DefaultImage = memo(function DefaultImage({
  onlineImg,
  localImgPath,
  onlineImgPath,
  style,
  onlineImgStyle,
  children,
  ...rest
}: Props) {
  return (
    <View style={[style, styles.box]}>
      <LocalFirst
        {...rest}
        // A new name remounts the image, which drops whatever is pending for the previous one.
        key={onlineImg}
        local={localImgPath || downloadedPicture(onlineImg)}
        remote={(onlineImgPath || Config.CDN_URL + GAME_IMG_PATH) + onlineImg}
        style={[styles.picture, onlineImgStyle]}
      />
      {children}
    </View>
  );
});
export default DefaultImage;

type PackPicture = {source: ResourceImageRef; style?: StyleProp<ImageStyle>};

/** A picture of a pack: the unpacked file, else the shipped one, else the CDN's. */
export function ResourceImage({
  source: {local, remote_url},
  basePath,
  ...rest
}: PackPicture & Omit<ImageProps, 'source' | 'style'> & {basePath?: string}) {
  const [uri, setUri] = useState('');
  useEffect(() => {
    let isCurrent = true;
    void ResourceManager.getInstance()
      .getResourceFilePath({local, remote_url}, {basePath})
      .then(path => isCurrent && setUri(path));
    return () => {
      isCurrent = false;
    };
  }, [local, remote_url, basePath]);
  return uri !== '' && <Image {...rest} source={{uri}} />;
}

/** The same, lightly blurred. */
export const BlurResourceImage = (picture: PackPicture) => (
  <View>
    <ResourceImage {...picture} />
    <Backdrop blurType="light" blurAmount={1} overlayColor="transparent" style={StyleSheet.absoluteFill} />
  </View>
);

type Size = {width: number; height: number};

/** Shifts the position by half the size, so that it marks the picture's centre. An edge at 0 counts as not given. */
function centred(place: ImageStyle, pixels: Size): ImageStyle {
  const width = scaleSize_portrait(pixels.width / 3);
  const height = scaleSize_portrait(pixels.height / 3);
  const move = (edge: ImageStyle['top'], half: number) => (typeof edge === 'number' && edge ? edge - half : edge);
  return {
    width,
    height,
    top: move(place.top, height / 2),
    bottom: move(place.bottom, height / 2),
    left: move(place.left, width / 2),
    right: move(place.right, width / 2),
  };
}

/** A downloaded picture, else the CDN's, in its own size: three pixels a design unit. `style` positions its centre. */
export function CenterResourceImage({source: {local, remote_url}, style}: PackPicture) {
  const [isLocal, setLocal] = useState(true);
  const [pixels, setPixels] = useState<Size>();
  const file = downloadedPicture(local);
  useEffect(() => {
    let isCurrent = true;
    Image.getSize(file).then(
      size => isCurrent && setPixels(size),
      () => console.log('No size of the picture : ', file),
    );
    return () => {
      isCurrent = false;
    };
  }, [file]);
  const place = StyleSheet.flatten(style) ?? {};
  return (
    <Image
      source={{uri: isLocal ? file : Config.CDN_URL + remote_url}}
      style={[place, pixels ? centred(place, pixels) : styles.unknownSize]}
      onError={() => setLocal(false)}
      onLoad={({nativeEvent: {source}}) => !isLocal && source.width && source.height && setPixels(source)}
    />
  );
}

/** Takes styles of Reanimated. */
export const AnimatedAppImage = Reanimated.createAnimatedComponent(Image);

const styles = StyleSheet.create({
  box: {overflow: 'hidden'},
  picture: {position: 'absolute', top: 0},
  unknownSize: {width: 100, height: 100},
});
