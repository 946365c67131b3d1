import {isEqual, omit, sumBy} from 'es-toolkit';
import type {LessonGrade} from '../../src/data/types/course';
import type {PracticeSectionNode, PracticeTree} from '../../src/data/types/practice';
import {Refusal, type Handler} from '../Context';
import {MAX_STARS, practiceTree, resultsOf, semestersOf} from '../practice';
import type {Kid} from '../store';

// ───── Sections ─────

function findSection(tree: PracticeTree, id?: number | null) {
  const chapters = semestersOf(tree).flatMap(semester => semester.chapters);
  const chapter = chapters.find(({children}) => children.some(({node_id}) => node_id === id));
  const section = chapter?.children.find(({node_id}) => node_id === id);
  return chapter && section && {chapter, section};
}

export function gradeOf(accuracy: number, hasAllStars: boolean): LessonGrade {
  if (accuracy >= 0.9) return hasAllStars ? 'A+' : 'A';
  if (accuracy >= 0.7) return 'B+';
  return accuracy >= 0.6 ? 'B' : 'C';
}
const comments: Record<LessonGrade, {zh: string; en: string}> = {
  'A+': {zh: '每一组都是满星', en: 'Every set has all its stars.'},
  A: {zh: '几乎全对，接着收集星星吧', en: 'Nearly all right. Keep collecting stars!'},
  'B+': {zh: '没满星的，再练一练', en: 'Play again where a star is missing.'},
  B: {zh: '慢慢来，先看清题目', en: 'Take your time and read carefully.'},
  'B-': {zh: '多练一练，你会越来越棒', en: 'Every try makes you stronger.'},
  C: {zh: '从第一组重新玩一遍吧', en: 'Try the first set once more.'},
};

/** How the kid did in a section; nothing when it was never played. */
export function sectionResult(kid: Kid, section: PracticeSectionNode) {
  const {sets, answered, right, seconds} = resultsOf(kid, section);
  if (answered === 0) return undefined;
  const stars = sumBy(sets, set => set.stars);
  const accuracy = right / answered;
  return {
    sets,
    answered,
    right,
    seconds,
    stars,
    accuracy,
    grade: gradeOf(accuracy, stars === MAX_STARS * sets.length),
  };
}

type StageSent = {stage_id?: number | null};

// ───── Chapter tests ─────

type TestSent = Omit<NonNullable<Kid['tests']>[number], 'report_id' | 'ps_id'> & {ps_id?: number | null};

export const fields: Record<string, Handler> = {
  /** A section of the practice content; nothing for one that is unknown or was never played. */
  stageStudyReport({stage_id}: StageSent, context) {
    const {kid} = context.session();
    const found = findSection(practiceTree(context), stage_id);
    const result = found && sectionResult(kid, found.section);
    if (!result) return null;
    const {sets, answered, right, seconds, stars, accuracy, grade} = result;
    const allStars = MAX_STARS * sets.length;
    const labelsOf = (isGood: boolean) =>
      sets.filter(set => set.stars && (set.stars === MAX_STARS) === isGood).map(({label}) => label);
    return {
      grade,
      question_right: right,
      question_wrong: answered - right,
      duration: seconds,
      accuracy,
      // The grade counts all plays, so early mistakes can keep it low after every star is won.
      comment: comments[stars === allStars ? 'A+' : grade][context.language],
      good: labelsOf(true),
      bad: labelsOf(false),
      get_stars_cnt: stars,
      all_stars_cnt: allStars,
      skill: {
        title: found.section.label,
        chapter: found.chapter.label,
        image_id: found.section.preview_image.image_id,
        sets: sets.map(({label, stars: count}) => ({label, stars: count})),
      },
    };
  },

  /** Newest first; of all tests when none is named. */
  chapterTestStudyReportList({chapter_ps_id}: {chapter_ps_id?: number | null}, context) {
    const {tests = []} = context.session().kid;
    return {report_list: tests.filter(({ps_id}) => !chapter_ps_id || ps_id === chapter_ps_id).toReversed()};
  },

  /** Without a reply, phones send a result again. It has no time, so it is compared with the test's last result. */
  setChapterTestStudyReport(sent: TestSent, context) {
    const {kid} = context.session();
    const {ps_id} = sent;
    if (!ps_id) throw new Refusal(1102);
    const {tests = []} = kid;
    const last = tests.findLast(report => report.ps_id === ps_id);
    if (last && isEqual(omit(last, ['report_id']), {...sent, ps_id})) return last;
    const report = {...sent, ps_id, report_id: tests.length + 1};
    kid.tests = [...tests, report];
    return report;
  },
};
