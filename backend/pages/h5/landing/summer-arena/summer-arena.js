import {call, operations, query} from '../../shared/app.js';
import {button, byLang, card, friend, make, picture, scene, showPage, takeLanguage} from '../../shared/views.js';

const deeds = [
  ['arena_reminder', ['喊你上线', 'Reminder']],
  ['arena_firework', ['放个烟花', 'Firework']],
  ['arena_tree', ['送发财树', 'Money tree']],
  ['arena_like', ['点一个赞', 'Like']],
];

const newest = `{summerArena {player {teammateNotification(client_sync_time: 0) {
  srcNickname messageText messageType
}}}}`;

/** Shows a teammate's last action for the kid. An error has the same text as no news. */
async function showNews() {
  const notice = await query(newest).then(
    ({summerArena}) => summerArena.player.teammateNotification,
    () => undefined,
  );
  news.replaceChildren(
    picture(notice ? deeds[notice.messageType][0] : 'arena_like'),
    make(
      'span',
      notice
        ? `${notice.srcNickname} ${notice.messageText}`
        : byLang('队友的问候会出现在这里', 'What your teammates send shows up here'),
    ),
  );
}

await takeLanguage();
const news = make('.news');
await showNews();
operations.onFocusEvent = () => void showNews();

const open = page => () => call('jump2AppPage', {page});
showPage(
  byLang('夏日争霸赛', 'Summer Arena'),
  scene(
    make('.words', make('strong', byLang('和队友一起冲！', 'Go, team!'))),
    friend('fox_cheer', 'left'),
    friend('rabbit_cheer', 'middle'),
    friend('lion_trophy', 'right'),
  ),
  make(
    'main',
    card(byLang('队友说', 'From your team'), news),
    card(
      byLang('队友可以给你', 'Teammates can send you'),
      make('.deeds', ...deeds.map(([name, text]) => make('', picture(name), byLang(...text)))),
    ),
    button('main', open('ChallengeListPage'), byLang('去比赛', 'Play for the team')),
    button('main.quiet', open('personal-badge'), byLang('看看我的勋章', 'See my badges')),
  ),
);
