// The report on a section of the practice content.
import {
  answerFigure,
  celebration,
  figure,
  goOn,
  idIn,
  minutesFigure,
  openReport,
  percent,
  shareCard,
  stars,
  subject,
} from '../../shared/report.js';
import {byLang, card, make} from '../../shared/views.js';

function summary({skill, question_right: right, question_wrong: wrong, duration, get_stars_cnt, all_stars_cnt}) {
  return card(
    '',
    subject(`zubrix/images/${skill.image_id}`, skill.title, skill.chapter),
    make(
      '.figures',
      figure(byLang('得到星星', 'Stars'), get_stars_cnt, all_stars_cnt),
      answerFigure(right, right + wrong),
      figure(byLang('正确率', 'Accuracy'), percent(right, right + wrong)),
      minutesFigure(duration),
    ),
  );
}

const setRow = ({label, stars: count}) => make('.row', make('.label', label), stars(count));

await openReport({
  title: ['练习报告', 'Practice report'],
  query: `query ($id: Int!) {report: stageStudyReport(stage_id: $id) {
    grade question_right question_wrong duration comment get_stars_cnt all_stars_cnt skill
  }}`,
  variables: {id: idIn('nodeId')},
  find: ({report}) => report,
  view: report => [
    celebration(report.grade, 'fox_cheer', report.comment),
    make(
      'main',
      summary(report),
      card(byLang('每一组的星星', 'Stars of each set'), report.skill.sets.map(setRow)),
      shareCard(idIn('nodeId'), 'practice'),
      goOn(),
    ),
  ],
});
