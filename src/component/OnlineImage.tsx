import React, {memo, useEffect, useState} from 'react';
import {StyleSheet, type ImageStyle, type StyleProp} from 'react-native';
import {Image} from './AppImage';

type Props = {source: {uri: string}; style?: StyleProp<ImageStyle>};

/** A picture as wide as its parent. Its aspect ratio is that of the first source. */
export const OnlineImage = memo(function OnlineImage({source, style}: Props) {
  const [aspectRatio, setAspectRatio] = useState(1.55);
  useEffect(() => {
    if (typeof StyleSheet.flatten(style)?.aspectRatio === 'number') return;
    Image.getSize(source.uri).then(
      ({width, height}) => height > 0 && setAspectRatio(width / height),
      (error: Error) => console.warn('预读取图片信息失败： ', error.message),
    );
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
  return <Image source={source} style={[{width: '100%', aspectRatio}, style]} />;
});
export default OnlineImage;
