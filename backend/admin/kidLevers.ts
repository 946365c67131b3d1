import {type Offers, readyOffers} from '../../content/data/offers';
import {type MessageSet, messageSets} from '../../content/data/offers/messages';
import {notify, noticeTypes} from '../handlers/summerArena';
import {balanceOf, give, pay} from '../ledger';
import {playDaysAgo} from '../lessonPlays';
import {call, deviceOf, failProblems, playNextSets} from '../plays';
import type {Account, Kid, Session, Store} from '../store';
import {openTask, syncFamily} from '../tasks';
import {lever, notFound, objectOf} from './lever';

type Named = {
  /** If missing, the kid whose app has sent the last request. */
  user_code?: string;
  subid?: number;
};

type Changes = Pick<Kid, 'alerts' | 'gift_shop'> &
  Pick<Account, 'white_list'> & {
    /** The name of a ready set, or null for the common offers. */
    offers?: Offers | string | null;
    /** The name of the set that the message centre gets, as new. */
    messages?: MessageSet;
    /** To add, or below 0 to take as far as there are any. */
    coins?: number;
    /** Ids of rewards that the kid has not looked at. */
    dress?: number[];
    furniture?: number[];
    /** As chosen on another device, in minutes; -1 for none. */
    limits?: {use?: number; play?: number};
    /** The account is bound to the service account. */
    is_bound?: boolean;
    has_unread_feedback?: boolean;
    /** Names of debug switches that are on for this user. */
    debug?: string[];
  };

export const readyOfferNames = Object.keys(readyOffers('zh'));
const changes = {
  offers: {anyOf: [{type: 'object'}, {enum: [...readyOfferNames, null]}]},
  messages: {enum: Object.keys(messageSets)},
  alerts: {type: 'object', additionalProperties: {type: 'boolean'}},
  white_list: {type: 'boolean'},
  gift_shop: {type: 'object', additionalProperties: {type: 'boolean'}},
  coins: {type: 'integer'},
  dress: {type: 'array', items: {type: 'integer'}},
  furniture: {type: 'array', items: {type: 'integer'}},
  limits: {type: 'object', additionalProperties: {type: 'integer', minimum: -1}},
  is_bound: {type: 'boolean'},
  has_unread_feedback: {type: 'boolean'},
  debug: {type: 'array', items: {type: 'string'}},
};

type Play = {
  practice?: number;
  stars?: number;
  problems?: number;
  days?: number[];
  level_id?: number;
  scores?: Record<string, number>;
};
const plays = {
  practice: {type: 'integer', minimum: 0, maximum: 50},
  stars: {type: 'integer', minimum: 1, maximum: 3},
  problems: {type: 'integer', minimum: 0, maximum: 100},
  days: {type: 'array', maxItems: 400, items: {type: 'integer', minimum: 0, maximum: 400}},
  level_id: {type: 'integer'},
  scores: {type: 'object', additionalProperties: {type: 'integer', minimum: 0}},
};

function findKid(store: Store, {user_code, subid = 1}: Named) {
  if (!user_code) return store.lastAsker && store.session(store.lastAsker.token);
  const account = store.find(other => other.user_code === user_code);
  const kid = account?.kids.find(other => other.subid === subid);
  return account && kid && {account, kid};
}

/** A lever for one kid. All `fields` are required, unless `more` says otherwise. */
function ofKid<Sent>(fields: object, pull: (session: Session, sent: Sent, store: Store) => void, more?: object) {
  const properties = {user_code: {type: 'string'}, subid: {type: 'integer'}, ...fields};
  return lever<Sent & Named>({...objectOf(fields, more), properties}, (store, sent) => {
    const session = findKid(store, sent);
    if (!session) throw notFound('No such kid. Start the app first.');
    pull(session, sent, store);
  });
}

function forgetMarks(kid: Kid, start: string) {
  kid.marks = Object.fromEntries(Object.entries(kid.marks ?? {}).filter(([key]) => !key.startsWith(start)));
}

/** Applies changes that parents make on other devices. */
function changeFamily(store: Store, session: Session, {limits, is_bound, has_unread_feedback, debug}: Changes) {
  const {account} = session;
  const device = deviceOf(store, session);
  if (limits) {
    const {use, play} = limits;
    call(device, 'setUserConfig', {
      ...(use !== undefined && {eye_care_time: use, eye_care_time_update_timestamp: store.now}),
      ...(play !== undefined && {game_daily_limit_time: play, game_daily_limit_time_update_timestamp: store.now}),
    });
  }
  if (is_bound !== undefined) {
    if (is_bound !== Boolean(account.is_bound)) syncFamily(device, account);
    account.is_bound = is_bound;
  }
  if (has_unread_feedback !== undefined) account.has_unread_feedback = has_unread_feedback;
  if (debug) {
    const {cdnSetting} = store.world.debug_user_list?.[account.user_code] ?? {};
    const switches = Object.fromEntries(debug.map(name => [name, true]));
    const entry = {...(cdnSetting && {cdnSetting}), ...switches};
    store.world.debug_user_list = {...store.world.debug_user_list, [account.user_code]: entry};
  }
}

export const kidLevers = {
  /**
   * Plays on another device of the kid: the next practice sets, wrong answers to problems of a level, a lesson for each
   * of the `days` (counted back from today), and scores in tournaments, by their ids.
   */
  play: ofKid<Play>(
    plays,
    (session, {practice = 0, stars = 3, problems = 0, days = [], scores = {}, ...sent}, store) => {
      const {level_id = session.kid.profile?.level ?? 7001} = sent;
      const device = deviceOf(store, session);
      for (const [challenge_id, score] of Object.entries(scores)) call(device, 'add_rank_log', {challenge_id, score});
      playNextSets(device, practice, stars);
      failProblems(device, level_id, problems);
      playDaysAgo(device, level_id, days);
    },
    {required: [], anyOf: ['practice', 'problems', 'days', 'scores'].map(member => ({required: [member]}))},
  ),

  /** A teammate's action. */
  notice: ofKid<{type: number}>({type: {enum: noticeTypes}}, ({kid}, {type}, store) => notify(kid, type, store.now)),

  /** Creates a sync task for the kid's devices. They must refuse a forged one. */
  task: ofKid<{function_name: string; forged?: boolean}>(
    {function_name: {type: 'string'}, forged: {type: 'boolean'}},
    ({kid}, {function_name: name, forged}, store) => {
      openTask(store, kid, {name, ...(forged && {isForged: true})});
    },
    {required: ['function_name']},
  ),

  kid: ofKid<{set: Changes}>(
    {set: {type: 'object', propertyNames: {enum: Object.keys(changes)}, properties: changes}},
    ({account, kid}, {set}, store) => {
      const {offers, messages, alerts, gift_shop, white_list = account.white_list} = set;
      const {coins, dress = [], furniture = []} = set;
      if (offers !== undefined) {
        const language = store.lastAsker?.language ?? 'zh';
        kid.offers = typeof offers === 'string' ? readyOffers(language)[offers] : (offers ?? undefined);
        // They are due again, also when the kid has had them today.
        forgetMarks(kid, 'popup:');
      }
      if (messages) {
        kid.messages = {set: messages, at: store.now};
        forgetMarks(kid, 'read:message:');
      }
      if (alerts) kid.alerts = {...kid.alerts, ...alerts};
      if (gift_shop) kid.gift_shop = gift_shop;
      account.white_list = white_list;
      if (coins) pay(kid, ['given', kid.ledger?.length], Math.max(coins, -balanceOf(kid)), store.now);
      give(kid, 'dress', dress, store.now);
      give(kid, 'furniture', furniture, store.now);
      changeFamily(store, {account, kid}, set);
    },
  ),
};
