import {messageSets, type SentMessage} from '../../content/data/offers/messages';
import {PushMessageType} from '../../src/data/DataType';
import type {Context, Handler} from '../Context';
import {isMarked, mark} from '../offers';

const HOUR = 3_600_000;
const readMark = (type: number) => `read:message:${type}`;

/** Every registered user has some. They are dated relative to the first request of the kid's phone. */
function sentMessages(context: Context) {
  const {store, language} = context;
  const {account, kid} = context.session();
  if (!kid.messages && !account.phone && !account.email) return [];
  const {set, at} = (kid.messages ??= {set: 'usual', at: store.now});
  return messageSets[set](language).map(message => date(message, at, store.now));
}

function date(message: SentMessage, given: number, now: number) {
  // A malformed message that a tester has set.
  if (typeof message !== 'object' || !message?.hours) return message;
  const {hours, days, ...shown} = message;
  const isActivity = days !== undefined && {is_activity: now < given + days * 24 * HOUR};
  return {push_time: given - hours * HOUR, ...shown, ...isActivity};
}

export const fields: Record<string, Handler> = {
  viewPushMessage({message_type}: {message_type: number}, context) {
    mark(context, readMark(message_type));
    const {kid} = context.session();
    const types = new Set(sentMessages(context).map(message => message?.message_type));
    const isUnread = (type: PushMessageType) => types.has(type) && !isMarked(kid, readMark(type));
    return {status: true, is_alert: Object.values(PushMessageType).some(isUnread)};
  },
};

export const paths: Record<string, Handler> = {
  get_push_messages: (_, context) => sentMessages(context),
};
