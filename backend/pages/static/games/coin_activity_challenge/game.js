// The game of the seasonal coin challenge: twenty seconds of counting money, and the score goes to the board.
import {closePage} from '../../../h5/shared/app.js';
import {byLang, make, takeLanguage} from '../../../h5/shared/views.js';
import {play} from '../quiz.js';

const query = new URLSearchParams(location.search);
const API = query.get('dev') === '1' ? '/test-api' : '/api/cn';
const TIMEOUT = 8000;
/** Skills of the curriculum: coins and notes, then prices. */
const [MONEY, PRICES] = [731, 732];

const screen = Object.assign(make('div'), {id: 'game'});
const notice = Object.assign(make('button'), {id: 'notice', disabled: true, hidden: true});
document.body.append(screen, notice);

function tell(text, retry) {
  Object.assign(notice, {textContent: text, disabled: !retry, onclick: retry ?? null, hidden: false});
}

/** Identifies the game. If it is sent again after a lost reply, it takes no second ticket. */
const run = Array.from(crypto.getRandomValues(new Uint8Array(12)), byte => byte.toString(16).padStart(2, '0')).join('');

const refusals = {
  4002: () => byLang('挑战券用完了，这次没有记分', 'No ticket left: this game does not count'),
  6005: () => byLang('挑战已经结束，这次没有记分', 'The challenge is over: this game does not count'),
};

async function send(score) {
  tell(byLang('正在保存成绩……', 'Saving your score…'));
  try {
    const reply = await fetch(`${API}/add_coin_challenge_score`, {
      method: 'POST',
      // In a header, because logs contain addresses.
      headers: {'content-type': 'application/json', Usertoken: query.get('user_token') ?? ''},
      body: JSON.stringify({score, run}),
      signal: AbortSignal.timeout(TIMEOUT),
      // Completes the request even if the kid leaves the page at once.
      keepalive: true,
    });
    const {data, error} = await reply.json();
    const refusal = refusals[error?.code];
    if (refusal) return tell(refusal());
    const {rank, score: best} = data.user_rank;
    return tell(
      rank
        ? byLang(`最好成绩 ${best} 分，第 ${rank} 名`, `Best score ${best}, rank ${rank}`)
        : byLang('再试一次，一定能上榜！', 'Try again to get on the board!'),
    );
  } catch {
    return tell(byLang('成绩没有保存，点这里重试', 'Your score is not saved. Tap to retry'), () => send(score));
  }
}

await takeLanguage();
await document.fonts.load("20px 'FZCuYuan-M03S-RN'");
const title = {zh: '元角分大作战', en: 'Battle of the Coins'};
document.title = byLang(title.zh, title.en);
const game = play(
  screen,
  {skills: [MONEY, MONEY, PRICES], sec: 20, by: 'choice', hard: 0.3, goal: [1, 3, 6], title},
  {
    language: byLang('zh', 'en'),
    level: 1,
    skin: 'coin_abroad',
    sound: name => void new Audio(`/android_asset/local_assets/sound/${name}.mp3`).play().catch(() => {}),
    finished(result, answers) {
      // A game that was left before the first answer does not count.
      if (answers.length) void send(result.score);
      // Each game takes a ticket, and has to be started on the challenge's page.
      return {hasNext: false, isOnce: true};
    },
    leave: () => void closePage(),
  },
);
const rest = () => document.hidden && game.pause();
document.addEventListener('visibilitychange', rest);
rest();
