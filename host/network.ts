// The network as set on the device page. Without one, the app's requests fail as on a phone, including those that are
// under way when it is cut. The phone's own files stay available.
import {device} from './libraries/device';
import {resolvesNames} from './modules/dns';

/** Files of the phone, shipped ones, and the packages with their pictures. */
const onPhone = /^\/(data|7z|android_asset|android_asset_en|assets)\/|\.bundle$/;

function isOnPhone(address: string) {
  const {protocol, origin, pathname} = new URL(address, location.href);
  return !protocol.startsWith('http') || (origin === location.origin && onPhone.test(pathname));
}
export const isOnline = () => device.settings.network !== 'none' && resolvesNames();
const isReachable = (address: string) => isOnline() || isOnPhone(address);

/**
 * For addresses that the browser loads by itself. Without a network, returns one that fails without a console message.
 */
export const reach = (address: string, otherwise = 'data:,') => (isReachable(address) ? address : otherwise);

const failure = () => new TypeError('Network request failed');

let cut = new AbortController();
device.watch(() => {
  if (device.settings.network !== 'none') return;
  cut.abort(failure());
  cut = new AbortController();
});

const realFetch = window.fetch;
window.fetch = async (input, init) => {
  const address = input instanceof Request ? input.url : String(input);
  if (isOnPhone(address)) return realFetch(input, init);
  if (!isOnline()) throw failure();
  const own = init?.signal ?? (input instanceof Request ? input.signal : undefined);
  // Requests without credentials have separate connections. Otherwise six hanging requests would block the phone's
  // files.
  const signal = own ? AbortSignal.any([own, cut.signal]) : cut.signal;
  return realFetch(input, {...init, signal, credentials: 'omit'});
};

const {open, send} = XMLHttpRequest.prototype;
const unreachable = new WeakSet<XMLHttpRequest>();
Object.assign(XMLHttpRequest.prototype, {
  open(this: XMLHttpRequest, ...input: Parameters<typeof open>) {
    if (isReachable(String(input[1]))) unreachable.delete(this);
    else unreachable.add(this);
    open.apply(this, input);
  },
  send(this: XMLHttpRequest, body?: XMLHttpRequestBodyInit) {
    if (!unreachable.has(this)) return send.call(this, body);
    setTimeout(() => ['error', 'loadend'].forEach(type => this.dispatchEvent(new ProgressEvent(type))));
  },
});
