import {settings} from '../../common/settings';
import {Config} from '#/common/Config';

const DEFAULT_PORTS: Record<string, string> = {http: '80', https: '443'};

/** Whether a web view may open the address. Other schemes run scripts or read files with the app's rights. */
export const isWebAddress = (address: unknown): address is string =>
  typeof address === 'string' && /^https?:\/\//.test(address);

/**
 * The origin, as `location.origin` in a page. Not parsed with `URL`, which is unreliable on phones. Undefined for an
 * address with a user name or anything else unusual before its path.
 */
export function originOf(address = '') {
  const [, scheme, host, port] = /^(https?):\/\/([\w.-]+)(?::(\d+))?(?:[/?#]|$)/.exec(address.toLowerCase()) ?? [];
  if (!scheme) return undefined;
  return `${scheme}://${host}${port && port !== DEFAULT_PORTS[scheme] ? `:${port}` : ''}`;
}

/** Whether scheme, host and port are those of the app's server, of its CDN, or of one of the `further` addresses. */
export function isOwnOrigin(address: string | undefined, ...further: (string | undefined)[]) {
  const origin = originOf(address);
  const bases = [Config.NEW_SERVICE_DOMAIN, Config.CDN_URL, settings.cdn.default, ...further];
  return origin !== undefined && bases.some(base => originOf(base) === origin);
}
