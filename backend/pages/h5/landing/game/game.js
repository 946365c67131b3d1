// The poster of a shared game, which the app captures when the page sends "loadend". The page does not get its
// language, so all texts are in its address.
import encodeQR from '../../../../qr/index.js';
import {image, make, onCdn, picture} from '../../shared/views.js';

// In a query a plus sign is a space, but the app leaves the texts as they are.
const query = new URLSearchParams(location.search.replaceAll('+', '%2B'));
const given = name => query.get(name) ?? '';

/** A picture by its path on the CDN, or by its full address. */
const shown = (path, look) => Object.assign(image('', look), {src: /^https?:/.test(path) ? path : onCdn(path)});
/** Shows something else if the picture is missing. */
function withFallback(element, ...fallback) {
  element.onerror = () => element.replaceWith(...fallback);
  return element;
}

function report() {
  try {
    const kinds = JSON.parse(given('report'));
    return make(
      '.report',
      kinds.map(([kind, studied]) => make('', make('b', String(studied?.count ?? 0)), kind)),
    );
  } catch {
    return null;
  }
}

function code() {
  const link = new URL(`/https-web/s?c=1&from=game_${encodeURIComponent(given('gamekey'))}`, location.href);
  const element = make('.code');
  element.innerHTML = encodeQR(link.href, 'svg', {ecc: 'medium', border: 1});
  return element;
}

document.body.append(
  make(
    '.game',
    withFallback(shown(given('image'), 'picture'), picture('melons', 'picture.own')),
    make('h1', given('title')),
    given('subtitle') && make('.subtitle', given('subtitle')),
    report(),
  ),
  withFallback(shown(given('headImage'), 'kid'), picture('rabbit_wave', 'kid')),
  make('.words', given('description')),
  picture('rabbit_cheer', 'rabbit'),
  code(),
);

const loaded = open =>
  new Promise(resolve => ['load', 'error'].forEach(event => open.addEventListener(event, resolve, {once: true})));
/** Also waits for fallback pictures. */
async function picturesLoaded() {
  const open = [...document.images].filter(({complete}) => !complete);
  if (open.length === 0) return;
  await Promise.all(open.map(loaded));
  await picturesLoaded();
}
await Promise.allSettled([picturesLoaded(), document.fonts.load('16px Rounded')]);
// eslint-disable-next-line unicorn/require-post-message-target-origin -- the web view's channel takes none
window.ReactNativeWebView?.postMessage('loadend');
