import React, {useMemo, type ReactElement} from 'react';
import {scaleSize, useDimensions} from '#/common/ScreenUtils';
import {CarouselBase} from '#/component/CarouselBase';
import type {UserBadge} from '#/data/types/badges';
import {pageAnimation} from './pageAnimation';

const LIFT = 20;

interface Props {
  badges: UserBadge[];
  /** In points, as `height`. */
  pageWidth: number;
  height: number;
  startIndex?: number;
  renderPage: (badge: UserBadge) => ReactElement;
  onSnap: (index: number) => void;
}

/** Badges side by side across the screen, one of them in the middle. */
export function BadgeCarousel({badges, pageWidth, renderPage, ...rest}: Props) {
  const {width} = useDimensions();
  const look = useMemo(
    () => ({itemAnimation: pageAnimation({width: pageWidth, lift: scaleSize(LIFT), left: (width - pageWidth) / 2})}),
    [width, pageWidth],
  );
  return (
    <CarouselBase {...rest} data={badges} renderItem={renderPage} width={width} pageWidth={pageWidth} look={look} />
  );
}
