// The report on the test that finds a kid's level, for the grade that was tested.
import {
  answerFigure,
  figure,
  goOn,
  minutesFigure,
  openReport,
  parameter,
  percent,
  victory,
} from '../../../shared/report.js';
import {byLang, card, make} from '../../../shared/views.js';

const STRONG = 0.75;

function praise(share) {
  if (share >= 0.9) return byLang('太棒了！', 'Brilliant!');
  return share >= 0.6 ? byLang('真不错！', 'Great work!') : byLang('好的开始！', 'A good start!');
}

const gradeNames = {
  '11_0_0': ['小班', 'Nursery'],
  '11_0_1': ['中班', 'Pre-K'],
  '11_0_2': ['大班', 'Kindergarten'],
  '21_0_0': ['一年级', 'Grade 1'],
  '31_0_0': ['二年级', 'Grade 2'],
  '41_0_0': ['三年级', 'Grade 3'],
  '51_0_0': ['四年级+', 'Grade 4 and up'],
};

function skillRow({name, right, count}) {
  const bar = make('i');
  bar.style.width = percent(right, count);
  const look = right / count >= STRONG ? '.bar-of' : '.bar-of.weak';
  return make('.row', make('.label', name, make(look, bar)), make('span.share-of', `${right}/${count}`));
}

function skillCards(skills) {
  const byShare = skills.toSorted((a, b) => b.right / b.count - a.right / a.count);
  const strong = byShare.filter(({right, count}) => right / count >= STRONG);
  const weak = byShare.filter(skill => !strong.includes(skill)).toReversed();
  return [
    strong.length > 0 && card(byLang('已经很拿手', 'Already strong'), strong.map(skillRow)),
    weak.length > 0 && card(byLang('可以多练一练', 'Worth practising'), weak.map(skillRow)),
  ];
}

const gradeId = parameter('gradeId');

await openReport({
  title: ['水平测评报告', 'Level check'],
  query: '{report: levelAssessmentReport {data}}',
  find: ({report}) => report?.data && Object.hasOwn(report.data, gradeId) && report.data[gradeId],
  view: ({right, count, duration, level, skills}) => [
    victory(
      praise(right / count),
      byLang(`最适合你的是${level.label}`, `${level.label} is the right level for you`),
      make('.level', level.label),
      'owl_search',
    ),
    make(
      'main',
      card(
        level.topic,
        make(
          '.figures',
          gradeNames[gradeId] && figure(byLang('测评内容', 'Tested'), byLang(...gradeNames[gradeId])),
          answerFigure(right, count),
          figure(byLang('正确率', 'Accuracy'), percent(right, count)),
          minutesFigure(duration),
        ),
      ),
      skillCards(skills),
      goOn(),
    ),
  ],
});
