import {GLOBAL} from '#/common/Global';
import type {ChallengeInfo, RankEntry} from '#/data/types/challenges';
import {placeholderChallenge} from '#/managers/ChallengeManager';
import {FunService} from '#/service/FunService';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

const HOUR = 3600;
const now = 1_772_000_000;
const cup: ChallengeInfo = {
  ...placeholderChallenge(7),
  title: {'zh-cn': '凑十大赛', 'en-us': 'Make ten cup'},
  description: {
    'zh-cn': '两两凑成十，看看谁凑得又快又多！每天都可以来挑战。',
    'en-us': 'Find pairs that make ten. Who finds the most? Come back every day.',
  },
  content: {
    'zh-cn': '怎么玩:::点两个数，让它们凑成十。;;;怎么得奖:::比赛结束后按名次领奖。;;;',
    'en-us': 'How to play:::Tap two numbers that make ten.;;;Prizes:::Claim yours when the cup is over.;;;',
  },
  image: 'zubrix/images/gb_make_ten',
  current_time: now,
  end_time: now + 50.5 * HOUR,
  rewards: [
    {rank: 1, coins: 1000},
    {rank: 2, coins: 500},
    {rank: 3, coins: 300},
    {rank: 100, coins: 100},
    {rank: 1000, coins: 20},
  ],
  game_id: 'make_ten.1.5',
};
const entry = (rank: number): RankEntry => ({
  user_code: `kid-${rank}`,
  rank,
  score: rank ? 260 - 7 * rank : 0,
  nickname: ['Toto', '小雨点', 'Mia', '数学小能手今天也很开心', 'Leo'][rank % 5]!,
  headimgurl: '',
  is_liked: rank === 2,
  like_count: 3 * rank,
});

interface Setting {
  challenge?: Partial<ChallengeInfo>;
  rank?: number;
  page?: 'challenge-first' | 'ChallengeDetail';
  /** The button to press then. */
  label?: RegExp;
}

/** Replaces the server's answers. Without a `challenge`, the server has none. */
const open =
  ({challenge, rank = 0, page = 'challenge-first', label}: Setting) =>
  () => {
    const data = challenge && {...cup, ...challenge};
    const leaderboard = Array.from({length: 30}, (_, i) => entry(i + 1));
    Object.assign(FunService.getInstance(), {
      getChallengeList: async () => ({data: data && [data]}),
      getChallengeItem: async () => ({data}),
      getRankList: async () => ({data: data && {leaderboard, user_rank: entry(rank), user_count: 30}}),
      rewardUserRank: async () => ({data: {coins: 100, dress_id_list: [], is_suit: false}}),
    });
    GLOBAL.challengeList = null;
    GLOBAL.navigator.navigate(page, {challengeId: 7});
    if (label) void press(label, 2000);
  };

const over = {current_time: now + 60 * HOUR};
const played = {...over, is_participate: true};

export const tournament: Cases = {
  'Tournament, new': open({challenge: {}}),
  'Tournament, played': open({challenge: {is_participate: true}, rank: 2}),
  'Tournament, prize': open({challenge: {...played, reward_text: 'T-shirt'}, rank: 24}),
  'Tournament, closed': open({challenge: over}),
  'Tournament, claimed': open({challenge: played, rank: 24, label: /^(领取奖励|Claim reward)$/}),
  'Tournament, invitation': open({challenge: {is_participate: true}, rank: 3, label: /^邀请好友$/}),
  'Tournament, offline': open({}),
  'Challenge detail, new': open({challenge: {}, page: 'ChallengeDetail'}),
  'Challenge detail, prize': open({challenge: played, rank: 4, page: 'ChallengeDetail'}),
  'Challenge detail, offline': open({page: 'ChallengeDetail'}),
};
