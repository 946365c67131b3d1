import React, {memo} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BottomSafeSub} from '#/component/BottomSafeSub';
import {BottomTabBarSub} from '#/component/BottomTabBarSub';
import {GameCard} from '#/component/GameCard';
import {GameCardStatusBadge} from '#/component/GameCardStatusBadge';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {HBase} from '#/component/StyledText/HBase';
import {GameCategoryId} from '#/data/DataType';
import {pictures} from '#/resource/generated';
import type {CataloguePage} from './catalogue';
import {PAGE_COLOURS} from './colours';
import {Stage} from './Stage';

/** In design units. */
const CARD = 165;
const WIDE_CARD = 345;
const GAP = 15;

/** As wide as the cards that fit side by side, and a point more: the layout's 32-bit sums may exceed the exact width. */
function columnWidth(width: number) {
  if (!isHdMode()) return scaleSize(WIDE_CARD) + 1;
  const pitch = scaleSize(CARD + GAP);
  return Math.floor((width - scaleSize(GAP)) / pitch) * pitch - scaleSize(GAP) + 1;
}

function SectionTitle({text}: {text: string}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.chip}>
      <View style={styles.bead} />
      <HBase numberOfLines={1} style={styles.chipText}>
        {text}
      </HBase>
      <View style={styles.bead} />
    </View>
  );
}

type Props = {
  page: CataloguePage;
  index: number;
  /** Stars that the kid has, by game. */
  stars: Record<string, number>;
  headerHeight: number;
  isTab: boolean;
  beforeOpen(): void;
};

/** One category: its games under the titles of their sections. */
export const CategoryPage = memo(function CategoryPage({page, index, stars, headerHeight, isTab, beforeOpen}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  const side = 2.4 * width;
  const hill = [styles.hill, {left: (width - side) / 2, width: side, height: side, borderRadius: side / 2}];
  const {categoryId, sections} = page;
  const popupIds = sections.flatMap(({games}) => games.map(game => game.popup_id));
  const look = PAGE_COLOURS[index];
  const shadow = {boxShadow: `0 ${scaleSize(5)}px ${scaleSize(12)}px ${look?.shadow ?? 'rgba(31, 12, 142, 0.6)'}`};
  return (
    <View style={styles.page}>
      {isHdMode() ? (
        <Stage index={index} top={headerHeight} />
      ) : (
        look && (
          <>
            <View style={[hill, {backgroundColor: look.background}]} />
            <View style={[hill, styles.light]} />
          </>
        )
      )}
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{paddingTop: headerHeight}}>
        {categoryId === GameCategoryId.ARENA && <Image source={pictures.game_arena.source} style={styles.arena} />}
        {sections.length === 0 && <ListEmptyComponent titleStyle={styles.empty} />}
        {sections.map(({title, games}, place) => (
          <View key={place} style={[styles.section, {width: columnWidth(width)}]}>
            {title !== '' && <SectionTitle text={title} />}
            <View style={styles.cards}>
              {games.map(game => (
                <View key={game.popup_id} style={[styles.card, shadow]}>
                  <GameCard
                    game={game}
                    width={scaleSize(games.length === 1 ? WIDE_CARD : CARD)}
                    categoryId={categoryId}
                    popupIds={popupIds}
                    beforeOpen={beforeOpen}
                  />
                  {Boolean(stars[game.popup_id]) && (
                    <GameCardStatusBadge label={`★ ${stars[game.popup_id]}`} bgColor={colors.violet} />
                  )}
                </View>
              ))}
            </View>
          </View>
        ))}
        {isTab ? <BottomTabBarSub /> : <BottomSafeSub />}
      </ScrollView>
    </View>
  );
});

const makeStyles = () => {
  const {width, height} = pictures.game_arena;
  const bead = scaleSize(4);
  return StyleSheet.create({
    page: {flex: 1, overflow: 'hidden'},
    hill: {position: 'absolute', top: '80%'},
    light: {backgroundColor: 'rgba(255, 255, 255, 0.14)'},
    arena: {alignSelf: 'center', width: scaleSize(width, 1.5 * width), height: scaleSize(height, 1.5 * height)},
    empty: {color: 'rgba(255, 255, 255, 0.85)'},
    section: {
      alignSelf: 'center',
      alignItems: isHdMode() ? 'center' : 'flex-start',
      gap: scaleSize(12, 16),
      marginTop: scaleSize(18, 34),
    },
    chip: {
      minWidth: scaleSize(90),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaleSize(8),
      paddingHorizontal: scaleSize(12),
      paddingVertical: scaleSize(4),
      borderRadius: scaleSize(16),
      backgroundColor: 'rgba(255, 255, 255, 0.25)',
    },
    chipText: {
      fontSize: scaleSize(17),
      lineHeight: scaleSize(22),
      color: colors.white,
      textShadowColor: 'rgba(31, 39, 62, 0.2)',
      textShadowOffset: {width: 0, height: 1},
      textShadowRadius: 2,
    },
    bead: {width: bead, height: bead, borderRadius: bead / 2, backgroundColor: 'rgba(255, 255, 255, 0.6)'},
    cards: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: isHdMode() ? 'center' : 'flex-start',
      gap: scaleSize(GAP),
    },
    card: {borderRadius: scaleSize(15)},
  });
};
