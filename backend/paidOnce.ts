// Each star and each grade pays once, even if the kid has reached it on two phones. Their logs arrive in any order.
import {isEqual, isPlainObject, pick, sumBy} from 'es-toolkit';
import {worthOf} from '../src/common/rules/rewards';
import {RewardActionType} from '../src/data/DataType';
import type {CoinActionLog, RewardRequest} from '../src/data/types/game';
import {isPaid} from './ledger';
import type {Kid} from './store';

// The ledger's keys contain the logs, so they also say what was paid for.
export const journeyKey = (log: RewardRequest) => ['journey', log];
export const actionKey = ({module_name, action_type, reward_item, client_timestamp}: CoinActionLog) => [
  module_name,
  [action_type, reward_item],
  client_timestamp,
];

const subjectOf = (result: object) =>
  pick(result as Record<string, unknown>, ['topic', 'chapter', 'level', 'strategies_id']);

/**
 * What is left to pay for the stars of a section or stage. Phones ask for all stars that are new to them. Together, they
 * get what the best result is worth, and a coin for each repetition.
 */
export function coinsLeft({ledger = []}: Kid, {data}: RewardRequest, asked: number) {
  if (!isPlainObject(data)) return asked;
  const earlier = ledger.flatMap(({key, coins}) => {
    const log: RewardRequest | undefined = key.startsWith('["journey",') ? JSON.parse(key)[1] : undefined;
    return log?.data && isEqual(subjectOf(log.data), subjectOf(data)) ? [{stars: log.data.star, coins}] : [];
  });
  const worth = worthOf(data.strategies_id, Math.max(data.star, ...earlier.map(({stars}) => stars)));
  const paid = sumBy(earlier, ({coins}) => (coins > 1 ? coins : 0));
  return worth ? Math.min(asked, Math.max(1, worth - paid)) : asked;
}

/** An exercise is named by its node, a game's result by its stage and `best`, which older versions don't send. */
const paysOnce = ({action_type, reward_item: {node_id, game_stage, best}}: CoinActionLog) =>
  action_type === RewardActionType.Achievement && (node_id ?? (game_stage && best)) !== undefined;

/** Whether another run has earned the same before. */
export function wasEarned(kid: Kid, log: CoinActionLog) {
  if (!paysOnce(log) || isPaid(kid, actionKey(log))) return false;
  const [module_name, what] = actionKey(log);
  const start = `${JSON.stringify([module_name, what]).slice(0, -1)},`;
  return Boolean(kid.ledger?.some(({key}) => key.startsWith(start)));
}
