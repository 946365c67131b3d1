import {randomInt} from 'node:crypto';
import {encodeQR} from 'qr';
import type {UserConfig} from '../../src/data/types/account';
import {Refusal, type Handler} from '../Context';
import type {Account} from '../store';
import {closeTasks, syncFamily, syncLimits, takeTasks} from '../tasks';

/** The limits of a kid for whom none were ever set. */
const noLimits: UserConfig = {
  eye_care_time: -1,
  eye_care_time_update_timestamp: 0,
  game_daily_limit_time: -1,
  game_daily_limit_time_update_timestamp: 0,
};
const limitNames = ['eye_care_time', 'game_daily_limit_time'] as const;

type Ids = (number | null)[] | null;

const bindCodeOf = (account: Account) => (account.bind_code ??= `TB${randomInt(1e9, 1e10)}`);

export const fields: Record<string, Handler> = {
  userConfig: (_, context): UserConfig => context.session().kid.limits ?? noLimits,

  /** For each limit the later choice counts: the phones send them in any order. */
  setUserConfig(sent: Partial<UserConfig>, context) {
    const {kid} = context.session();
    const limits = {...noLimits, ...kid.limits};
    const later = limitNames.filter(name => {
      const stamp = `${name}_update_timestamp` as const;
      return Number(sent[stamp] ?? 0) > limits[stamp];
    });
    for (const name of later) {
      const stamp = `${name}_update_timestamp` as const;
      limits[name] = sent[name] ?? -1;
      limits[stamp] = Number(sent[stamp]);
    }
    if (later.length > 0) {
      kid.limits = limits;
      syncLimits(context.store, kid, context.token);
    }
    return {status: true};
  },

  syncTasks: (_, context) => takeTasks(context, context.session().kid),

  /** The number increases with each report. It is no time, because the field is too small for ms. */
  setTaskSynced({function_ids, failed_function_ids}: {function_ids?: Ids; failed_function_ids?: Ids}, context) {
    closeTasks(context, context.session().kid, [...(function_ids ?? []), ...(failed_function_ids ?? [])]);
    const {world} = context.store;
    world.last_report = (world.last_report ?? 0) + 1;
    return {sync_timestamp: world.last_report};
  },

  /** The bind code as a picture. A guest has nothing to bind. */
  bindOffiaccountQrCode(_, context) {
    const {account} = context.session();
    if (!account.phone && !account.email) return null;
    return {qr_code_url: `data:image/svg+xml,${encodeURIComponent(encodeQR(bindCodeOf(account), 'svg'))}`};
  },
};

export const paths: Record<string, Handler> = {
  /** A quiet server leaves this undefined for an unbound account. With `false`, the app would offer the binding. */
  get_tx_attention_bind_status(_, context) {
    const {is_bound} = context.session().account;
    return is_bound ?? (context.store.world.quiet ? undefined : false);
  },
  get_tx_attention_bind_code: (_, context) => bindCodeOf(context.session().account),

  /** Sent by the service account's chat when a parent has typed the code. */
  bind_service_account({code}: {code?: string}, context) {
    const account = context.store.find(other => other.bind_code === String(code).trim());
    if (!account?.phone && !account?.email) throw new Refusal(1207);
    account.is_bound = true;
    syncFamily(context, account);
    return 'ok';
  },

  get_txc_unread: (_, context) => ({has_unread: Boolean(context.session().account.has_unread_feedback)}),
  mark_txc_as_read(_, context) {
    context.session().account.has_unread_feedback = false;
    return 'ok';
  },

  is_checking_version: ({device_id}: {device_id?: string}, {store}) => ({
    is_checking_version: Boolean(device_id && store.world.testers?.includes(device_id)),
  }),
};
