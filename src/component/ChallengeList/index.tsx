import React from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize_portrait as scale, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, H18} from '#/component/StyledText';
import {Strings} from '#/resource/Strings';
import {cardsOf, lookOf, type ListPage} from './cards';
import {ChallengeItem} from './ChallengeItem';
import {useChallengeItems} from './useChallengeItems';

export {ChallengeItem};

const SECOND = 1000;
const MINUTE = 60 * SECOND;

type ListProps = {
  /** Names the place in analytics. */
  entryPoint: string;
  /** Style of the card, for pages that set its size and position; by default it is centred in the window. */
  style?: StyleProp<ViewStyle>;
};

/** The first running tournament, with its time updated every second. Renders no card if none is running. */
export function ChallengeList({entryPoint, style}: ListProps) {
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  const items = useChallengeItems(SECOND);
  return (
    <View style={!style && {marginHorizontal: (width - scale(340)) / 2}}>
      {cardsOf(items, {isSingle: true}).map(item => (
        <View key={item.id} style={styles.raised}>
          <ChallengeItem item={item} entryPoint={entryPoint} style={style} />
        </View>
      ))}
    </View>
  );
}

type PagedProps = {
  /** By default all tournaments are shown. */
  page?: ListPage;
  /** Style of the list and its card; used on the page "home" only. */
  style?: StyleProp<ViewStyle>;
};

/** The tournaments of a page, with their time updated every minute. */
export function PagedChallengeList({page, style}: PagedProps) {
  const styles = useStyleSheet(makeStyles);
  const look = lookOf(page);
  const cards = cardsOf(useChallengeItems(MINUTE, {renewsOnLeave: true}), look);
  if (cards.length === 0) return null;

  const ownStyle = page === 'home' && style;
  const Header = look.header === 'large' ? H18 : H15;
  return (
    <View style={[styles.list, page === 'explore' && styles.explore, ownStyle]}>
      {look.header && <Header style={styles.header}>{Strings.challenge_pop_name}</Header>}
      {cards.map(item => (
        <ChallengeItem key={item.id} item={item} entryPoint={look.entryPoint} style={ownStyle} />
      ))}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    raised: {
      marginBottom: scale(10),
      borderRadius: scale(15),
      boxShadow: `0 ${scale(8)}px ${scale(6)}px rgb(35, 17, 186)`,
    },
    list: {alignSelf: 'center', gap: scale(12)},
    explore: {marginTop: scale(22)},
    header: {color: colors.white},
  });
