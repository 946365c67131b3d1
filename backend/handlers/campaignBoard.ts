import {maxBy, orderBy} from 'es-toolkit';
import {headPictureName} from '../../src/common/rules/avatar';
import {CAMPAIGN_BOARD} from '../../src/common/rules/coinChallenge';
import type {SeasonalLeaderboard, SeasonalRankEntry} from '../../src/data/types/challenges';
import type {Context} from '../Context';
import type {Account, Kid} from '../store';
import {players} from './campaignPlayers';
import {campaignTimes} from './campaignTimes';

const SEED = 20_240_203;
const MADE_UP = 1240;
const SHOWN = 104;

const seconds = (ms: number) => Math.floor(ms / 1000);
const likeOf = (userCode: string) => `like:${CAMPAIGN_BOARD}:${userCode}`;

/** Made-up players have some likes from the start. */
const firstLikes = (userCode: string) => [...userCode].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % 40;

/** The app tells rows apart by `user_code`, so an account has one: the asking kid's, or that of its best kid. */
function rowOf({user_code, kids}: Account, asker: Kid) {
  const played = kids.filter(kid => kid.campaign?.best);
  const kid = played.includes(asker) ? asker : maxBy(played, one => one.campaign!.best!.score);
  const best = kid?.campaign?.best;
  if (!kid || !best) return [];
  return [{user_code, nickname: kid.nickname, headimgurl: headPictureName(kid.worn ?? []), ...best}];
}

export function boardOf(context: Context): SeasonalLeaderboard {
  const {store, language} = context;
  const {account, kid} = context.session();
  const {start, end, rewardEnd, shareOfTime} = campaignTimes(store);
  const madeUp = shareOfTime > 0 ? players(SEED, MADE_UP, shareOfTime, language) : [];
  const real = store.accounts.flatMap(other => rowOf(other, kid));
  // Of equal scores the later one ranks higher.
  const rows = orderBy([...real, ...madeUp.map(player => ({...player, at: 0}))], ['score', 'at'], ['desc', 'desc']);

  const marks = store.accounts.flatMap(({kids}) => kids.flatMap(other => Object.keys(other.marks ?? {})));
  const entryOf = (
    {user_code, nickname, headimgurl, score}: (typeof rows)[number],
    rank: number,
  ): SeasonalRankEntry => ({
    user_code,
    nickname,
    headimgurl,
    score,
    rank,
    is_liked: Boolean(kid.marks?.[likeOf(user_code)]),
    like_count:
      marks.filter(mark => mark === likeOf(user_code)).length + (rows[rank - 1]?.at ? 0 : firstLikes(user_code)),
  });

  const place = kid.campaign?.best ? rows.findIndex(({user_code}) => user_code === account.user_code) : -1;
  const own = rows[place] ?? {
    user_code: account.user_code,
    nickname: kid.nickname,
    headimgurl: headPictureName(kid.worn ?? []),
    score: 0,
    at: 1,
  };
  return {
    leaderboard: rows.slice(0, SHOWN).map((row, index) => entryOf(row, index + 1)),
    user_rank: {
      ...entryOf(own, place + 1),
      head_score: rows[place - 1]?.score,
      back_score: place < 0 ? undefined : rows[place + 1]?.score,
    },
    user_count: rows.length,
    current_time: seconds(store.now),
    challenge_start_time: seconds(start),
    challenge_end_time: seconds(end),
    reward_end_time: seconds(rewardEnd),
  };
}

/** Returns whether the entry is liked now. */
export function toggleLike(userCode: string, context: Context) {
  const {kid} = context.session();
  const {[likeOf(userCode)]: known, ...others} = kid.marks ?? {};
  kid.marks = known ? others : {...others, [likeOf(userCode)]: context.store.now};
  return !known;
}
