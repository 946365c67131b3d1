// The reports on a lesson and on a unit; the page's `data-report` says which.
import {call, closePage, operations, query} from './app.js';
import {button, byLang, card, friend, image, make, picture, scene, showPage, takeLanguage} from './views.js';

const MOST_STARS = 3;
const FIELDS = 'title rating lesson_info game_count_sum problem_count_sum question_right_sum duration';

const ofLesson = {
  idName: 'lessonId',
  query: `query ($id: Int!) {report: courseLessonTrialReport(lesson_id_list: [$id]) {${FIELDS}}}`,
  rows: ([{sections}]) => card(byLang('各环节表现', 'How it went'), sections.map(sectionRow)),
};
const kinds = {
  lesson: {...ofLesson, title: ['学习报告', 'Lesson report'], companion: 'fox_cheer'},
  sums: {...ofLesson, title: ['口算报告', 'Quick sums report'], companion: 'fox_cheer'},
  unit: {
    title: ['单元报告', 'Unit report'],
    companion: 'lion_trophy',
    idName: 'reportId',
    query: `query ($id: Int!) {report: courseMulLessonStudyReport(report_id: $id) {${FIELDS}}}`,
    rows: lessons => card(byLang('每节课的奖牌', 'Medals of the lessons'), lessons.map(lessonRow)),
  },
};
const kind = kinds[document.body.dataset.report];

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

function stars(count) {
  const each = Array.from({length: MOST_STARS}, (_, i) => picture(i < count ? 'star' : 'star_empty'));
  const ariaLabel = byLang(`${count}颗星`, `${count} of ${MOST_STARS} stars`);
  return Object.assign(make('.stars', each), {role: 'img', ariaLabel});
}

const sectionRow = ({id, name, stars: count}) =>
  make('.row', image(`zubrix/images/section_${id}`, 'round'), make('.label', name), stars(count));

function lessonRow({title, icon, rating}) {
  const grade = grades[rating];
  const mark = grade
    ? picture(`grade_${grade.name}`, 'grade', rating)
    : make('span.chip.quiet', byLang('还没有', 'Not yet'));
  return make('.row', image(icon.remote_url, 'thumb'), make('.label', title), mark);
}

const figure = (label, count, most) =>
  make('.figure', make('b', String(count), most && make('small', `/${most}`)), label);

/** Only newer engines report answers and time. */
const answers = ({problem_count_sum: all, question_right_sum: right, duration}) => [
  all && figure(byLang('答对题目', 'Right answers'), right, all),
  duration && figure(byLang('学习分钟', 'Minutes'), Math.max(1, Math.round(duration / 60))),
];

function summary(report) {
  const {title, lesson_info: lessons, game_count_sum} = report;
  const sections = lessons.flatMap(lesson => lesson.sections);
  const won = sections.reduce((sum, section) => sum + section.stars, 0);
  const parts = title
    ? figure(byLang('完成课程', 'Lessons'), lessons.filter(({rating}) => rating).length, lessons.length)
    : figure(byLang('完成环节', 'Parts'), sections.filter(section => section.stars).length, sections.length);
  return card(
    '',
    make('.subject', image(lessons[0].icon.remote_url, 'thumb'), make('h2', title ?? lessons[0].title)),
    make(
      '.figures',
      figure(byLang('得到星星', 'Stars'), won, MOST_STARS * sections.length),
      parts,
      figure(byLang('通过关卡', 'Games'), game_count_sum),
      answers(report),
    ),
  );
}

/** The card that lists the skills of the graded lessons. */
function skills(lessons) {
  const names = [...new Set(lessons.flatMap(({rating, knowledge_point}) => (rating ? knowledge_point : [])))];
  const chips = names.map(name => make('span.chip', name));
  return chips.length > 0 && card(byLang('练过的本领', 'What you practised'), make('.chips', chips));
}

const words = (praise, note) => make('.words', make('strong', byLang(...praise)), make('p', byLang(...note)));

const celebration = (rating, {name, praise, note = TRY_AGAIN}) =>
  scene(
    words(praise, note),
    make('.prize', picture('rays', 'rays'), picture('confetti', 'confetti'), picture(`medal_${name}`, 'medal', rating)),
    friend('rabbit_cheer', 'left'),
    friend(kind.companion, 'right'),
  );

/** The server cannot tell what has not been played from what is still on the phone. */
const expectation = () =>
  scene(
    words(
      ['奖牌还在路上', 'Your medal is on its way'],
      ['全部完成后，成绩很快就会送到这里', 'Once all is played, it shows up here.'],
    ),
    make('.prize', picture('medal_none', 'medal')),
    friend('rabbit_wave', 'left'),
    friend('owl_search', 'right'),
  );

function askAgain(label) {
  const element = button('main', () => load(element), label);
  return element;
}

/** The app knows when a report was last shared; the Chinese app alone has chat apps to share with. */
function shareCard() {
  const chip = make('span.chip');
  const ask = operation =>
    call('manager', {
      function: `ReportShareRewardManager.default.getInstance().${operation}`,
      args: [Number(new URLSearchParams(location.search).get(kind.idName)), 'course'],
    });
  const showState = async () => {
    chip.textContent = (await ask('canGetShareReward')) ? '去分享' : '再次分享';
  };
  async function share() {
    await call('share');
    await ask('setShareRewardMap');
    await showState();
  }
  void showState();
  return card('', button('row.share', share, picture('sign_share', 'sign'), make('.label', '告诉家人和朋友'), chip));
}

function reportPage(report) {
  const {rating, lesson_info: lessons} = report;
  const grade = grades[rating];
  const next = grade
    ? button('main', closePage, byLang('继续加油', 'Keep going'))
    : askAgain(byLang('再看一看', 'Look again'));
  return [
    grade ? celebration(rating, grade) : expectation(),
    make(
      'main',
      summary(report),
      kind.rows(lessons),
      skills(lessons),
      grade && kind === kinds.lesson && byLang(true, false) && shareCard(),
      make('footer', next),
    ),
  ];
}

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

const LEAST_WAIT = 600;
/** JSON of the rendered report; null while the error view is shown. */
let shown;
let asked = 0;

/** `pressed` shows for a moment that the page is asking, also when nothing new comes of it. */
async function load(pressed) {
  const turn = ++asked;
  const id = Number(new URLSearchParams(location.search).get(kind.idName));
  if (pressed) pressed.disabled = true;
  const [{value}] = await Promise.allSettled([
    query(kind.query, {id}),
    pressed && new Promise(resolve => setTimeout(resolve, LEAST_WAIT)),
  ]);
  if (pressed) pressed.disabled = false;
  const text = value ? JSON.stringify(value) : null;
  if (turn !== asked || text === shown || (!value && shown && !pressed)) return;
  shown = text;
  showPage(byLang(...kind.title), ...(value ? reportPage(value.report) : failurePage()));
  scrollTo(0, 0);
}

operations.onFocusEvent = ({isFocused}) => void (isFocused && load());
await takeLanguage();
showPage(byLang(...kind.title), scene(friend('rabbit_wave', 'middle')), make('main', make('.spinner')));
await load();
