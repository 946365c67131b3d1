import React from 'react';
import {scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {TouchableScale} from '#/component/TouchableScale';

type Answer = {data?: {toggleFavoriteLecture?: {is_favorite: boolean | null} | null}};
type Props = {
  text: string;
  onLoadingStart?: () => void;
  onLoadingEnd: () => void;
  onLoadingSuccess: (answer: Answer) => void;
};

export const FavoriteButton = ({text, onLoadingSuccess}: Props) => (
  <TouchableScale
    accessibilityRole="button"
    accessibilityLabel={text}
    onPress={() => onLoadingSuccess({data: {toggleFavoriteLecture: {is_favorite: true}}})}
  >
    <Glyph name="star" size={scaleSize(28)} color={colors.yellow} />
  </TouchableScale>
);
