import {mapValues} from 'es-toolkit';
import {findChallenge, idsAround} from '../content/data/challenges';
import type {Context} from './Context';
import {give} from './ledger';
import {call, playAt} from './plays';

/** Scores in tournaments that are over, by game: in the latest one, and in the one before it. */
const SCORES = {
  // One outfit, which the first ten get.
  sum_race: [375],
  // Coins; those of the earlier one are claimed.
  coin_abroad: [150, 240],
  // A whole suit, twice; the kid has the earlier one already.
  angle_dance: [415, 415],
};

const DAY = 86_400_000;

/** Leaves these tournaments with unclaimed prizes. The kid has not played those of the other games. */
export function playTournaments(context: Context) {
  const {store} = context;
  const seconds = store.now / 1000;
  const ended = idsAround(seconds, 3)
    .map(id => findChallenge(id, 'zh')!)
    .filter(({record}) => record.end_time < seconds)
    .toReversed();
  const played = mapValues(SCORES, (scores, game) => {
    const ofGame = ended.filter(({record}) => record.game_id.startsWith(game));
    return scores.map((score, i) => ({...ofGame[i]!, score}));
  });
  for (const {score, record} of Object.values(played).flat()) {
    const middle = 500 * (record.start_time + record.end_time);
    playAt(context, middle, () => call(context, 'add_rank_log', {challenge_id: record.id, score}));
  }
  const claimed = {challenge_id: played.coin_abroad[1]!.record.id};
  playAt(context, store.now - DAY, () => call(context, 'reward_user_rank', claimed));
  const {outfits} = played.angle_dance[1]!;
  give(context.session().kid, 'dress', outfits, store.now - DAY);
  call(context, 'setDressAlerted', {id_list: outfits});
}
