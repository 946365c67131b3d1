// Whether the native side would take what the script side hands to it.
import type {Declarations, Kind, Kinds, Method, Platform} from './declarations';
import type {Props} from './Screen';

const kindOf = (value: unknown) =>
  value === null || value === undefined ? 'null' : Array.isArray(value) ? 'array' : (typeof value as Kind);

/** The first part of a record that the native side cannot read. iOS makes callbacks of functions. */
function findUnreadable(value: unknown, place: string, platform: Platform, depth = 0): string | undefined {
  if (depth > 30) return `${place} is too deep, or a cycle`;
  if (/symbol|bigint/.test(typeof value) || (typeof value === 'function' && platform === 'android')) {
    return `${place} is a ${typeof value}`;
  }
  if (typeof value !== 'object' || value === null) return undefined;
  for (const [name, inner] of Object.entries(value)) {
    const found = findUnreadable(inner, `${place}.${name}`, platform, depth + 1);
    if (found) return found;
  }
  return undefined;
}

function checkValue(value: unknown, kinds: Kinds, place: string, platform: Platform) {
  const kind = kindOf(value);
  if (kinds && !kinds.includes(kind)) return `${place} is ${kind}, not ${kinds.join(' or ')}`;
  return kind === 'function' ? undefined : findUnreadable(value, place, platform);
}

/** What a phone refuses with an exception: a wrong number of arguments, or one of a wrong type. */
export function checkCall({params, hasRest}: Method, input: unknown[], platform: Platform) {
  if (hasRest ? input.length < params.length : input.length !== params.length) {
    return `${input.length} arguments, not ${params.length}`;
  }
  return params.map((kinds, i) => checkValue(input[i], kinds, `argument ${i + 1}`, platform)).find(Boolean);
}

/**
 * `given`: all props that the app has set on a new view. React Native drops those that the native side does not
 * declare.
 */
export function checkProps(
  view: string,
  props: Props,
  given: Props,
  {views, typedViews}: Declarations,
  platform: Platform,
) {
  const kindsOf = (name: string) => views.get(view)?.get(name) ?? views.get('RCTView')?.get(name);
  const wrong = Object.entries(props).map(([name, value]) =>
    checkValue(value, kindsOf(name), `${view}.${name}`, platform),
  );
  const isKnown = (name: string) => name in props || /^(children|style|ref)$/.test(name) || given[name] === undefined;
  const unknown = typedViews.has(view) ? Object.keys(given).filter(name => !isKnown(name)) : [];
  return [...wrong.filter(fault => fault !== undefined), ...unknown.map(name => `${view} has no prop ${name}`)];
}
