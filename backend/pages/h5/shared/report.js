// What all reports are made of. A report's own script describes it to `openReport`.
import {call, closePage, operations, query} from './app.js';
import {button, byLang, card, friend, image, make, picture, scene, showPage, takeLanguage} from './views.js';

export const MAX_STARS = 3;

const asked = new URLSearchParams(location.search);
export const parameter = name => asked.get(name) ?? '';
/** Returns 0 for an invalid id, because addresses can be made by anyone. */
export function idIn(name) {
  const id = Number(parameter(name));
  return Number.isInteger(id) && Math.abs(id) < 2 ** 31 ? id : 0;
}

// ───── Parts ─────

const grades = {
  'A+': {
    name: 'a_plus',
    praise: ['太棒了！', 'Brilliant!'],
    note: ['你得到了金牌，真了不起', 'You won the gold medal.'],
  },
  A: {name: 'a', praise: ['真不错！', 'Great work!'], note: ['你得到了银牌，为你鼓掌', 'You won the silver medal.']},
  'B+': {name: 'b_plus', praise: ['做得好！', 'Well done!']},
  B: {name: 'b', praise: ['做得好！', 'Well done!']},
  'B-': {name: 'b_minus', praise: ['完成啦！', 'You did it!']},
  C: {name: 'c', praise: ['完成啦！', 'You did it!']},
};
const TRY_AGAIN = ['多练一练，你会越来越棒', 'Every try makes you stronger.'];

export const gradeMark = rating => grades[rating] && picture(`grade_${grades[rating].name}`, 'grade', rating);

export function stars(count) {
  const each = Array.from({length: MAX_STARS}, (_, i) => picture(i < count ? 'star' : 'star_empty'));
  const ariaLabel = byLang(`${count}颗星`, `${count} of ${MAX_STARS} stars`);
  return Object.assign(make('.stars', each), {role: 'img', ariaLabel});
}

export const figure = (label, count, most) =>
  make('.figure', make('b', String(count), most && make('small', `/${most}`)), label);
/** Only newer engines report answers and time. */
export const answerFigure = (right, all) => all && figure(byLang('答对题目', 'Right answers'), right, all);
export const minutesFigure = seconds =>
  seconds && figure(byLang('学习分钟', 'Minutes'), Math.max(1, Math.round(seconds / 60)));
export const percent = (part, all) => `${Math.round((100 * part) / all)}%`;

export const subject = (path, title, note) =>
  make('.subject', image(path, 'thumb'), make('div', make('h2', title), note && make('p', note)));

export const words = (praise, note) => make('.words', make('strong', praise), make('p', note));
const prize = (...children) => make('.prize', picture('rays', 'rays'), picture('confetti', 'confetti'), ...children);

/** `shown` is the prize: a medal, or something in its place. */
export const victory = (praise, note, shown, companion) =>
  scene(words(praise, note), prize(shown), friend('rabbit_cheer', 'left'), friend(companion, 'right'));

export function celebration(rating, companion, comment) {
  const {name, praise, note = TRY_AGAIN} = grades[rating];
  return victory(byLang(...praise), comment ?? byLang(...note), picture(`medal_${name}`, 'medal', rating), companion);
}

const waiting = (...texts) =>
  scene(
    words(...texts),
    make('.prize', picture('medal_none', 'medal')),
    friend('rabbit_wave', 'left'),
    friend('owl_search', 'right'),
  );
/** A result can be missing because the game was not played, or because the phone has not sent it yet. */
export const expectation = () =>
  waiting(
    byLang('奖牌还在路上', 'Your medal is on its way'),
    byLang('全部完成后，成绩很快就会送到这里', 'It shows up here once everything is done.'),
  );

/** `kind` is "course" or "practice". The app stores when each was last shared. Only the Chinese app has chat apps. */
export function shareCard(id, kind) {
  if (byLang(false, true)) return false;
  const chip = make('span.chip');
  const callManager = operation =>
    call('manager', {function: `ReportShareRewardManager.default.getInstance().${operation}`, args: [id, kind]});
  const showState = async () => {
    chip.textContent = (await callManager('canGetShareReward')) ? '去分享' : '再次分享';
  };
  const onShared = () => callManager('setShareRewardMap').then(showState);
  void showState();
  const share = () => call('share', {}, onShared);
  return card('', button('row.share', share, picture('sign_share', 'sign'), make('.label', '告诉家人和朋友'), chip));
}

/** If a game has opened the page, also closes the game. */
const close = () =>
  parameter('isCloseFrontPage') === '1'
    ? call('navigation', {function: 'dispatch', args: [{type: 'POP', payload: {count: 2}}]})
    : closePage();
export const goOn = () => make('footer', button('main', close, byLang('继续加油', 'Keep going')));
export const lookAgain = () => make('footer', askAgain(byLang('再看一看', 'Check again')));

// ───── The page ─────

function askAgain(label) {
  const element = button('main', () => load(element), label);
  return element;
}

const emptyPage = () => [
  waiting(
    byLang('这里还没有成绩', 'Nothing here yet'),
    byLang('先玩一玩，成绩很快就会送到这里', 'Play first: your results show up here.'),
  ),
  make(
    'main',
    card(
      byLang('报告里会有什么？', 'What is in a report?'),
      make(
        'p',
        byLang(
          '你得到的星星、答对的题目，还有你练过的本领。',
          'Your stars, your right answers, and what you practised.',
        ),
      ),
    ),
    lookAgain(),
  ),
];

const failurePage = () => [
  scene(friend('rabbit_sad', 'middle')),
  make(
    'main',
    card(
      byLang('报告没有打开', 'The report did not open'),
      make(
        'p',
        byLang('你的星星都还在。请检查网络，再试一次。', 'Your stars are safe. Check the network and try again.'),
      ),
    ),
    make('footer', askAgain(byLang('再试一次', 'Try again'))),
  ),
];

/** The server's error code for an unknown id. */
const UNKNOWN = 1102;
const LEAST_WAIT = 600;
let report;
/** JSON of the rendered report; null while the error view is shown. */
let shown;
let loads = 0;

async function ask() {
  try {
    return {data: await query(report.query, report.variables)};
  } catch (error) {
    return error.code === UNKNOWN ? {data: {}} : {};
  }
}

/** `pressed` is disabled for a moment, to show that the page is loading even if nothing changes. */
async function load(pressed) {
  const turn = ++loads;
  if (pressed) pressed.disabled = true;
  const [{data}] = await Promise.all([ask(), pressed && new Promise(resolve => setTimeout(resolve, LEAST_WAIT))]);
  if (pressed) pressed.disabled = false;
  const text = data ? JSON.stringify(data) : null;
  if (turn !== loads || text === shown || (!data && shown && !pressed)) return;
  shown = text;
  const found = data && report.find(data);
  const page = found ? report.view(found) : data ? emptyPage() : failurePage();
  showPage(byLang(...report.title), ...page);
  scrollTo(0, 0);
}

/**
 * `query` and `variables` are sent. `find` returns the report from the reply, or nothing if there is none. `view`
 * returns the scene and the cards.
 */
export async function openReport(kind) {
  report = kind;
  operations.onFocusEvent = ({isFocused}) => void (isFocused && load());
  await takeLanguage();
  showPage(byLang(...kind.title), scene(friend('rabbit_wave', 'middle')), make('main', make('.spinner')));
  await load();
}
