import React, {useState} from 'react';
import {Image, View} from 'react-native';
import {numberOf} from '#/component/DataElement/fields';
import {serverStyle} from '#/component/server/serverStyle';
import {byLang} from '#/utils';
import {serverPicture} from '#/utils/serverPicture';
import {CircleClose, ClickArea} from '../serverPopup/controls';
import {ActivityNode} from './ActivityNode';
import type {LayoutProps} from './layoutProps';
import {TopRightClose} from './TopRightClose';

/** Records give the inner frame's lengths larger than they are shown. */
const CONTAINER_FACTOR = 0.7;
/** For a picture without a style, which would otherwise have no size and nothing to tap. */
const USUAL_SIZE = {width: 308, height: 392};

export function PictureLayout({popup, scale, onPressBtn, onClose}: LayoutProps) {
  const {background_image: background, bottom_out_close: bottomClose} = popup.buttons;
  // Nodes would float on the backdrop before the picture has loaded or failed.
  const [isLoading, setLoading] = useState(popup.image !== '');
  const [hasFailed, setFailed] = useState(false);
  const {width, height} = popup.rect ?? popup.imageStyle ?? USUAL_SIZE;
  // The button at `rect` is drawn in the picture.
  const hasButton = numberOf(width) > 0 && numberOf(height) > 0 && !(popup.rect && hasFailed);
  const hasExit = popup.buttons.top_right_close || hasButton;
  return (
    <View style={serverStyle(popup.rootContainerStyle, {scale})}>
      <View style={serverStyle(popup.containerStyle, {scale, factor: CONTAINER_FACTOR})}>
        <Image
          source={popup.image ? {uri: serverPicture(popup.image)} : undefined}
          style={serverStyle(popup.imageStyle ?? USUAL_SIZE, {scale})}
          onError={() => setFailed(true)}
          onLoadEnd={() => setLoading(false)}
        />
        {!isLoading && popup.nodes.map((node, index) => <ActivityNode key={index} {...{node, scale, onPressBtn}} />)}
        <TopRightClose {...{popup, scale, onClose}} />
        <ClickArea
          rect={popup.rect}
          label={background?.button_text || byLang('好的', 'OK')}
          scale={scale}
          onPress={() => onPressBtn(background)}
        />
      </View>
      {(bottomClose || !hasExit) && (
        <CircleClose button={bottomClose} scale={scale} onPress={() => onClose(bottomClose)} />
      )}
    </View>
  );
}
