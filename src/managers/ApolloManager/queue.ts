import {COCOS_MUTATE_LIST} from '#/common/StorageKeys';
import type {QueuedMutation} from '#/data/types/web';
import {DataDB} from '#/service/DataDB';
import {storedRecords} from '#/service/storedRecords';
import {Log} from '#/utils/LogUtils';
import {documentOf} from './documentOf';
import {announceResult, applyResult, reportSkipTest} from './gameResults';
import type {ApolloManager} from './index';

// Queue of game results. Each is stored from before it is sent until the server accepts it, so it survives a kill or a
// network outage. It may reach the server twice; the server recognises it by its time stamp.

type Variables = QueuedMutation['variables'];

/** Each user has a list of their own, oldest first. */
const listKey = () => DataDB.getCurrentUserKey() + COCOS_MUTATE_LIST;
const readList = (key: string) => storedRecords<QueuedMutation>(key);

/** The lessons with results that the server has not accepted yet. Stored results may have no variables. */
export const unsentLessons = () => new Set(readList(listKey()).map(({variables}) => variables?.lesson_id));

let lastTime = 0;
function newMutateId() {
  lastTime = Math.max(Date.now(), lastTime + 1);
  return `Cocos_Mutate_GraphQL_${Math.floor(Math.random() * 100)}${lastTime}`;
}

function enqueue(mutation: string, variables: Variables) {
  const key = listKey();
  const mutateId = newMutateId();
  DataDB.setItemList(key, [...readList(key), {mutation, variables, mutateId}]);
  return mutateId;
}

/** Moves the first item that is not being sent to the end, in one write, so that a kill cannot lose it. */
function takeNext({mutateIdList}: ApolloManager) {
  const key = listKey();
  const list = readList(key);
  const next = list.find(({mutateId}) => !mutateIdList.includes(mutateId));
  if (!next) return undefined;
  const taken = {...next, mutateId: newMutateId()};
  DataDB.setItemList(key, [...list.filter(item => item !== next), taken]);
  return taken;
}

/** Runs in the background; a failure is only logged. Without a token the list waits for a registration or login. */
export function sendNext(this: ApolloManager) {
  if (!this.currentToken()) return;
  const next = takeNext(this);
  if (next) void Promise.allSettled([this.mutateGraphQL(next.mutation, next.variables, next.mutateId)]);
}

export async function _mutateGraphQL(this: ApolloManager, mutation: string, variables: Variables, mutateId: string) {
  Log.i('debug _mutateGraphQL mutateId : ', mutateId);
  if (this.mutateIdList.includes(mutateId)) {
    Log.d('repeat mutate task');
    return undefined;
  }
  this.mutateIdList.push(mutateId);
  // Another user may be logged in when the reply comes.
  const key = listKey();
  try {
    const result = await this.client.mutate({mutation: documentOf(mutation), variables, fetchPolicy: 'no-cache'});
    Log.i('debug _mutateGraphQL data : ', result);
    DataDB.setItemList(
      key,
      readList(key).filter(item => item.mutateId !== mutateId),
    );
    return result;
  } catch (error) {
    Log.e('debug _mutateGraphQL err : ', error);
    throw error;
  } finally {
    this.mutateIdList = this.mutateIdList.filter(id => id !== mutateId);
  }
}

async function send(manager: ApolloManager, mutation: string, variables: Variables, mutateId: string) {
  const hadToken = Boolean(manager.currentToken());
  try {
    const result = await manager._mutateGraphQL(mutation, variables, mutateId);
    Log.i('debug mutateGraphQL data : ', result, mutation, variables);
    announceResult(mutation, variables);
    manager.sendNext();
    return result;
  } catch (error) {
    Log.e('debug mutateGraphQL err : ', error);
    // A registration that ended in the meantime has skipped this item, because it was in flight.
    if (!hadToken) manager.sendNext();
    throw error;
  }
}

/**
 * Called by games. With `mutateId`, the item is already in the list. After a failure it stays there to be sent later.
 */
export function mutateGraphQL(this: ApolloManager, mutation: string, given?: Variables | null, mutateId?: string) {
  const variables = given ?? {};
  const id = mutateId ?? enqueue(mutation, variables);
  try {
    if (!mutateId) reportSkipTest(variables);
    applyResult(mutation, variables);
  } catch (error) {
    Log.e('mutateGraphQL local err : ', JSON.stringify(error, ['name', 'message']));
  }
  const sent = send(this, mutation, variables, id);
  const forget = () => void this.sends.delete(sent);
  this.sends.add(sent);
  sent.then(forget, forget);
  return sent;
}

/** In ms: the longest that a request waits for pending results, on which its reply depends. */
export const FLUSH_TIMEOUT = 6000;

/** Sends the stored results until one fails. Never rejects, and ends after `timeout` ms at the latest. */
export function flushGraphQLTask(this: ApolloManager, timeout = 100_000) {
  return new Promise<{code: 1 | 2 | 3; msg: string}>(resolve => {
    let isOver = false;
    const end = (code: 1 | 2 | 3, msg: string) => {
      isOver = true;
      clearTimeout(timer);
      resolve({code, msg});
    };
    const timer = setTimeout(() => end(3, 'timeout'), timeout);

    const sendAll = async () => {
      for (let left = readList(listKey()).length; left > 0; left--) {
        const next = isOver ? undefined : takeNext(this);
        if (!next) break;
        await this.mutateGraphQL(next.mutation, next.variables, next.mutateId);
      }
      // Also waits for results that games have sent themselves, and for those that each success triggers.
      while (this.sends.size > 0) await Promise.all(this.sends);
    };
    sendAll().then(
      () => end(1, 'success'),
      async (error: unknown) => {
        Log.i('debug flushGraphQLTask catch ', error);
        // A result that is always refused must not end the wait for the game's last one.
        await Promise.allSettled(this.sends);
        end(2, `call error : ${String(error)}`);
      },
    );
  });
}

/** The query is neither stored nor retried. */
export async function queryGraphQL(this: ApolloManager, query: string, given?: Variables | null) {
  const variables = given ?? {};
  try {
    const result = await this.client.query({query: documentOf(query), variables, fetchPolicy: 'no-cache'});
    Log.i('debug queryGraphQL data : ', result);
    return result;
  } catch (error) {
    Log.e('debug queryGraphQL err : ', error);
    throw error;
  }
}
