// Servers, pushes and web pages all write links in this format, quirks included:
//   zavazedev://<host>?name=value&…          one step, whose values are text
//   zavazedev://stack?para=<JSON>            one step {host, …}, or a list of them
import {attempt, isPlainObject} from 'es-toolkit';
import {APP_SCHEME} from '#/common/Constants';
import {canParseToJSON, toHump} from '#/utils/Utils';
import type {LinkParams} from './parameters';

export interface Step {
  host: unknown;
  params: LinkParams;
}

const PARTS = ['url', 'scheme', 'slash', 'host', 'port', 'path', 'query', 'hash'] as const;
/** Not `URL`: React Native's finds host and path for http(s) only. */
const LINK = /^(?:([A-Za-z]+):)?(\/{0,3})([0-9.\-A-Za-z]+)(?::(\d+))?(?:\/([^?#]*))?(?:\?([^#]*))?(?:#(.*))?$/;

/** An empty record for a text that is no link. */
export function parseUrl(link: string): Partial<Record<(typeof PARTS)[number], string>> {
  const match = LINK.exec(link);
  return match ? Object.fromEntries(PARTS.map((name, i) => [name, match[i]])) : {};
}

export const buildNavigationUrl = (host: string, params: unknown) =>
  `${APP_SCHEME}://${host}?jsonParams=${JSON.stringify(params)}`;

/** A value ends at its first "=". */
const readPairs = (query: string): LinkParams =>
  Object.fromEntries(
    query.split('&').map(pair => {
      const [name = '', value] = pair.split('=');
      return [toHump(name), value];
    }),
  );

const toStep = (value: unknown): Step =>
  isPlainObject(value) ? {host: value.host, params: value} : {host: undefined, params: {}};

/** A step, a list of steps, or nothing for a link that is not the app's. The whole link is decoded before it is cut. */
export function readLink(link: string): Step | Step[] | undefined {
  const [, decoded] = attempt(() => decodeURIComponent(link));
  const {scheme, host, query} = parseUrl(decoded ?? '');
  if (scheme !== APP_SCHEME || !query) return undefined;
  if (host !== 'stack') return {host, params: readPairs(query)};
  const text = query.slice(query.indexOf('=') + 1);
  const value: unknown = canParseToJSON(text) ? JSON.parse(text) : text;
  return Array.isArray(value) ? value.map(toStep) : toStep(value);
}

/** The keys of a step that can name a provider, the highest `priority` of their values first. */
export function providerKeys(params: LinkParams) {
  const priority = (key: string) => {
    const value = params[key];
    return (isPlainObject(value) && Number(value.priority)) || 0;
  };
  return Object.keys(params)
    .filter(key => key.includes('func_new_'))
    .sort((a, b) => priority(b) - priority(a));
}
