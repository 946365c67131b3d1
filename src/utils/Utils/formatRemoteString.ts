import {isReleaseEnv} from '#/common/Config';
import {getServerTime} from '#/managers/env/serverClock';

type Values = Record<string, unknown>;

/** The value at this path; undefined if a part of it is missing. */
const follow = (values: unknown, path: string[]) =>
  path.reduce((value, name) => (value as Values | null | undefined)?.[name], values);

/** Texts unchanged, other values as JSON. Empty for null, functions and circular objects. */
function write(value: unknown) {
  if (typeof value === 'string') return value;
  try {
    return value === null ? '' : (JSON.stringify(value) ?? '');
  } catch {
    return '';
  }
}

/**
 * Fills the placeholders of a text from the server: `${userInfo.nickname}`, `${extInfo.GLOBAL.lang}` and
 * `${Date.now()}`. It executes nothing, and keeps unknown placeholders.
 */
export function formatRemoteString(template: string, userInfo?: object, extInfo?: object) {
  const records: Record<string, object | undefined> = {userInfo, extInfo};
  return template.replace(/\$\{([^}]*)\}/g, (placeholder, inside: string) => {
    const content = inside.trim();
    if (content === 'Date.now()') return String(isReleaseEnv() ? Date.now() : getServerTime());
    if (!/^(userInfo|extInfo)(\.[\w$-]+)+$/.test(content)) return placeholder;
    const [record, ...path] = content.split('.');
    return write(follow(records[record!], path));
  });
}
