// Where a shared link of the coin challenge leads: it opens in a browser, outside the app.
import {button, byLang, card, friend, make, scene, showPage} from '../../../shared/views.js';

const query = new URLSearchParams(location.search);
document.documentElement.lang = navigator.language.startsWith('zh') ? 'zh' : 'en';

const API = location.pathname.includes('/prerelease/') ? '/test-api' : '/api/cn';
const TIMEOUT = 8000;
const NAME = 'coin-challenge-friend';

/** This browser's own mark: each friend helps once. */
function ownMark() {
  const known = localStorage.getItem(NAME);
  if (known) return known;
  const mark = Array.from(crypto.getRandomValues(new Uint8Array(12)), byte => byte.toString(16).padStart(2, '0')).join(
    '',
  );
  localStorage.setItem(NAME, mark);
  return mark;
}

async function help() {
  const body = {user_code: query.get('user_code'), subid: query.get('subid'), friend: ownMark()};
  const reply = await fetch(`${API}/help_friend`, {
    method: 'POST',
    headers: {'content-type': 'application/json'},
    body: JSON.stringify(body),
    signal: AbortSignal.timeout(TIMEOUT),
  });
  const {data, error} = await reply.json();
  return data ?? (error ? 'unknown' : undefined);
}

const outcomes = {
  helped: () => byLang('助力成功！TA多了一张挑战券', 'Done! Your friend gets a ticket'),
  known: () => byLang('你已经帮过TA啦', 'You have already helped'),
  full: () => byLang('TA的好友助力已经满啦', 'Your friend already has enough help'),
  over: () => byLang('现在不是挑战时间哦', 'The challenge is not running now'),
  unknown: () => byLang('这个链接打不开啦', 'This link does not work'),
};

const words = make('strong', byLang('帮好友赢挑战券！', 'Help a friend play!'));
const note = make('p', byLang('你的好友正在参加压岁钱大挑战。', 'Your friend is taking part in the Coin Challenge.'));
const go = button('main', press, byLang('为TA助力', 'Help'));
note.role = 'status';

async function press() {
  go.disabled = true;
  try {
    const outcome = outcomes[await help()];
    if (!outcome) throw new Error('No answer');
    note.textContent = outcome();
    go.remove();
  } catch {
    note.textContent = byLang('网络开小差了，再试一次吧', 'No connection. Please try again');
    go.disabled = false;
  }
}

showPage(
  byLang('压岁钱大挑战', 'Coin Challenge'),
  scene(make('.words', words), friend('rabbit_wave', 'left'), friend('fox_cheer', 'right')),
  make('main', card('', note), go),
);
