import {call, operations} from '../../shared/app.js';
import {
  button,
  byLang,
  card,
  friend,
  image,
  link,
  make,
  onCdn,
  openDocument,
  picture,
  scene,
  showPage,
  takeLanguage,
} from '../../shared/views.js';

/** The shelves of the course mall, and the videos for parents. If they are missing, the page shows the rest. */
async function fetchLists() {
  try {
    return await (await fetch(onCdn(`h5/discover_${byLang('zh', 'en')}.json`))).json();
  } catch {
    return {shelves: [], videos: []};
  }
}

/** Plays the chosen video and those after it, then the list from its start. */
const play = (videos, place) =>
  call('jump2AppPage', {
    page: 'CommonVideo',
    from: 'parentClass',
    videos: [...videos.slice(place), ...videos.slice(0, place)],
  });

const minutes = seconds => `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;

const film = (video, place, videos) =>
  button(
    'film',
    () => play(videos, place),
    make('.cover', image(video.cover_url), make('small', minutes(video.duration))),
    make('span', video.title),
  );

async function showLogin() {
  login.hidden = (await call('getLoginStatus')).isLogin;
}

await takeLanguage();
const {shelves, videos} = await fetchLists();
const login = link(
  'login',
  () => call('goToLogin', {}, showLogin),
  ['登录', 'Log in'],
  ['换一台设备，奖牌也还在', 'Keep your medals on every device'],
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
      byLang('去玩', 'Play'),
      link(
        'games',
        () => call('jump2AppPage', {page: 'GameList'}),
        ['全部游戏', 'All games'],
        ['挑一个你喜欢的', 'Choose the one you like'],
      ),
    ),
    card(
      byLang('去学习', 'Learn'),
      link(
        'lessons',
        () => call('jump2LessonPage'),
        ['继续上课', 'Keep learning'],
        ['下一枚奖牌在等你', 'The next medal is waiting'],
      ),
      link(
        'calendar',
        () => call('jump2AppPage', {page: 'dailies'}),
        ['打卡日历', 'Check-in calendar'],
        ['每天一枚贴纸，攒够了换礼物', 'Collect stickers and get gifts'],
      ),
      link(
        'practice',
        () => call('jump2AppPage', {page: 'Catalog'}),
        ['同步练', 'Practice'],
        ['跟着课本，一节一节练', 'Chapter by chapter, as at school'],
      ),
      link(
        'drills',
        () => call('jump2AppPage', {page: 'SpecializedPractice'}),
        ['专项练习', 'Skill drills'],
        ['口算、听算，还有错题', 'Quick sums and past mistakes'],
      ),
      link(
        'videos',
        () => call('jump2AppPage', {page: 'FunClassList'}),
        ['数学科普', 'Maths videos'],
        ['看动画，懂数学', 'Watch and understand'],
      ),
      link(
        'wardrobe',
        () => call('jump2AppPage', {page: 'DressUp'}),
        ['小兔的衣橱', 'Pipo’s wardrobe'],
        ['用金币换新衣服', 'Swap coins for new outfits'],
      ),
      link(
        'badges',
        () => call('jump2AppPage', {page: 'personal-badge'}),
        ['我的徽章', 'My badges'],
        ['看看你赢得了哪些', 'See what you have won'],
      ),
      shelves.map(shelf =>
        link('course', () => call('jump2AppPage', {page: 'mall-course-list', ...shelf}), [shelf.title], ['拓展课程']),
      ),
    ),
    videos.length > 0 && card(byLang('家长课堂', 'Parent class'), make('.films', videos.map(film))),
    card(
      byLang('给家长', 'For parents'),
      login,
      link(
        'invite',
        () => call('shareMyPage'),
        ['邀请朋友', 'Invite friends'],
        ['一张海报，约小伙伴一起学', 'A poster to bring them along'],
      ),
      link('privacy', () => openDocument('privacy'), ['隐私政策', 'Privacy Policy']),
      link('terms', () => openDocument('terms'), ['用户协议', 'Terms of Service']),
    ),
  ),
);
