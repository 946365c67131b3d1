import React from 'react';
import {StyleSheet, View, type ImageStyle, type StyleProp} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {Glyph} from '#/component/Glyph';
import type {PageType} from '#/data/Enumerations';
import type {ResourceImageRef} from '#/data/types/resources';
import {itemPicture} from '#/utils/itemPicture';

type Props = {kind: PageType; source?: ResourceImageRef; style: StyleProp<ImageStyle>};

/** An item's picture, as large as fits, or a pale icon if it has none. */
export function ItemPicture({kind, source, style}: Props) {
  const picture = itemPicture(kind, source);
  if (picture) return <ResourceImage source={picture} resizeMode="contain" style={style} />;
  return (
    <View style={[style, styles.missing]}>
      <Glyph name={kind === 'Outfits' ? 'hanger' : 'sofa'} size={scaleSize(44)} color={colors.mist} />
    </View>
  );
}

const styles = StyleSheet.create({missing: {alignItems: 'center', justifyContent: 'center'}});
