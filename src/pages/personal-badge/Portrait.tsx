import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import type {UserBadge} from '#/data/types/badges';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {BadgeCards} from './BadgeCards';
import type {ShownLists} from './badgeLists';
import {CarouselBadges} from './CarouselBadges';
import {FirstBadge} from './FirstBadge';

export type LayoutProps = ShownLists & {goToBadgeDetail: (badge: UserBadge) => void};

export function Portrait({acquiredBadgeList, ...cards}: LayoutProps) {
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  const {source, ...sky} = pictures.badge_sky;
  return (
    <>
      <Image source={source} style={[styles.sky, {width, height: (width * sky.height) / sky.width}]} />
      <NavHeader docFlow tintColor="white" title={Strings.my_badges} />
      <PageContent showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.head}>
          {acquiredBadgeList.length > 0 ? (
            <CarouselBadges badges={acquiredBadgeList} goToBadgeDetail={cards.goToBadgeDetail} />
          ) : (
            <FirstBadge />
          )}
        </View>
        <BadgeCards {...cards} />
      </PageContent>
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    sky: {position: 'absolute', top: 0},
    content: {paddingBottom: scaleSize(24)},
    // Space for the light around the badge, which the list would cut off.
    head: {marginTop: scaleSize(20), marginBottom: scaleSize(16)},
  });
