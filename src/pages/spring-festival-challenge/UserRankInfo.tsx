import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {H12, H14, H15} from '#/component/StyledText';
import {TouchableScale} from '#/component/TouchableScale';
import type {SeasonalRankEntry} from '#/data/types/challenges';
import {byLang} from '#/utils';
import {Avatar, clickOn} from './parts';

interface Props {
  userRank?: SeasonalRankEntry | null;
  showUserInfoPopup: (entry: SeasonalRankEntry) => void;
}

const LAST_SHOWN = 1000;

export function rankText(rank?: number | null) {
  if (!rank) return '-';
  return rank > LAST_SHOWN ? `${LAST_SHOWN}+` : String(rank);
}

/** The points missing to the next rank; undefined if the kid has not played. */
export function gapText({rank, score, head_score}: SeasonalRankEntry) {
  if (!(score > 0)) return undefined;
  if (rank === 1) return byLang('恭喜你！你是第一名！', 'Congratulations! You are first!');
  if (typeof head_score !== 'number') return undefined;
  const gap = Math.round(head_score - score);
  return byLang(`距离上一名差 ${gap} 分`, `Score ${gap} more to move up`);
}

/** The kid's own row, over the foot of the board. */
function OwnRank({userRank, showUserInfoPopup, makeStyles}: Props & {makeStyles: typeof portraitStyles}) {
  const styles = useStyleSheet(makeStyles);
  if (!userRank) return null;
  const {rank, score, nickname, headimgurl, user_code} = userRank;
  const gap = gapText(userRank);
  return (
    <TouchableScale
      style={styles.bar}
      sensorsdataparams={clickOn('click-rank-item', `${nickname}_${user_code}`)}
      onPress={() => showUserInfoPopup(userRank)}
    >
      <H15 style={styles.rank}>{rankText(rank)}</H15>
      <Avatar name={headimgurl} />
      <View style={styles.names}>
        <H15 numberOfLines={1} style={styles.text}>
          {nickname}
        </H15>
        {gap !== undefined && (
          <H12 numberOfLines={1} style={styles.gap}>
            {gap}
          </H12>
        )}
      </View>
      <H14 style={styles.text}>{score > 0 ? score : byLang('待挑战', 'Not played yet')}</H14>
    </TouchableScale>
  );
}

export const UserRankInfo = (props: Props) => <OwnRank {...props} makeStyles={portraitStyles} />;
export const UserRankInfoLandscape = (props: Props) => <OwnRank {...props} makeStyles={landscapeStyles} />;

const DARK = '#231f33';

const stylesOf = (width: number, bottom: number, backgroundColor: string) =>
  StyleSheet.create({
    bar: {
      position: 'absolute',
      bottom: scaleSize(bottom),
      alignSelf: 'center',
      width: scaleSize(width),
      height: scaleSize(60),
      flexDirection: 'row',
      alignItems: 'center',
      paddingRight: scaleSize(18),
      borderRadius: scaleSize(10),
      backgroundColor,
      boxShadow: `0 ${scaleSize(3)}px ${scaleSize(10)}px rgba(90, 10, 20, 0.35)`,
    },
    rank: {width: scaleSize(40), textAlign: 'center', color: DARK},
    names: {flex: 1, marginLeft: scaleSize(10), marginRight: scaleSize(6), gap: scaleSize(3)},
    text: {color: DARK},
    gap: {color: DARK, opacity: 0.6},
  });
const portraitStyles = () => stylesOf(350, 100, '#ffffff');
const landscapeStyles = () => stylesOf(399, 80, 'rgba(255, 255, 255, 0.9)');
