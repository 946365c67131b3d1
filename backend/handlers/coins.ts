/// <reference types="node" />
import fs from 'node:fs';
import {isPlainObject, pick} from 'es-toolkit';
import {findRule, ownEntry, reviewCoins} from '../../src/common/rules/rewards';
import {RewardActionType} from '../../src/data/DataType';
import type {CoinActionLog, GameActionLog, RewardConfig, RewardRequest} from '../../src/data/types/game';
import {Refusal, type Context, type Handler} from '../Context';
import {balanceOf, give, pay} from '../ledger';
import {actionKey, coinsLeft, journeyKey, wasEarned} from '../paidOnce';
import type {Kid} from '../store';
import {signInKey} from './signIn';

const readConfig = ({language}: Context): RewardConfig =>
  JSON.parse(fs.readFileSync(`content/out/package/local_assets/config/reward_config_${language}.json`, 'utf8'));

/** How often the chapter was reviewed, this time included. */
const reviewsOf = ({ledger = []}: Kid, chapter: CoinActionLog['reward_item']) =>
  1 + ledger.filter(({key}) => key.includes(JSON.stringify([RewardActionType.ChapterReviewFinish, chapter]))).length;

function coinsOf({module_name, action_type, reward_item: item}: CoinActionLog, config: RewardConfig, kid: Kid) {
  const entry = ownEntry(config, module_name, item.chapter as string | undefined) ?? config.config.game_star_default;
  // A test pays by place: the first rule for a repetition, the second for the first time.
  if (module_name === 'chapter_test') {
    return entry?.rewards?.[action_type === RewardActionType.Replay ? 0 : 1]?.coins ?? 0;
  }
  if (action_type === RewardActionType.ChapterReviewFinish) {
    return reviewCoins(entry, reviewsOf(kid, item), 0).finishCoins;
  }
  if (action_type === RewardActionType.ChapterReviewContinuousRight) {
    return reviewCoins(entry, 0, Number(item.right)).continuousRightAnswersCoins;
  }
  const coins = findRule(entry, {action_type, ...pick(item, ['grades', 'rank'])})?.coins ?? 0;
  return action_type === RewardActionType.Replay ? coins || 1 : coins;
}

/** Sharing the same section pays once. */
const keyOf = (log: CoinActionLog) =>
  log.action_type === RewardActionType.Share
    ? [log.module_name, log.action_type, log.reward_item.node_id]
    : actionKey(log);

/** A run has a log for each grade that it has reached. */
const isOfRun = (one: CoinActionLog, other: CoinActionLog) =>
  one.module_name === other.module_name && one.client_timestamp === other.client_timestamp;

/** For a run whose grades were all reached before on another phone. Its logs have the same key, so it pays once. */
function payRepetition(kid: Kid, {reward_item, ...log}: CoinActionLog, config: RewardConfig, at: number) {
  const action_type = RewardActionType.Replay;
  const coins = findRule(ownEntry(config, log.module_name), {action_type})?.coins ?? 0;
  pay(kid, actionKey({...log, action_type, reward_item: pick(reward_item, ['node_id'])}), coins, at);
}

const isCoinLog = (log: unknown): log is CoinActionLog => isPlainObject(log) && isPlainObject(log.reward_item);
const isRequest = (log: unknown): log is RewardRequest => isPlainObject(log) && Array.isArray(log.rewards);

/** Leaves out invalid logs. If they were refused, the phone would never get the others paid. */
function listOf<Log>(logs: unknown, isLog: (log: unknown) => log is Log) {
  if (!Array.isArray(logs)) throw new Refusal(1102);
  return logs.filter(isLog);
}

type Sent = {logs: unknown};

/** Lower ids in a reward are not outfits. */
const FIRST_OUTFIT = 1000;

export const fields: Record<string, Handler> = {
  userCash: (_, context) => ({coin: balanceOf(context.session().kid)}),
};

export const paths: Record<string, Handler> = {
  get_reward_config: (_, context) => readConfig(context),

  /** Without logs, only returns the balance. */
  sync_user_action_log({logs}: Sent, context) {
    const {kid} = context.session();
    const {now} = context.store;
    const config = readConfig(context);
    const sent = listOf(logs, isCoinLog);
    for (const log of sent) {
      const isNew = (other: CoinActionLog) => isOfRun(log, other) && !wasEarned(kid, other);
      if (isNew(log)) pay(kid, keyOf(log), coinsOf(log, config, kid), now);
      else if (!sent.some(isNew)) payRepetition(kid, log, config, now);
    }
    return {coins: balanceOf(kid)};
  },

  /** What lessons and sign-in days have paid out: coins and outfits. */
  sync_learning_journey({logs}: Sent, context) {
    const {kid} = context.session();
    const {now} = context.store;
    for (const log of listOf(logs, isRequest)) {
      const rewards = log.rewards.filter(reward => isPlainObject(reward));
      const coins = Number(rewards.find(({id}) => id === 1)?.count ?? 0);
      const outfits = rewards.map(({id}) => id).filter(id => Number.isInteger(id) && id >= FIRST_OUTFIT);
      // A sign-in counts for the day on which it was made, however late its log arrives.
      const isNew = log.sign_in_day
        ? pay(kid, signInKey(log.sign_in_day), coins, Number(log.client_timestamp) || now)
        : pay(kid, journeyKey(log), coinsLeft(kid, log, coins), now);
      if (isNew) give(kid, 'dress', outfits, now);
    }
    return {coin: balanceOf(kid)};
  },

  sync_game_action_logs({logs}: Sent, context) {
    const {kid} = context.session();
    const known = new Set((kid.stages ?? []).map(log => JSON.stringify(log)));
    const isLog = (log: unknown): log is GameActionLog => isPlainObject(log);
    kid.stages = [...(kid.stages ?? []), ...listOf(logs, isLog).filter(log => !known.has(JSON.stringify(log)))];
    return 'ok';
  },

  sync_course_data: (_: Sent, context) => ({coins: balanceOf(context.session().kid), course_logs: {}}),
};
