import {call, operations} from '../../shared/app.js';
import {button, byLang, card, friend, make, onCdn, picture, scene, showPage, takeLanguage} from '../../shared/views.js';

const link = (sign, onclick, title, note) =>
  button(
    'row.link',
    onclick,
    picture(`sign_${sign}`),
    make('.label', byLang(...title), note && make('small', byLang(...note))),
  );

function openDocument(name) {
  const source = onCdn(`static/docs/${name}_${byLang('cn', 'en')}.html`);
  return call('jump2AppPage', {page: 'CommonWeb', source, docFlow: true, tintColor: '#000000'});
}

async function showLogin() {
  login.hidden = (await call('getLoginStatus')).isLogin;
}

await takeLanguage();
const login = link(
  'login',
  () => call('goToLogin', {}, showLogin),
  ['登录', 'Log in'],
  ['换一台设备，奖牌也还在', 'Keep the medals on every device'],
);
await showLogin();
operations.onFocusEvent = () => void showLogin();

showPage(
  byLang('发现', 'Discover'),
  scene(
    make('.words', make('strong', byLang('今天玩什么？', 'What shall we play?'))),
    friend('rabbit_wave', 'left'),
    friend('owl_search', 'right'),
  ),
  make(
    'main',
    button(
      'card.game',
      () => call('startGame', {gameId: 'nim.1', gameSchema: 'Nim_Watermelon'}),
      make(
        '.label',
        make('h2', byLang('西瓜大战', 'Melon Match')),
        make('small', byLang('谁能拿到最后一个？', 'Who gets the last one?')),
        make('span.chip', byLang('开始玩', 'Play')),
      ),
      picture('melons'),
    ),
    card(
      byLang('去学习', 'Learn'),
      link(
        'lessons',
        () => call('jump2LessonPage'),
        ['继续上课', 'Go on learning'],
        ['下一枚奖牌在等你', 'The next medal is waiting'],
      ),
    ),
    card(
      byLang('给家长', 'For parents'),
      login,
      link('privacy', () => openDocument('privacy'), ['隐私政策', 'Privacy Policy']),
      link('terms', () => openDocument('terms'), ['用户协议', 'Terms of Service']),
    ),
  ),
);
