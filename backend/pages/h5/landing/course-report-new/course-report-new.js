// The report on a lesson and on how far its course has come.
import {
  celebration,
  expectation,
  figure,
  goOn,
  gradeMark,
  idIn,
  lookAgain,
  openReport,
  subject,
  victory,
} from '../../shared/report.js';
import {byLang, card, image, make, picture} from '../../shared/views.js';

const starsOf = ({stars, most}) =>
  Object.assign(make('.count', picture('star'), `${stars}/${most}`), {
    role: 'img',
    ariaLabel: byLang(`${stars}颗星`, `${stars} of ${most} stars`),
  });

function lessonRow(lesson) {
  const {title, icon, rating, most, is_done} = lesson;
  const state = make('span.chip.quiet', is_done ? byLang('已完成', 'Done') : byLang('还没有', 'Not yet'));
  return make(
    '.row',
    image(icon.remote_url, 'thumb'),
    make('.label', title),
    gradeMark(rating) ?? (most ? starsOf(lesson) : state),
  );
}

/** A medal for a grade and for a final test, else the stars. */
function hero({rating, stars, most}, note) {
  if (rating) return celebration(rating, 'lion_trophy', note);
  const prize = most ? make('.level', `${stars}/${most}`) : picture('medal_a_plus', 'medal');
  return victory(byLang('完成啦！', 'You did it!'), note, prize, 'lion_trophy');
}

const sum = (lessons, member) => lessons.reduce((total, lesson) => total + lesson[member], 0);

await openReport({
  title: ['课程报告', 'Course report'],
  query: `query ($course: Int!, $lesson: Int!) {
    report: courseLessonStudyReport(course_id: $course, lesson_id: $lesson) {user_data}
  }`,
  variables: {course: idIn('course_id'), lesson: idIn('lesson_id')},
  find: ({report}) => report?.user_data,
  view({title, lesson_id, lessons}) {
    const lesson = lessons.find(({id}) => id === lesson_id);
    const done = lessons.filter(({is_done}) => is_done).length;
    const note =
      done === lessons.length
        ? byLang('整个课程都完成了，真了不起', 'The whole course is done. Amazing!')
        : byLang(
            `再完成${lessons.length - done}节，就全部学完了`,
            `${lessons.length - done} more to finish the course.`,
          );
    return [
      lesson.is_done ? hero(lesson, note) : expectation(),
      make(
        'main',
        card(
          '',
          subject(lesson.icon.remote_url, lesson.title, title),
          make(
            '.figures',
            lesson.most > 0 && figure(byLang('得到星星', 'Stars'), lesson.stars, lesson.most),
            figure(byLang('完成课程', 'Lessons'), done, lessons.length),
            figure(byLang('课程星星', 'Stars in all'), sum(lessons, 'stars'), sum(lessons, 'most')),
          ),
        ),
        card(byLang('每节课的成绩', 'Lesson by lesson'), lessons.map(lessonRow)),
        lesson.is_done ? goOn() : lookAgain(),
      ),
    ];
  },
});
