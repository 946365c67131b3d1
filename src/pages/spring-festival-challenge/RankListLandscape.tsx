/*
 * Draws the ranking as a fixed panel with its own scrolling, for the wide page. It takes entries
 * and popup state from useBoard as the portrait list does, but needs no section list, since the
 * title is the first thing in the panel. The player's own row sits inside the panel yet outside
 * the scroll view, so it stays in place, while the button area and the info popup are siblings of
 * the panel and aren't clipped by it.
 */
import React from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {RankInfoPop} from '#/component/ChallengeViews';
import type {SeasonalLeaderboard} from '#/data/types/challenges';
import {BottomButtonArea} from './BottomButtonArea';
import {BoardTitle, Podium, RankRow} from './ranking';
import {podiumOf, statusOf, useBoard} from './useBoard';
import {UserRankInfoLandscape} from './UserRankInfo';

/**
 * The podium's chipLeft for the column of 399 set in the styles; the two should be changed
 * together.
 */
const CHIP = 279;
/** In design units. The bar with the buttons has the same width, and covers the panel's lower edge. */
export const PANEL = {width: 509, height: 675, right: 40, bottom: 24};

/** The board as a panel of the HD page. */
export function RankListLandscape({challenge_leaderboard}: {challenge_leaderboard?: SeasonalLeaderboard}) {
  const styles = useStyleSheet(makeStyles);
  const {entries, showUserInfoPopup, popup} = useBoard(challenge_leaderboard);
  const {current_time = 0, challenge_end_time = 0, user_rank} = challenge_leaderboard ?? {};
  // Leaves out the three entries that belong to the podium.
  const rows = entries.slice(3);
  // The sticky index 0 refers to the first child of the scroll view, so the title must stay first.
  // The podium's wrapper is there even before the record arrives.
  return (
    <>
      <View style={styles.panel}>
        <ScrollView
          showsVerticalScrollIndicator={false}
          stickyHeaderIndices={[0]}
          contentContainerStyle={styles.content}
        >
          <BoardTitle />
          <View style={styles.column}>
            {challenge_leaderboard && (
              <Podium
                entries={podiumOf(entries)}
                hasRows={rows.length > 0}
                chipLeft={CHIP}
                showUserInfoPopup={showUserInfoPopup}
              />
            )}
          </View>
          {rows.map((entry, place) => (
            <View key={place} style={styles.column}>
              <RankRow entry={entry} showUserInfoPopup={showUserInfoPopup} />
            </View>
          ))}
        </ScrollView>
        <UserRankInfoLandscape userRank={user_rank} showUserInfoPopup={showUserInfoPopup} />
      </View>
      {challenge_leaderboard && (
        <BottomButtonArea
          challenge_status={statusOf(challenge_leaderboard)}
          challenge_leaderboard={challenge_leaderboard}
          url_params={{challenge_end_time, current_time}}
        />
      )}
      {popup && <RankInfoPop {...popup} praiseDisabled={false} isLandscape template="dressing_idle01_new" />}
    </>
  );
}

/**
 * The bottom padding of 150 lets the last row scroll out from under the player's row and the bar.
 * Hidden overflow cuts the rows at the panel's rounded corners.
 */
const makeStyles = () =>
  StyleSheet.create({
    panel: {
      position: 'absolute',
      right: scaleSize(PANEL.right),
      bottom: scaleSize(PANEL.bottom),
      width: scaleSize(PANEL.width),
      height: scaleSize(PANEL.height),
      overflow: 'hidden',
      borderRadius: scaleSize(20),
      backgroundColor: 'rgba(143, 20, 32, 0.45)',
    },
    content: {alignItems: 'center', paddingTop: scaleSize(14), paddingBottom: scaleSize(150)},
    column: {width: scaleSize(399)},
  });
