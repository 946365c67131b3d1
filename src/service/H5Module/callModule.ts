import {isPlainObject} from 'es-toolkit';
import {NotDefined, type Call} from './types';

/** `function`: an operation path such as "Name.default.getInstance().operation". */
export type ModuleRequest = {function: string; args?: unknown};

/** `paths`: the allow-list of this sender. */
type Access = Pick<Call, 'send'> & {paths: readonly string[]};

/** An allowed path can name a manager that has not registered yet. */
function member(owner: unknown, name: string): unknown {
  if (owner === undefined || owner === null || !(name in Object(owner))) throw new NotDefined();
  return Object(owner)[name];
}

function invoke(owner: unknown, name: string, args: unknown[]): unknown {
  const method = member(owner, name);
  if (typeof method !== 'function') throw new NotDefined();
  return method.apply(owner, args);
}

function resolve(root: object, path: string) {
  let value: unknown = root;
  let receiver: unknown;
  for (const segment of path.split('.')) {
    const [, name, args] = /^([^(]*)\((.*)\)$/.exec(segment) ?? [];
    value = name === undefined ? member(value, segment) : invoke(value, name, JSON.parse(`[${args}]`));
    if (args || segment === 'getInstance()') receiver = value;
  }
  return {value, receiver};
}

/** Replaces each `{__callbackId__}`, at any depth, by a function that sends its arguments to the sender. */
function decode(value: unknown, send: Call['send']): unknown {
  if (Array.isArray(value)) return value.map(each => decode(each, send));
  if (!isPlainObject(value)) return value;
  const {__callbackId__} = value;
  if (__callbackId__) return (...data: unknown[]) => send({__callbackId__, data});
  return Object.fromEntries(Object.entries(value).map(([name, each]) => [name, decode(each, send)]));
}

/** Resolves the request's path on `root` and calls what it names. The whole path has to be on the allow-list. */
export function callModule(root: object, {function: path, args}: ModuleRequest, {paths, send}: Access): unknown {
  if (!paths.includes(path)) throw new NotDefined();
  const {value, receiver} = resolve(root, path);
  if (typeof value !== 'function') return value;
  const input = Array.isArray(args) ? args.map(each => decode(each, send)) : [];
  return value.apply(receiver, input);
}
