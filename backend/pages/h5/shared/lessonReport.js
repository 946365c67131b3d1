// The reports on a lesson, a unit test and a unit; the page's `data-report` says which.
import {
  answerFigure,
  celebration,
  expectation,
  figure,
  goOn,
  gradeMark,
  idIn,
  lookAgain,
  minutesFigure,
  MAX_STARS,
  openReport,
  shareCard,
  stars,
  subject,
} from './report.js';
import {byLang, card, image, make} from './views.js';

const FIELDS = 'title rating lesson_info game_count_sum problem_count_sum question_right_sum duration';

const ofLesson = {
  idName: 'lessonId',
  companion: 'fox_cheer',
  query: `query ($id: Int!) {report: courseLessonTrialReport(lesson_id_list: [$id]) {${FIELDS}}}`,
  rows: ([{sections}]) => card(byLang('各环节表现', 'How it went'), sections.map(sectionRow)),
};
const kinds = {
  lesson: {...ofLesson, title: ['学习报告', 'Lesson report']},
  sums: {...ofLesson, title: ['口算报告', 'Quick sums report']},
  test: {
    ...ofLesson,
    title: ['算力测试报告', 'Unit test report'],
    idName: 'lesson_id',
    companion: 'lion_trophy',
    rows: ([{sections}]) => answersCard(sections[0]?.answers),
  },
  unit: {
    title: ['单元报告', 'Unit report'],
    companion: 'lion_trophy',
    idName: 'reportId',
    query: `query ($id: Int!) {report: courseMulLessonStudyReport(report_id: $id) {${FIELDS}}}`,
    rows: lessons => card(byLang('每节课的奖牌', 'Medals of the lessons'), lessons.map(lessonRow)),
  },
};
const kind = kinds[document.body.dataset.report];

const sectionRow = ({id, name, games}) =>
  make('.row', image(`zubrix/images/section_${id}`, 'round'), make('.label', name), make('div', games.map(stars)));

function lessonRow({title, icon, rating}) {
  const mark = gradeMark(rating) ?? make('span.chip.quiet', byLang('还没有', 'Not yet'));
  return make('.row', image(icon.remote_url, 'thumb'), make('.label', title), mark);
}

function answersCard(answers = []) {
  const marks = answers.map((isRight, i) => {
    const ariaLabel = `${i + 1}: ${isRight ? byLang('对', 'right') : byLang('错', 'wrong')}`;
    return Object.assign(make(isRight ? 'span.answer' : 'span.answer.wrong', String(i + 1)), {role: 'img', ariaLabel});
  });
  return answers.length > 0 && card(byLang('每一题', 'Question by question'), make('.answers', marks));
}

function progressFigures({title, lesson_info: lessons, game_count_sum}) {
  const sections = lessons.flatMap(lesson => lesson.sections);
  const parts = title
    ? figure(byLang('完成课程', 'Lessons'), lessons.filter(({rating}) => rating).length, lessons.length)
    : figure(byLang('完成环节', 'Parts'), sections.filter(({games}) => games.every(Boolean)).length, sections.length);
  return [parts, figure(byLang('通过关卡', 'Games'), game_count_sum)];
}

const speedFigure = ({question_right_sum: right, duration}) =>
  duration > 0 && figure(byLang('每分钟答对', 'Right per minute'), Math.round((60 * right) / duration));

function summary(report) {
  const {title, lesson_info: lessons, problem_count_sum, question_right_sum, duration} = report;
  const games = lessons.flatMap(({sections}) => sections.flatMap(section => section.games));
  const won = games.reduce((sum, count) => sum + count, 0);
  return card(
    '',
    subject(lessons[0].icon.remote_url, title ?? lessons[0].title),
    make(
      '.figures',
      figure(byLang('得到星星', 'Stars'), won, MAX_STARS * games.length),
      kind === kinds.test ? speedFigure(report) : progressFigures(report),
      answerFigure(question_right_sum, problem_count_sum),
      minutesFigure(duration),
    ),
  );
}

/** The card that lists the skills of the graded lessons. */
function skills(lessons) {
  const names = [...new Set(lessons.flatMap(({rating, knowledge_point}) => (rating ? knowledge_point : [])))];
  const chips = names.map(name => make('span.chip', name));
  return chips.length > 0 && card(byLang('练过的本领', 'What you practised'), make('.chips', chips));
}

await openReport({
  title: kind.title,
  query: kind.query,
  variables: {id: idIn(kind.idName)},
  find: ({report}) => report,
  view(report) {
    const {rating, lesson_info: lessons} = report;
    return [
      rating ? celebration(rating, kind.companion) : expectation(),
      make(
        'main',
        summary(report),
        kind.rows(lessons),
        skills(lessons),
        rating && kind === kinds.lesson && shareCard(idIn(kind.idName), 'course'),
        rating ? goOn() : lookAgain(),
      ),
    ];
  },
});
