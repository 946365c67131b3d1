/*
 * Puts the tournament card, a sticky header and either the scores or the prizes into one scrolling
 * list, with the player popup on top. The parent owns the board data; the chosen tab and the
 * refresh spinner are local state. Pressing a row goes through useRankInfo, which supplies the
 * popup's props, sends likes with the function given here and reports them through toggleRankLike.
 * The own row stays in the header, so it remains visible while the scores scroll.
 */
import React, {memo, useState} from 'react';
import {Image, Pressable, RefreshControl, SectionList, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {FunService} from '#/service/FunService';
import {logFailure} from '#/utils/logFailure';
import {Bubble} from './Bubble';
import {ChallengeCard} from './ChallengeCard';
import {BOARD_BLUE, LIST_END} from './look';
import {OwnRow} from './OwnRow';
import {RankInfoPop} from './RankInfoPop';
import {RewardList} from './RewardList';
import {ScoreList} from './ScoreList';
import type {RankListProps} from './types';
import {useRankInfo} from './useRankInfo';

/** A single section, so that card, header and rows scroll together and only the header sticks. */
const sections = [{data: ['board']}];

/** Space for the bubbles above the buttons that cover the end of the board, in design units. */
const TIP = 25;

/**
 * Tab 0 is the board and tab 1 the prizes; the index follows the order of the labels below.
 */
type TabsProps = {active: number; rewardText?: string; onChange: (tab: number) => void};

function Tabs({active, rewardText, onChange}: TabsProps) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View accessibilityRole="tablist" style={styles.tabs}>
      {[Strings.challenge_current_rank, Strings.challenge_prize].map((label, tab) => {
        // The active tab is disabled, so onChange is called only for a real change. The bubble
        // hangs on the prize tab alone, and only when there is a reward text.
        const isActive = tab === active;
        return (
          <Pressable
            key={tab}
            accessibilityRole="tab"
            aria-selected={isActive}
            disabled={isActive}
            style={[styles.tab, isActive && styles.activeTab]}
            onPress={() => onChange(tab)}
          >
            <HBase style={[styles.label, isActive && styles.activeLabel]}>{label}</HBase>
            {tab === 1 && Boolean(rewardText) && (
              <Bubble text={rewardText!} color={colors.orange} size={scale(11)} tail="down" style={styles.bubble} />
            )}
          </Pressable>
        );
      })}
    </View>
  );
}

/** Fills the space beside the board on wide screens. */
function Fans({bottom}: {bottom: number}) {
  // The pictures lie over the whole list, but their container takes no pointer events, so touches
  // beside the board still scroll it.
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.sides}>
      <Image source={pictures.board_fans_left.source} style={[styles.fans, {left: 0, bottom}]} />
      <Image source={pictures.board_fans_right.source} style={[styles.fans, {right: 0, bottom}]} />
    </View>
  );
}

/** Card, board and prizes of a tournament. Its popup covers its parent, so place it in the page's root. */
export const RankList = memo(function RankList({
  scoreList,
  rewardList,
  userRank,
  challengeInfo,
  countDownStr,
  showChallengeCard,
  showIntroduction,
  toggleRankLike,
  isDismissEditName,
  onRefresh,
  covered = 0,
  template = 'dressing_idle01',
}: RankListProps) {
  const styles = useStyleSheet(makeStyles);
  // The side pictures are drawn only in this mode. The board column itself stays 375 units wide in
  // either case.
  const isHd = useHdMode();
  const [activeTabIdx, setActiveTabIdx] = useState(0);
  const [refreshing, setRefreshing] = useState(false);
  // popup also remembers who was opened last. The own row compares that code with the user's own
  // to decide whether the local name replaces the one from the server.
  const {openEntry, openOwn, popup} = useRankInfo({
    // Without a tournament there is no id to send, so this resolves to the missing value and makes
    // no request.
    sendLike: async code => challengeInfo && FunService.getInstance().toggleRankLike(challengeInfo.id, code),
    toggleRankLike,
  });

  async function refresh() {
    setRefreshing(true);
    // logFailure must not pass the error on: if it threw here, the next line would be skipped and
    // the spinner would turn forever. The refresh test covers this with a rejected promise.
    await logFailure('Refreshing a board', () => onRefresh?.());
    setRefreshing(false);
  }

  // The white area under the tabs is rounded on the side of the inactive tab. On the board tab
  // that is the upper right corner of the own row; on the prize tab a spacer of 20 units takes its
  // place, rounded at the upper left.
  const header = (
    <View style={styles.header}>
      <View style={styles.column}>
        <View style={styles.time}>
          <Glyph name="clock" size={scale(16)} color={colors.white} />
          <HBase style={styles.countDown}>{countDownStr}</HBase>
        </View>
        <Tabs active={activeTabIdx} rewardText={challengeInfo?.reward_text} onChange={setActiveTabIdx} />
        {activeTabIdx === 0 ? (
          <View style={styles.own}>
            <OwnRow userRank={userRank} openedCode={popup.rankInfo.user_code} onPress={openOwn} />
          </View>
        ) : (
          <View style={styles.spacer} />
        )}
      </View>
    </View>
  );
  // The bottom padding adds only what LIST_END does not already provide. If LIST_END were 90 at a
  // scale of 1, covered = 100 would give 100 + 25 - 90 = 35, while covered = 40 would give -25,
  // which is raised to 0. As sections never changes, the newly created render functions are what
  // makes the list draw again after a change of tab or data, so memoising them needs care. The
  // card takes rewardList[0] as the best tier, so the rewards must come best first.
  return (
    <>
      <SectionList
        testID="board"
        style={styles.list}
        contentContainerStyle={{paddingBottom: Math.max(0, covered + scale(TIP - LIST_END))}}
        sections={sections}
        keyExtractor={String}
        stickySectionHeadersEnabled
        showsVerticalScrollIndicator={false}
        refreshControl={
          onRefresh && (
            <RefreshControl
              refreshing={refreshing}
              onRefresh={refresh}
              tintColor="white"
              colors={['white']}
              progressBackgroundColor={BOARD_BLUE}
            />
          )
        }
        ListHeaderComponent={
          showChallengeCard && challengeInfo ? (
            <View style={styles.column}>
              <ChallengeCard challengeInfo={challengeInfo} bestTier={rewardList[0]} onPress={showIntroduction} />
            </View>
          ) : null
        }
        renderSectionHeader={() => header}
        renderItem={() => (
          <View style={styles.column}>
            {activeTabIdx === 0 ? (
              <ScoreList scoreList={scoreList} pressRankItem={openEntry} />
            ) : (
              <RewardList rewardList={rewardList} userRank={userRank.rank} />
            )}
          </View>
        )}
      />
      {isHd && <Fans bottom={covered} />}
      <RankInfoPop {...popup} isDismissEditName={isDismissEditName} template={template} />
    </>
  );
});

/**
 * The column is 375 wide with 15 of padding on each side, which leaves 345 for the board and 172.5
 * for each tab. The bubble starts 36 above the bottom of a tab 44 high, so it overlaps the tab by
 * 8 and rises above it.
 */
const makeStyles = () =>
  StyleSheet.create({
    list: {flex: 1, alignSelf: 'stretch', backgroundColor: BOARD_BLUE},
    column: {width: scale(375), alignSelf: 'center', paddingHorizontal: scale(15)},
    header: {backgroundColor: BOARD_BLUE},
    time: {height: scale(40), flexDirection: 'row', alignItems: 'center', gap: scale(6), paddingLeft: scale(4)},
    countDown: {fontSize: scale(14), lineHeight: scale(19), color: colors.white},
    tabs: {flexDirection: 'row'},
    tab: {
      flex: 1,
      height: scale(44),
      alignItems: 'center',
      justifyContent: 'center',
      borderTopLeftRadius: scale(20),
      borderTopRightRadius: scale(20),
    },
    activeTab: {backgroundColor: colors.white},
    label: {fontSize: scale(16), lineHeight: scale(22), color: 'rgba(255, 255, 255, 0.85)'},
    activeLabel: {color: colors.ink},
    bubble: {position: 'absolute', left: '50%', bottom: scale(36)},
    sides: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
    fans: {position: 'absolute', width: scale(320), height: scale(300)},
    own: {borderTopRightRadius: scale(20), overflow: 'hidden'},
    spacer: {height: scale(20), borderTopLeftRadius: scale(20), backgroundColor: colors.white},
  });
