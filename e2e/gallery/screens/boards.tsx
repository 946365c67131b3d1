/*
 * Shows the challenge ranking board, its popups and its wide layout with made-up players, prizes
 * and rules. Cases either render `Board` or `Lists` directly, with `useBoard` holding the state
 * and handling likes, or call `serveBoard` and open the app's own page or overlay, which then asks
 * the replaced service methods. Both ways build on the same `player` and `challenge` data. The
 * replacements on the shared service stay after a case ends, and the one for likes is set again by
 * whichever case runs next.
 */
import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {isHdMode} from '#/common/ScreenUtils';
import {GLOBAL} from '#/common/Global';
import {headPictureName} from '#/common/rules/avatar';
import {
  Introduction,
  NetErrPop,
  OwnRow,
  RankInfoPop,
  RankList,
  RewardList,
  ScoreList,
  useRankInfo,
} from '#/component/ChallengeViews';
import {toggleLikeIn, withLikeToggled} from '#/component/ChallengeViews/likes';
import {BOARD_BLUE} from '#/component/ChallengeViews/look';
import type {RankListProps} from '#/component/ChallengeViews/types';
import {NavHeader} from '#/component/NavHeader';
import type {ChallengeInfo, RankEntry} from '#/data/types/challenges';
import {ChallengeManager, placeholderChallenge} from '#/managers/ChallengeManager';
import {StoreManager} from '#/managers/StoreManager';
import {Strings} from '#/resource/Strings';
import {FunService} from '#/service/FunService';
import {byLang, delay} from '#/utils';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

/**
 * Each entry is a list of dress ids that becomes one head picture; the first is empty, for a
 * player who wears nothing special.
 */
const outfits = [[], [1001], [1003, 2001], [1005, 2004, 4001], [2005, 3001], [1009, 2009], [1016, 2003, 3003]];
const names = () =>
  byLang(
    ['小满', '豆豆', '米粒', '会飞的小恐龙队长阿布', '可可', '一诺', '小熊'],
    ['Mia', 'Ben', 'Zoë', 'Captain Maximilian the Great', 'Leo', 'Ivy', 'Sam'],
  );

/**
 * Data depends on the index alone, so a board looks the same on each run. Index 6 gives a score of
 * 2480 - 138 = 2342, outfit 18 % 7 = 4 and 42 % 40 = 2 likes. With 100 players the lowest score is
 * 203; from index 108 on, scores would fall below zero.
 */
const player = (index: number): RankEntry => ({
  user_code: `player ${index}`,
  nickname: names()[index % names().length]!,
  headimgurl: headPictureName(outfits[(index * 3) % outfits.length]!),
  score: 2480 - index * 23,
  is_liked: index % 4 === 1,
  like_count: (index * 7) % 40,
});
const players = (count: number) => Array.from({length: count}, (_, index) => player(index));
/**
 * Takes score and likes from the player at index `rank`, or index 0 when there is no rank, then
 * overwrites the identity with the name and outfit from the store. Rank 57 gives 2480 - 1311 =
 * 1169 points.
 */
const own = (rank?: number): RankEntry => ({
  ...player(rank ?? 0),
  rank,
  user_code: '',
  nickname: StoreManager.getInstance().getUserName() ?? '',
  headimgurl: headPictureName(StoreManager.getInstance().getCurDress() ?? []),
});

/**
 * Packs sections into one string: `:::` parts a heading from its text and `;;;` parts the
 * sections. The empty last entry makes the string end in `;;;`.
 */
const rules = () =>
  byLang(
    [
      '怎么玩:::在限定时间里算得越多，分数越高。每次挑战都取最好的成绩。',
      '什么时候结束:::每个星期天晚上八点，排行榜就不再变化。',
      '怎么领奖:::比赛结束以后，回到这里按下按钮，金币就是你的啦！',
      '',
    ],
    [
      'How to play:::The more sums you solve in time, the higher your score. Your best run counts.',
      'When it ends:::On Sunday at eight in the evening the board stands still.',
      'Your prize:::Come back when the tournament is over and press the button. The coins are yours!',
      '',
    ],
  ).join(';;;');

/**
 * Builds a running challenge on top of the placeholder with id 77. It ends 300,000 seconds from
 * now, which is 3 days, 11 hours and 20 minutes, so the countdown has days and hours to show.
 */
function challenge(): ChallengeInfo {
  const now = Math.floor(Date.now() / 1000);
  // `byLang` has already picked the language, so the same text goes under both keys and the
  // reader's choice of key makes no difference.
  const both = (text: string) => ({'zh-cn': text, 'en-us': text});
  const tier = (rank: number, coins: number) => ({rank, coins});
  // Only the Chinese version adds a text and an icon to the first prize; in English the spread of
  // an empty object adds nothing.
  const outfit = byLang({text: '舞狮帽', dress_icon: 'items/dress/2005_avatar.png'}, {});
  return {
    ...placeholderChallenge(77),
    title: both(byLang('算式大冲刺', 'Sum race')),
    description: both(
      byLang('六十秒内你能算对多少道题？快来和全国的小朋友比一比！', 'How many sums can you solve in a minute?'),
    ),
    content: both(rules()),
    image: 'zubrix/images/gb_sum_race',
    current_time: now,
    end_time: now + 300_000,
    reward_text: byLang('送装扮', ''),
    rewards: [{...tier(1, 1000), ...outfit}, tier(2, 500), tier(3, 300), tier(10, 100), tier(50, 50), tier(100, 10)],
  };
}

/** The state of a page with a board, with made-up answers of the server. */
function useBoard(count: number, rank?: number) {
  // Answers likes locally, so that pressing one changes only the state below. It is set on each
  // render, before the children can call it.
  FunService.getInstance().toggleRankLike = async () => ({data: 'ok'});
  // The initialiser runs once per mounted page. The times in the record stay as they were, so the
  // countdown text does not move between renders.
  const [challengeInfo] = useState(challenge);
  const [rewardList] = useState(() => ChallengeManager.getInstance().getRewardList(challengeInfo.rewards));
  const [scoreList, setScoreList] = useState(() => players(count));
  const [userRank, setUserRank] = useState(() => own(rank));
  // The list and the own row are separate states. A like on the user's own code has to flip both,
  // or the two would show different counts.
  function toggleRankLike(code: string) {
    setScoreList(list => toggleLikeIn(list, code));
    if (code === StoreManager.getInstance().getUserCode()) setUserRank(withLikeToggled);
  }
  const {current_time, end_time} = challengeInfo;
  const countDownStr = ChallengeManager.getInstance().getCountDownStr(current_time, end_time, false);
  return {challengeInfo, rewardList, scoreList, userRank, toggleRankLike, countDownStr};
}

type Options = {count?: number; rank?: number; close: () => void} & Partial<RankListProps>;

/**
 * `options` is spread after the board state, so a case can add or override a prop of the list,
 * such as `onRefresh`.
 */
function Board({count = 100, rank, close, ...options}: Options) {
  const board = useBoard(count, rank);
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={styles.page}>
      <NavHeader docFlow tintColor="black" bgColor="white" title={Strings.challenge_game} goBack={close} />
      <RankList {...board} showChallengeCard showIntroduction={() => setOpen(true)} {...options} />
      {isOpen && <Introduction introduction={rules()} hideIntroduction={() => setOpen(false)} />}
    </View>
  );
}

/** The lists as a page for tablets places them. */
function Lists({close}: {close: () => void}) {
  const {scoreList, rewardList, userRank, toggleRankLike} = useBoard(100, 2);
  // The popup and both lists share one `toggleRankLike`, so a like given in the popup also shows
  // in the row behind it.
  const {openEntry, openOwn, popup} = useRankInfo({sendLike: async () => ({data: 'ok'}), toggleRankLike});
  return (
    <View style={styles.page}>
      <NavHeader docFlow tintColor="white" goBack={close} />
      <View style={styles.lists}>
        <View>
          <OwnRow isLandscape userRank={userRank} openedCode={popup.rankInfo.user_code} onPress={openOwn} />
          <ScoreList isLandscape scoreList={scoreList} pressRankItem={openEntry} />
        </View>
        <View>
          <RewardList isLandscape rewardList={rewardList} userRank={userRank.rank} />
        </View>
      </View>
      <RankInfoPop isLandscape {...popup} template="dressing_idle01_new" />
    </View>
  );
}

/**
 * Prepares what the real page and overlay look up: the record in the global list and the ranking
 * from the service. It returns the id, and since callers use it as an argument, the data is in
 * place before anything opens.
 */
function serveBoard() {
  const record = challenge();
  GLOBAL.challengeList = [record];
  FunService.getInstance().getRankList = async () => ({
    data: {leaderboard: players(100), user_rank: own(57), user_count: 812},
  });
  FunService.getInstance().toggleRankLike = async () => ({data: 'ok'});
  return record.id;
}

/**
 * Takes a second and a half, long enough for the refreshing state to be seen.
 */
const refresh = () => delay(1500);

export const boards: Cases = {
  'Board, filled': close => <Board rank={57} close={close} onRefresh={refresh} />,
  'Board, first': close => <Board rank={1} close={close} />,
  'Board, empty': close => <Board count={0} close={close} />,
  'Board, prizes'(close) {
    // Not awaited, because the button exists only after the returned board has been rendered. The
    // other cases with a press below work the same way.
    void press(Strings.challenge_prize);
    return <Board rank={7} close={close} />;
  },
  'Board, another player'(close) {
    void press(names()[3]!);
    return <Board rank={57} close={close} />;
  },
  'Board, oneself'(close) {
    void press('57');
    return <Board rank={57} close={close} />;
  },
  'Board, rules': close => <Introduction isLandscape={isHdMode()} introduction={rules()} hideIntroduction={close} />,
  'Board, no network': close => <NetErrPop goBack={close} retry={close} />,
  'Board, wide lists': close => (isHdMode() ? <Lists close={close} /> : <Board rank={2} close={close} />),
  'Board page': () => GLOBAL.navigator.navigate('challenge-rank', {challengeId: serveBoard()}),
  'Board overlay': () => ChallengeManager.getInstance().show(serveBoard()),
};

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: BOARD_BLUE},
  lists: {flex: 1, flexDirection: 'row', justifyContent: 'space-evenly'},
});
