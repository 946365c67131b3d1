/// <reference types="node" />
// What the server asks the phones of a family to sync. Each token has tasks of its own: no device closes another's.
import {sign} from 'node:crypto';
import type {Context} from './Context';
import {privateKey} from './keys';
import type {Account, Kid, Store} from './store';

/** `isForged`: a tester's, which the app must refuse. */
export type Task = {id: number; name: string; isForged?: boolean};

type TaskName = 'syncUserData' | 'syncTimeLimitData';

function open({world}: Store, kid: Kid, token: string, task: Omit<Task, 'id'>) {
  world.last_task = (world.last_task ?? 0) + 1;
  // A phone that is working on an older task closes only that one, and then gets the new one.
  const others = (kid.tasks?.[token] ?? []).filter(({name}) => name !== task.name);
  kid.tasks = {...kid.tasks, [token]: [...others, {id: world.last_task, ...task}]};
}

/** Creates the task for all devices of the kid except `maker`, which has made the change. */
export function openTask(store: Store, kid: Kid, task: Omit<Task, 'id'>, maker?: string) {
  for (const token of kid.tokens) if (token !== maker) open(store, kid, token, task);
}

/** Kids, a name, a grade or the binding have changed. */
export function syncFamily({store, token}: Context, {kids}: Account) {
  for (const kid of kids) openTask(store, kid, {name: 'syncUserData' satisfies TaskName}, token);
}

export const syncLimits = (store: Store, kid: Kid, maker?: string) =>
  openTask(store, kid, {name: 'syncTimeLimitData' satisfies TaskName}, maker);

/** A device on which the kid is new does not know the limits yet. */
export function addToken(store: Store, kid: Kid, token: string) {
  kid.tokens.push(token);
  if (kid.limits) open(store, kid, token, {name: 'syncTimeLimitData' satisfies TaskName});
}

/** The token's tasks, signed for it. Forged ones are sent once, without others. */
export function takeTasks({token = '', anonymousId = ''}: Context, kid: Kid) {
  const all = kid.tasks?.[token] ?? [];
  const forged = all.filter(({isForged}) => isForged);
  if (forged.length > 0) kid.tasks = {...kid.tasks, [token]: all.filter(({isForged}) => !isForged)};
  const tasks = forged.length > 0 ? forged : all;
  const ids = tasks.map(({id}) => id);
  const text = [anonymousId, (forged.length > 0 ? [0, ...ids] : ids).join('_'), token].join('&');
  return {
    tasks: tasks.map(({id, name}) => ({task_id: id, function_name: name, args: []})),
    sign: sign('sha256', Buffer.from(text), privateKey('server')).toString('base64'),
    is_sequential: false,
  };
}

export function closeTasks({token = ''}: Context, kid: Kid, ids: readonly (number | null)[]) {
  kid.tasks = {...kid.tasks, [token]: (kid.tasks?.[token] ?? []).filter(({id}) => !ids.includes(id))};
}
