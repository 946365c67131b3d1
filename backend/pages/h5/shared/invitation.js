// Where the QR code of a shared poster leads: it opens in a browser, outside the app. Within the app, parents
// invite from here.
import {call} from './app.js';
import {button, byLang, card, friend, make, scene, showPage, takeLanguage} from './views.js';

const query = new URLSearchParams(location.search);
const isInApp = Boolean(window.ReactNativeWebView);
if (isInApp) await takeLanguage();
else document.documentElement.lang = navigator.language.startsWith('zh') ? 'zh' : 'en';

const isChallenge = (query.get('from') ?? '').startsWith('challenge');
const isGame = (query.get('from') ?? '').startsWith('game');

function invitation() {
  if (isInApp) return byLang('请好朋友一起学数学', 'Invite friends to learn together');
  if (isChallenge) return byLang('好朋友向你发起了挑战', 'A friend challenges you');
  if (isGame) return byLang('好朋友请你来玩游戏', 'A friend invites you to a game');
  return byLang('好朋友请你一起学数学', 'A friend invites you to learn together');
}

// On this server the app itself stands at the root.
const getApp = Object.assign(make('a.main', byLang('获取应用', 'Get the app')), {href: '/'});
getApp.style = 'text-align: center; text-decoration: none';
const invite = button('main', () => call('shareMyPage'), byLang('邀请好友', 'Invite friends'));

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
    make('footer', isInApp ? invite : getApp),
  ),
);
