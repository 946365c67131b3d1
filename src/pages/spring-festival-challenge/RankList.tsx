/*
 * Draws the portrait ranking as one scrolling list, with the activity card at the top, a title
 * that sticks, the podium and the rows. The player's own row, the button area and the info popup
 * lie outside the list and don't scroll with it. useBoard turns the record into entries and holds
 * the popup's state, which the podium, the rows and the player's own row all open through the same
 * function.
 */
import React from 'react';
import {FlatList, SectionList, StyleSheet, View} from 'react-native';
import {scaleSize, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {RankInfoPop} from '#/component/ChallengeViews';
import {H11} from '#/component/StyledText';
import type {SeasonalLeaderboard} from '#/data/types/challenges';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {byLang} from '#/utils';
import {ActivityInfoCard} from './ActivityInfoCard';
import {BottomButtonArea} from './BottomButtonArea';
import type {Introduction} from './prizes';
import {BoardTitle, Podium, RankRow} from './ranking';
import {podiumOf, statusOf, useBoard} from './useBoard';
import {UserRankInfo} from './UserRankInfo';

interface Props {
  challenge_leaderboard?: SeasonalLeaderboard;
  setZometoolIntroduction: (introduction: Introduction) => void;
}

/** Rows that a full board has below the podium; the server sends no more than a few beyond. */
const FULL = 100;
/**
 * Handed to the podium as chipLeft, for a column of 350. The landscape panel has its own value for
 * its wider column.
 */
const CHIP = 226;

/**
 * One section with one dummy item: the section exists so that its header, the board title, can
 * stick while the card above it scrolls away. The board itself is drawn as that single item.
 */
const sections = [{data: ['board']}];

/** The scrolling part of the portrait page, and the row over its lower edge. */
export function RankList({challenge_leaderboard, setZometoolIntroduction}: Props) {
  const styles = useStyleSheet(makeStyles);
  const isHd = useHdMode();
  const {bottom} = useInitialSafeAreaInsets();
  const {entries, showUserInfoPopup, popup} = useBoard(challenge_leaderboard);
  const {current_time = 0, challenge_end_time = 0, user_count = 0, user_rank} = challenge_leaderboard ?? {};
  // The podium is drawn apart, so rows start with the fourth entry: five entries give two rows,
  // three or fewer give none.
  const rows = entries.slice(3);

  // With no entries this is false and the item draws nothing. The inner list doesn't scroll, as
  // the outer one does that for both. Its bottom padding lets the last rows be scrolled clear of
  // what lies over the lower edge.
  const board = entries.length > 0 && (
    <FlatList
      data={rows}
      scrollEnabled={false}
      removeClippedSubviews
      keyExtractor={({user_code}) => user_code}
      renderItem={({item}) => <RankRow entry={item} showUserInfoPopup={showUserInfoPopup} />}
      ListHeaderComponent={
        <Podium
          entries={podiumOf(entries)}
          hasRows={rows.length > 0}
          chipLeft={CHIP}
          showUserInfoPopup={showUserInfoPopup}
        />
      }
      ListFooterComponent={
        rows.length > FULL ? (
          <H11 style={styles.footer}>{byLang('最多显示前100名', 'Only the top 100 are shown')}</H11>
        ) : (
          <View style={styles.foot} />
        )
      }
      style={styles.board}
      contentContainerStyle={{paddingBottom: (bottom || 20) + scaleSize(140)}}
    />
  );
  // The sections never change, so it is the inline callbacks, new on each render, that make the
  // pure list draw a new board. Moving them to stable functions would leave old rows on the
  // screen. The button area waits for the record because statusOf needs it.
  return (
    <>
      <SectionList
        sections={sections}
        stickySectionHeadersEnabled
        showsVerticalScrollIndicator={false}
        keyExtractor={name => name}
        ListHeaderComponent={
          isHd ? null : (
            <ActivityInfoCard
              setZometoolIntroduction={setZometoolIntroduction}
              user_count={user_count}
              left_times={challenge_end_time - current_time}
            />
          )
        }
        renderSectionHeader={() => <BoardTitle />}
        renderItem={() => board || null}
        style={styles.list}
      />
      <UserRankInfo userRank={user_rank} showUserInfoPopup={showUserInfoPopup} />
      {challenge_leaderboard && (
        <BottomButtonArea
          challenge_status={statusOf(challenge_leaderboard)}
          challenge_leaderboard={challenge_leaderboard}
          url_params={{challenge_end_time, current_time}}
        />
      )}
      {popup && <RankInfoPop {...popup} praiseDisabled={false} template="dressing_idle01_new" />}
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    list: {flex: 1},
    board: {alignSelf: 'center', width: scaleSize(350)},
    footer: {marginTop: scaleSize(12), textAlign: 'center', color: 'rgba(255, 255, 255, 0.8)'},
    foot: {height: scaleSize(5)},
  });
