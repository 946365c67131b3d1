// Where the QR code of a shared poster leads: anybody's browser opens it, with no app around.
import {byLang, card, friend, make, scene, showPage} from './views.js';

const query = new URLSearchParams(location.search);
document.documentElement.lang = navigator.language.startsWith('zh') ? 'zh' : 'en';

const isChallenge = (query.get('from') ?? '').startsWith('challenge');
const isGame = (query.get('from') ?? '').startsWith('game');

function invitation() {
  if (isChallenge) return byLang('好朋友向你发起了挑战', 'A friend challenges you');
  if (isGame) return byLang('好朋友请你来玩游戏', 'A friend invites you to a game');
  return byLang('好朋友请你一起学数学', 'A friend invites you to learn together');
}

// On this server the app itself stands at the root.
const getApp = Object.assign(make('a.main', byLang('获取应用', 'Get the app')), {href: '/'});
getApp.style = 'text-align: center; text-decoration: none';

showPage(
  byLang('Vellora', 'ZavazEdev'),
  scene(
    make('.words', make('strong', byLang('数学真好玩！', 'Maths is fun!'))),
    friend('rabbit_wave', 'left'),
    friend('fox_cheer', 'right'),
  ),
  make(
    'main',
    card(
      invitation(),
      make(
        'p',
        byLang('每天几分钟，和小伙伴一起闯关、拿奖牌。', 'A few minutes a day, with friends, games and medals.'),
      ),
    ),
    make('footer', getApp),
  ),
);
