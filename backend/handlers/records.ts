import {mergeGame} from '../../src/common/rules/UserDataMergeUtils';
import type {GameRecord} from '../../src/data/types/game';
import {Refusal, type Handler} from '../Context';
import type {Kid} from '../store';

type Body = Record<string, unknown>;
const isRecord = (value: unknown): value is Body =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Unknown keys are left out. */
const read = ({records}: Kid, keys: string[]) =>
  Object.fromEntries(keys.filter(key => Object.hasOwn(records, key)).map(key => [key, records[key]]));

/** Devices upload in any order: a game's own record with the higher `__id__` wins, and the best results are kept. */
function merge(key: string, stored: Body, sent: Body) {
  if (key.startsWith('user_data_')) return Number(stored.__id__ ?? 0) > Number(sent.__id__ ?? 0) ? stored : sent;
  return mergeGame(sent as GameRecord, stored as GameRecord);
}

export const fields: Record<string, Handler> = {
  userData: ({game_key_list}: {game_key_list: string[]}, context) => ({
    data: read(context.session().kid, game_key_list),
  }),
};

export const paths: Record<string, Handler> = {
  get_user_data({game_key_list}: Body, context) {
    const {kid} = context.session();
    if (!Array.isArray(game_key_list)) throw new Refusal(1102);
    return read(kid, game_key_list.map(String));
  },

  set_user_data({key, data}: Body, context) {
    const {kid} = context.session();
    if (typeof key !== 'string' || !isRecord(data)) throw new Refusal(1102);
    // A new object, not an assignment: the key comes from outside and may be "__proto__".
    kid.records = {...kid.records, [key]: merge(key, (read(kid, [key])[key] ?? {}) as Body, data)};
    return 'ok';
  },
};
