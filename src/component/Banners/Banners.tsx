import React, {useMemo, useState} from 'react';
import {StyleSheet, View, type ViewStyle} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CarouselBase} from '#/component/CarouselBase';
import type {BannerPosition} from '#/data/DataType';
import type {Banner} from '#/data/types/popup';
import {BannerPicture, BannerShowReport, CommonBanner, defaultBannerSize} from './CommonBanner';
import {useBanners} from './useBanners';

type Shape = {width: number; height: number; borderRadius?: number};

type Props = {
  position: BannerPosition;
  /** Its size and radius also apply to each picture. */
  style?: ViewStyle & Partial<Shape>;
  hideDots?: boolean;
  vertical?: boolean;
};

const TURN_INTERVAL = 5000;

const pictureStyle = ({borderRadius, ...size}: Shape) => (borderRadius === undefined ? size : {...size, borderRadius});

type PagesProps = Shape & Pick<Props, 'hideDots' | 'vertical'> & {banners: Banner[]};

function Pages({banners, width, height, borderRadius, hideDots, vertical}: PagesProps) {
  const [page, setPage] = useState(0);
  const styles = useStyleSheet(makeStyles);
  // Memoized, so that the moving dot does not re-render the pages in the middle of a turn.
  const carousel = useMemo(
    () => (
      <CarouselBase
        data={banners}
        renderItem={banner => <BannerPicture banner={banner} style={pictureStyle({width, height, borderRadius})} />}
        width={width}
        height={height}
        loop
        vertical={vertical}
        autoplayInterval={TURN_INTERVAL}
        onSettle={setPage}
      />
    ),
    [banners, width, height, borderRadius, vertical],
  );
  const lit = Math.min(page, banners.length - 1);
  return (
    <>
      <View style={[styles.frame, {borderRadius}]}>{carousel}</View>
      {/* Outside of the pages, because a short loop renders a page more than once. */}
      {banners.map(({id}, i) => (
        <BannerShowReport key={i} id={id} />
      ))}
      {!hideDots && (
        <View testID="banner-dots" style={styles.dots}>
          {banners.map((_, i) => (
            <View key={i} style={[styles.dot, i !== lit && styles.unlit]} />
          ))}
        </View>
      )}
    </>
  );
}

/** The server's banners of one position: a still picture, or a carousel for two and more. */
export function Banners({position, style = {}, ...paging}: Props) {
  const banners = useBanners(position);
  const styles = useStyleSheet(makeStyles);
  const [first, second] = banners;
  if (!first) return <View />;
  const {width, height, borderRadius} = {...defaultBannerSize(), ...style};
  const shape = {width, height, borderRadius};
  return (
    <View style={[styles.centred, style]}>
      {second ? (
        <Pages banners={banners} {...shape} {...paging} />
      ) : (
        <CommonBanner banner={first} style={pictureStyle(shape)} />
      )}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    centred: {alignItems: 'center', justifyContent: 'center'},
    frame: {overflow: 'hidden'},
    dots: {
      position: 'absolute',
      bottom: scaleSize_portrait(10),
      flexDirection: 'row',
      gap: scaleSize_portrait(5),
      pointerEvents: 'none',
    },
    dot: {
      width: scaleSize_portrait(10),
      height: scaleSize_portrait(3),
      borderRadius: scaleSize_portrait(2),
      backgroundColor: colors.yellow,
    },
    unlit: {opacity: 0.5},
  });
