import type {IncomingHttpHeaders} from 'node:http';

const isLocal = (address: string) => /^(https?:\/\/)?(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/i.test(address);

/**
 * Whether a request comes from a tool, or from a page of a server on this machine. Otherwise any website in the same
 * browser could use the development servers; with its own domain pointed at 127.0.0.1, it could even read their replies
 * (DNS rebinding).
 */
export function isLocalRequest({host = '', origin, ...headers}: IncomingHttpHeaders) {
  // Scripts and pictures are requested without an origin. A link to the server may be anywhere.
  const isForeign = headers['sec-fetch-site'] === 'cross-site' && headers['sec-fetch-mode'] !== 'navigate';
  return isLocal(host) && (origin ? isLocal(origin) : !isForeign);
}
