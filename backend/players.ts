// Boards of scores. Besides the kids they have made-up players, who are calculated from the board and a number and not
// stored.
import {maxBy, orderBy, range} from 'es-toolkit';
import {Random} from '../content/questions/Random';
import {headPictureName} from '../src/common/rules/avatar';
import {DressConfig} from '../src/data/DressConfig';
import type {RankEntry, SeasonalRankEntry} from '../src/data/types/challenges';
import {ADJECTIVE_WORDS_ZH, nick_name, NOUN_WORDS_ZH} from '../src/data/nick_name';
import type {Context} from './Context';
import {isMarked, mark} from './offers';

export type Player = Pick<RankEntry, 'user_code' | 'nickname' | 'headimgurl' | 'score' | 'like_count'>;

type Crowd = {
  /** Different for each board. */
  seed: number;
  count: number;
  /** Of the board's time, 0 to 1: scores grow with it. */
  passed: number;
  language: 'zh' | 'en';
  /** About what the best player has in the end. */
  best: number;
};

const callNames = {
  zh: '朵朵 乐乐 豆豆 小雨 糖糖 果果 壮壮 妞妞 阳阳 可可 米粒 小满 安安 天天 小鱼儿 大宝 团团 圆圆 多多 小石头'.split(
    ' ',
  ),
  en: 'Mia Leo Ava Noah Zoe Max Lily Finn Ruby Sam Ella Theo Ivy Jack Nora Ben Luna Owen Maya Hugo'.split(' '),
};
/** Half of the players have the kind of name that the app suggests. */
function nameOf(dice: Random, language: Crowd['language']) {
  if (dice.part() < 0.5) return `${dice.pick(callNames[language])}${dice.whole(1, 4) === 1 ? dice.whole(2, 99) : ''}`;
  return language === 'zh'
    ? `${dice.pick(ADJECTIVE_WORDS_ZH)}${dice.pick(NOUN_WORDS_ZH)}`
    : `${dice.pick(nick_name.nick_name_1)}.${dice.pick(nick_name.nick_name_2)}`;
}

const outfits = range(1, 6).map(part => DressConfig.Dress.filter(({PositionID}) => PositionID === part));
/** How many of ten kids wear something there. */
const WEARERS = [9, 7, 3, 4, 6];
const headOf = (dice: Random) =>
  headPictureName(outfits.flatMap((ofPart, i) => (dice.whole(1, 10) <= WEARERS[i]! ? [dice.pick(ofPart).ID] : [])));

/** A right answer brings 10 points or 15. */
const STEP = 5;
const FIRST_SCORE = 10;
/** How often a player beats the first score. */
const RECORDS = 4;

export const madeUpPlayers = ({seed, count, passed, language, best}: Crowd): Player[] =>
  range(count).map(i => {
    const dice = new Random(seed * 10_007 + i);
    const talent = dice.part();
    const records = range(RECORDS).filter(() => dice.part() < passed).length;
    const final = best * (0.1 + 0.9 * talent ** 1.7);
    const score = STEP * Math.round((final * (1 + records)) / (1 + RECORDS) / STEP);
    return {
      user_code: `player${i + 1}`,
      headimgurl: headOf(dice),
      nickname: nameOf(dice, language),
      score: Math.max(FIRST_SCORE, score),
      like_count: Math.floor(40 * passed * talent ** 3),
    };
  });

const likeKey = (board: string | number, user_code: string) => `like:rank:${board}:${user_code}`;

/** By user code. */
function likesOn(board: string | number, {store}: Context) {
  const prefix = likeKey(board, '');
  const likes = new Map<string, number>();
  for (const {marks = {}} of store.accounts.flatMap(({kids}) => kids)) {
    for (const key of Object.keys(marks).filter(each => each.startsWith(prefix))) {
      const code = key.slice(prefix.length);
      likes.set(code, (likes.get(code) ?? 0) + 1);
    }
  }
  return likes;
}

/**
 * All players of a board, best first; of equal scores the later one ranks higher. Each account has one row, because
 * rows are identified by its code. It shows the requesting kid, or otherwise the account's best kid.
 */
export function readBoard(board: string | number, players: Player[], context: Context) {
  const {account: own, kid: asking} = context.session();
  const likes = likesOn(board, context);
  const withLikes = <Row extends Player>(row: Row) => ({
    ...row,
    like_count: row.like_count + (likes.get(row.user_code) ?? 0),
    is_liked: isMarked(asking, likeKey(board, row.user_code)),
  });
  const kids = context.store.accounts.flatMap(account => {
    const played = (account === own ? [asking] : account.kids).filter(({scores}) => scores?.[board]);
    const kid = maxBy(played, ({scores}) => scores![board]!.score);
    if (!kid) return [];
    const {nickname, worn = [], scores} = kid;
    const {score, at} = scores![board]!;
    return [{user_code: account.user_code, nickname, headimgurl: headPictureName(worn), score, at, like_count: 0}];
  });
  const sorted = orderBy([...players.map(player => ({...player, at: 0})), ...kids], ['score', 'at'], ['desc', 'desc']);
  const rows = sorted.map(({at: _, ...row}, i) => ({...withLikes(row), rank: i + 1}));

  const place = rows.findIndex(({user_code}) => user_code === own.user_code);
  const {nickname, worn = []} = asking;
  const without = {user_code: own.user_code, nickname, headimgurl: headPictureName(worn), score: 0, like_count: 0};
  const user_rank: SeasonalRankEntry = rows[place]
    ? {...rows[place], head_score: rows[place - 1]?.score, back_score: rows[place + 1]?.score}
    : {...withLikes(without), rank: 0};
  return {rows, user_rank, user_count: rows.length};
}

/** Larger scores don't fit the integers of GraphQL. */
const MAX_SCORE = 2 ** 31 - 1;
export const isScore = (score: unknown): score is number =>
  Number.isInteger(score) && Number(score) >= 0 && Number(score) <= MAX_SCORE;

/** The best score counts, and the time when it was reached first. */
export function keepScore(board: string | number, score: number, context: Context) {
  const {kid} = context.session();
  const before = kid.scores?.[board];
  if (!before || score > before.score) kid.scores = {...kid.scores, [board]: {score, at: context.store.now}};
}

/** True when the kid likes the player now. */
export function toggleLike(board: string | number, user_code: string, context: Context) {
  const {kid} = context.session();
  const key = likeKey(board, user_code);
  if (isMarked(kid, key)) delete kid.marks?.[key];
  else mark(context, key);
  return isMarked(kid, key);
}
