import {omit} from 'es-toolkit';
import {EXP_GROUPS} from '../../src/data/Enumerations/experiments';
import {type CampaignPhase, campaignPhases, setCampaignPhase} from '../handlers/campaignTimes';
import {type Phase, phases, setPhase} from '../handlers/challenges';
import type {Account} from '../store';
import {lever, notFound, objectOf} from './lever';

/** `key`: a user code or a device id; without it, the user who asked last. Without a `value` the entry is removed. */
type CdnChoice = {key?: string; value?: string; force?: boolean};

const accountForm = objectOf({
  // The code names the account's file.
  user_code: {type: 'string', pattern: '^[0-9a-f]+$'},
  kids: {type: 'array', minItems: 1},
});

/** Levers for the whole server. */
export const levers = {
  clock: lever<{add_ms?: number; set?: number}>(
    {
      type: 'object',
      additionalProperties: false,
      minProperties: 1,
      maxProperties: 1,
      properties: {add_ms: {type: 'number'}, set: {type: 'number'}},
    },
    (store, {add_ms = 0, set}) => {
      store.world.clock_ms += set === undefined ? add_ms : set - store.now;
    },
  ),

  /** The server makes no offers by itself. */
  quiet: lever<{quiet: boolean}>(objectOf({quiet: {type: 'boolean'}}), ({world}, {quiet}) => {
    world.quiet = quiet;
  }),

  groups: lever<{groups: string[]}>(
    objectOf({groups: {type: 'array', items: {enum: Object.values(EXP_GROUPS)}}}),
    ({world}, {groups}) => {
      world.groups = groups;
    },
  ),

  testers: lever<{device_ids: string[]}>(
    objectOf({device_ids: {type: 'array', items: {type: 'string'}}}),
    ({world}, {device_ids}) => {
      world.testers = device_ids;
    },
  ),

  /** Restores saved accounts. */
  accounts: lever<{accounts: Account[]}>(
    objectOf({accounts: {type: 'array', items: accountForm}}),
    (store, {accounts}) => {
      for (const account of accounts) store.put(account);
    },
  ),

  /** Prescribes a CDN for one user or device. The app asks for it at each start. */
  cdn: lever<CdnChoice>(
    {type: 'object', properties: {key: {type: 'string'}, value: {type: 'string'}, force: {type: 'boolean'}}},
    (store, {key: given, value, force = false}) => {
      const key = given || store.session(store.lastAsker?.token ?? '')?.account.user_code;
      if (!key) throw notFound('No app has asked yet');
      const {[key]: own, ...others} = store.world.debug_user_list ?? {};
      const entry = {...omit(own ?? {}, ['cdnSetting']), ...(value && {cdnSetting: {value, force}})};
      store.world.debug_user_list = Object.keys(entry).length > 0 ? {...others, [key]: entry} : others;
    },
  ),

  /** Lets a tournament run, or ends it, at any time. */
  challenge: lever<{id: number; phase: Phase}>(
    objectOf({id: {type: 'integer'}, phase: {enum: phases}}),
    (store, {id, phase}) => setPhase(store, id, phase),
  ),

  /** Puts the seasonal coin challenge into this phase, and keeps what kids have reached so far. */
  campaign: lever<{phase: CampaignPhase}>(objectOf({phase: {enum: campaignPhases}}), (store, {phase}) =>
    setCampaignPhase(store, phase),
  ),
};
