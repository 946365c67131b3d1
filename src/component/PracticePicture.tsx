import React from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {LOCAL_ASSETS_PATH} from '#/common/Constants';
import type {PreviewImage} from '#/data/types/practice';
import {getAssetsImagePath} from '#/utils/FileUtils';
import {DefaultImage} from './DefaultImage';

type Props = {picture: PreviewImage; style: StyleProp<ViewStyle>};

/** The picture of a section or problem set of the practice content, as high as its box and in its own shape. */
export const PracticePicture = ({picture: {image_id, width, height}, style}: Props) => (
  <DefaultImage
    onlineImg={image_id}
    localImgPath={getAssetsImagePath(`${LOCAL_ASSETS_PATH}images/${image_id}.png`)}
    style={style}
    onlineImgStyle={{height: '100%', aspectRatio: width / height}}
  />
);
