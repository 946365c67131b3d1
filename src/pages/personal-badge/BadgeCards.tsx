import React, {type ReactNode} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {chunk} from 'es-toolkit';
import {isHdMode, isPad, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {BadgePicture} from '#/component/BadgePicture';
import {HBase} from '#/component/StyledText/HBase';
import type {UserBadge} from '#/data/types/badges';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {isEarned, type ShownLists} from './badgeLists';

/** Cells side by side and the space between them, in design units. */
function gridOf() {
  if (isHdMode()) return {columns: 5, gap: 35};
  return isPad ? {columns: 4, gap: 16} : {columns: 3, gap: 33};
}
const CELL = 80;

interface GridProps {
  badges: UserBadge[];
  isColoured: (badge: UserBadge) => boolean;
  goToBadgeDetail: (badge: UserBadge) => void;
}

function Grid({badges, isColoured, goToBadgeDetail}: GridProps) {
  const styles = useStyleSheet(makeStyles);
  const press = (badge: UserBadge) => {
    goToBadgeDetail(badge);
    AnalyticsModule.clickEvent({eventName: 'click_badgelist_badge', eventDetail: badge.badge_name});
  };
  return chunk(badges, gridOf().columns).map((row, i) => (
    <View key={i} style={styles.row}>
      {row.map(badge => (
        <TouchableScale key={badge.badge_id} activeScale={0.95} style={styles.cell} onPress={() => press(badge)}>
          <BadgePicture id={badge.badge_id} isEarned={isColoured(badge)} size={scaleSize(CELL)} />
          <HBase numberOfLines={2} style={styles.name}>
            {badge.badge_name}
          </HBase>
        </TouchableScale>
      ))}
    </View>
  ));
}

function Card({title, count, children}: {title: string; count?: ReactNode; children: ReactNode}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.card}>
      <View style={styles.heading}>
        <View style={styles.marker} />
        <HBase numberOfLines={1} style={styles.title}>
          {title}
        </HBase>
        {count && <HBase style={styles.count}>{count}</HBase>}
      </View>
      {children}
    </View>
  );
}

type Props = Omit<ShownLists, 'acquiredBadgeList'> & Pick<GridProps, 'goToBadgeDetail'>;

/** A card for each series, then for the badges that could only be earned for a while. */
export function BadgeCards({goToBadgeDetail, achieveBadges, ...activities}: Props) {
  const styles = useStyleSheet(makeStyles);
  const sections = [
    {title: byLang('进行中', 'Still on'), badges: activities.inProgressActivityBadges, isColoured: () => false},
    {title: byLang('已获得', 'Won'), badges: activities.earnedActivityBadges, isColoured: () => true},
    {title: byLang('已结束', 'Over'), badges: activities.endedActivityBadges, isColoured: () => false},
  ];
  return (
    <View style={styles.cards}>
      {achieveBadges.map(({groupId, title, earnedNum, totalNum, badgeList}) => (
        <Card
          key={groupId}
          title={title}
          count={
            <>
              (<Text style={styles.earnedCount}>{earnedNum}</Text>/{totalNum})
            </>
          }
        >
          <Grid
            badges={badgeList}
            isColoured={badge => isEarned(badge) && !badge.badge_expired}
            goToBadgeDetail={goToBadgeDetail}
          />
        </Card>
      ))}
      {sections.map(
        ({title, ...grid}) =>
          grid.badges.length > 0 && (
            <Card key={title} title={title}>
              <Grid {...grid} goToBadgeDetail={goToBadgeDetail} />
            </Card>
          ),
      )}
    </View>
  );
}

function makeStyles() {
  const {columns, gap} = gridOf();
  return StyleSheet.create({
    cards: {gap: scaleSize(10), marginHorizontal: scaleSize(15, 20)},
    card: {alignItems: 'center', paddingTop: scaleSize(20), borderRadius: scaleSize(15), backgroundColor: colors.white},
    heading: {
      alignSelf: 'stretch',
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(6),
      marginBottom: scaleSize(30),
      paddingHorizontal: scaleSize(15, 30),
    },
    marker: {width: scaleSize(3), height: scaleSize(15), borderRadius: scaleSize(1.5), backgroundColor: colors.violet},
    title: {flexShrink: 1, fontSize: scaleSize(17), lineHeight: scaleSize(23), color: colors.ink},
    count: {fontSize: scaleSize(13), lineHeight: scaleSize(18), color: colors.mute},
    earnedCount: {color: colors.orange},
    row: {flexDirection: 'row', gap: scaleSize(gap), width: scaleSize(columns * CELL + (columns - 1) * gap)},
    cell: {width: scaleSize(CELL), alignItems: 'center', marginBottom: scaleSize(30)},
    name: {
      marginTop: scaleSize(6),
      fontSize: scaleSize(13),
      lineHeight: scaleSize(17),
      textAlign: 'center',
      color: colors.body,
    },
  });
}
