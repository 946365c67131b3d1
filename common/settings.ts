import values from '../settings.json';
import keys from '../data/keys/public.json';

type Settings = typeof values;

/** A phone has no `location`. */
const page: object & {location?: {origin: string}} = globalThis;
/** An address that begins with "/" is on the server that the page came from. In a browser that is the backend. */
const origin = page.location?.origin ?? '';
const complete = <T>(value: T): T => {
  if (typeof value === 'string') return (value.startsWith('/') ? origin + value : value) as T;
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, complete(inner)])) as T;
};

/** Everything that depends on the deployment: hosts, pages, and the public halves of the server's keys. */
export const settings: Settings & {keys: typeof keys} = {...complete(values), keys};
