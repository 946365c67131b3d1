import {isPlainObject, once} from 'es-toolkit';
import {signal} from '#/common/observable';
import {STORE_PUSH_MESSAGES, STORE_PUSH_MESSAGES_COUNT} from '#/common/StorageKeys';
import {PushMessageType} from '#/data/DataType';
import {TaskCond} from '#/data/EventNames';
import type {PushMessage} from '#/data/types/popup';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {storedRecord, storedRecords} from '#/service/storedRecords';
import {onUserLeave} from '#/service/userChange';
import {changeHasNewPushMessage} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {logFailure} from '#/utils/logFailure';

/** Unread messages by type. A type that was never counted has no entry. */
export type UnreadCounts = Partial<Record<PushMessageType, number>>;

/** The messages in the tab of this type. */
export const ofType = (messages: PushMessage[], type: PushMessageType) =>
  messages.filter(({message_type}) => message_type === type);

const userKey = (key: string) => DataDB.getCurrentUserKey() + key;
const seenMessages = () => storedRecords<PushMessage>(userKey(STORE_PUSH_MESSAGES));
const storedCounts = (): UnreadCounts => storedRecord(userKey(STORE_PUSH_MESSAGES_COUNT));

/** Fetches the server's list without malformed entries. Undefined if the reply has no list. */
async function fetchMessages() {
  const isSameUser = DataDB.userStamp();
  const {data} = await FunService.getInstance().getPushMessages();
  return Array.isArray(data) && isSameUser() ? data.filter(isPlainObject) : undefined;
}

/** The server's messages to the parents, and the number of unread ones. */
export class PushMessageManager {
  static readonly getInstance = once(() => new PushMessageManager());

  pushMessages?: PushMessage[];
  unreadCountData: UnreadCounts = {};
  /** The latest request, until it is answered and the unread messages are counted. */
  private request?: Promise<unknown>;
  /** Sent when the server's list has arrived and its unread messages are counted. */
  readonly arrived = signal();

  constructor() {
    onUserLeave(() => {
      this.pushMessages = undefined;
      this.unreadCountData = {};
      this.request = undefined;
    });
  }

  async initRequests() {
    const request = logFailure('Fetching the messages', async () => {
      const messages = await fetchMessages();
      if (!messages) return;
      this.pushMessages = messages;
      await this.calcUnreadMsg(messages);
      this.arrived.send();
    });
    this.request = request;
    await request;
    if (this.request === request) this.request = undefined;
  }

  /**
   * Waits for a running request, so that the counts match the list. Offline, returns the messages that were seen
   * before.
   */
  async getPushMessages() {
    await (this.request ?? (this.pushMessages ? undefined : this.initRequests()));
    return this.pushMessages ?? seenMessages();
  }

  /** Messages have no ids, so only those above the number already seen of a type count as unread. */
  async calcUnreadMsg(messages?: PushMessage[]) {
    if (!messages?.length) return;
    const seen = seenMessages();
    const types = Object.values(PushMessageType);
    const counts = types.map(type => [type, Math.max(ofType(messages, type).length - ofType(seen, type).length, 0)]);
    await this.setUnreadMsgCountData(Object.fromEntries(counts));
  }

  async getUnreadMsgCountData() {
    return storedCounts();
  }

  async setUnreadMsgCountData(counts: UnreadCounts) {
    const isFirst = Object.keys(this.unreadCountData).length === 0;
    this.unreadCountData = {...(isFirst ? storedCounts() : this.unreadCountData), ...counts};
    DataDB.setUserItemObj(STORE_PUSH_MESSAGES_COUNT, this.unreadCountData);
  }

  /** Stores messages as seen: all of one type, or without `type` the whole list. */
  async setLocalPushMessages(messages: PushMessage[], type?: PushMessageType) {
    if (type === undefined) this.pushMessages = messages;
    const others = type === undefined ? [] : seenMessages().filter(({message_type}) => message_type !== type);
    DataDB.setUserItemList(STORE_PUSH_MESSAGES, [...others, ...messages]);
  }

  getHasNewUnreadMsg() {
    return Object.values(this.unreadCountData).some(count => count > 0);
  }
}
export default PushMessageManager;

async function loadMessages() {
  const isSameUser = DataDB.userStamp();
  const messages = PushMessageManager.getInstance();
  await messages.initRequests();
  if (isSameUser()) store.dispatch(changeHasNewPushMessage(messages.getHasNewUnreadMsg()));
}
// Not with `registerFetch`: the message centre fetches the newest list only if there is none since the start.
TaskManager.getInstance().registerTask(TaskCond.UserLogin, () => void loadMessages(), {
  debugName: 'PushMessageManager',
});
