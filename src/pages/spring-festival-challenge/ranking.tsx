// The parts of the board in both layouts.
import React, {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H14, H15} from '#/component/StyledText';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {SeasonalRankEntry} from '#/data/types/challenges';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {Avatar, clickOn, Drawn, OnPicture} from './parts';
import type {PodiumEntry} from './useBoard';

interface Openable {
  showUserInfoPopup: (entry: PodiumEntry) => void;
}

const clickOf = ({nickname, user_code}: PodiumEntry) =>
  clickOn('click-rank-item', user_code ? `${nickname}_${user_code}` : 'placeholder');

const slots = [
  {bg_image: pictures.campaign_bg_6, king: pictures.campaign_king_2, style: {marginTop: 15}},
  {bg_image: pictures.campaign_bg_7, king: pictures.campaign_king_1, style: {marginTop: 0}},
  {bg_image: pictures.campaign_bg_8, king: pictures.campaign_king_3, style: {marginTop: 15}},
];
/** The look of a place on the podium, from left to right. Its margin is in design units. */
export const getTopThreeIcon = (slot: number) => slots[slot];

function PodiumCard({entry, slot, showUserInfoPopup}: Openable & {entry: PodiumEntry; slot: number}) {
  const styles = useStyleSheet(makeStyles);
  const look = getTopThreeIcon(slot);
  if (!look) return null;
  return (
    <TouchableScale
      activeScale={0.96}
      style={{marginTop: scaleSize(look.style.marginTop)}}
      sensorsdataparams={clickOf(entry)}
      onPress={() => showUserInfoPopup(entry)}
    >
      <OnPicture of={look.bg_image} style={styles.card}>
        <Drawn of={look.king} style={styles.king} />
        <Avatar name={entry.headimgurl} />
        <H14 numberOfLines={1} style={styles.name}>
          {entry.nickname || byLang('虚位以待', 'Vacant')}
        </H14>
        <H12 numberOfLines={1} style={styles.label}>
          {byLang('分数', 'Score')}
        </H12>
        <H14 style={styles.points}>{entry.score ?? '--'}</H14>
      </OnPicture>
    </TouchableScale>
  );
}

/** The first three, and the heading of the score column below them. `chipLeft` is in design units. */
export function Podium({
  entries,
  hasRows,
  chipLeft,
  showUserInfoPopup,
}: Openable & {entries: PodiumEntry[]; hasRows: boolean; chipLeft: number}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <>
      <View style={styles.podium}>
        {entries.map((entry, slot) => (
          <PodiumCard key={slot} entry={entry} slot={slot} showUserInfoPopup={showUserInfoPopup} />
        ))}
      </View>
      {hasRows && (
        <View style={[styles.chip, {marginLeft: scaleSize(chipLeft)}]}>
          <H12 style={styles.chipText}>{byLang('分数', 'Score')}</H12>
        </View>
      )}
    </>
  );
}

export const RankRow = memo(function RankRow({entry, showUserInfoPopup}: Openable & {entry: SeasonalRankEntry}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale style={styles.row} sensorsdataparams={clickOf(entry)} onPress={() => showUserInfoPopup(entry)}>
      <H15 style={styles.rank}>{entry.rank}</H15>
      <Avatar name={entry.headimgurl} />
      <H15 numberOfLines={1} style={styles.player}>
        {entry.nickname}
      </H15>
      <H14 style={styles.score}>{entry.score}</H14>
    </TouchableScale>
  );
});

/** Stays at the top while the board scrolls. */
export function BoardTitle() {
  const styles = useStyleSheet(makeStyles);
  return (
    <OnPicture of={pictures.campaign_rank_title} style={styles.title}>
      <HBase style={styles.titleText}>{Strings.challenge_leaderboard}</HBase>
    </OnPicture>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    title: {alignSelf: 'center'},
    titleText: {marginTop: scaleSize(7), fontSize: scaleSize(19), lineHeight: scaleSize(24), color: '#8f1420'},
    podium: {flexDirection: 'row', justifyContent: 'center', gap: scaleSize(8), marginTop: scaleSize(14)},
    card: {paddingTop: scaleSize(2)},
    king: {zIndex: 1, marginBottom: scaleSize(-3)},
    name: {maxWidth: scaleSize(96), marginTop: scaleSize(4), color: colors.ink},
    label: {marginTop: scaleSize(4), color: colors.mute},
    points: {color: colors.deepRed},
    chip: {
      width: scaleSize(94),
      height: scaleSize(22),
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: scaleSize(10),
      borderRadius: scaleSize(5),
      backgroundColor: 'rgba(143, 20, 32, 0.55)',
    },
    chipText: {color: colors.white},
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      height: scaleSize(60),
      marginTop: scaleSize(6),
      paddingRight: scaleSize(30, 26),
      borderRadius: scaleSize(12),
      backgroundColor: '#fff6e2',
    },
    rank: {width: scaleSize(40), textAlign: 'center', color: colors.ink},
    player: {flex: 1, marginLeft: scaleSize(10), color: colors.ink},
    score: {width: scaleSize(94), textAlign: 'center', color: colors.deepRed},
  });
