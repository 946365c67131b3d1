// Shared by the shop's pages. A page posts messages to its own window, and the app handles them by `type`.
import {button, card, image, make, picture, showPage} from '../../shared/views.js';

const params = new URLSearchParams(location.search);
export const param = name => params.get(name) ?? '';

export const tell = (type, fields) => window.postMessage(JSON.stringify({...fields, type}), '*');

/** The app defines it once the page has loaded. */
const goBack = () => window.webGoBack?.();

/** A further page of the shop, for the same kid. */
export function open(page, fields = {}) {
  const link = make('a');
  link.href = `${page}.html?${new URLSearchParams({...Object.fromEntries(params), ...fields})}`;
  document.body.append(link);
  link.click();
  link.remove();
}

const API = location.pathname.includes('/gift_redeem_test/') ? '/api/test' : '/api/cn';
const TIMEOUT = 8000;

/** Throws the server's refusal, whose text is shown to the user. */
export async function ask(path, fields = {}) {
  const reply = await fetch(`${API}/${path}?user_token=${encodeURIComponent(param('user_token'))}`, {
    method: 'POST',
    headers: {'content-type': 'application/json'},
    body: JSON.stringify({...fields, app_lang: 'zh'}),
    signal: AbortSignal.timeout(TIMEOUT),
  });
  const {data, error} = await reply.json();
  if (!data) throw new Error(error?.msg ?? '网络开小差了，再试一次吧');
  return data;
}

export const coins = count => make('span.coins', picture('coin', '', '金币'), String(count));
export const giftPicture = ({id, title}) => image(`h5/pictures/gift_${id}.png`, 'gift', title);

export function show(title, ...children) {
  showPage(title, ...children);
  const back = button('back', goBack);
  back.ariaLabel = '返回';
  document.querySelector('.bar').prepend(back);
}

export function showFailure(title, retry) {
  show(
    title,
    make(
      'main.alone',
      card('', picture('rabbit_sad', 'middle'), make('p.center', '网络开小差了'), button('main', retry, '再试一次')),
    ),
  );
}
