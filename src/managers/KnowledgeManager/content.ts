import type {
  ChapterTestInfo,
  GradeAndSemester,
  GradeInfo,
  GradeOralInfo,
  OralLevelInfo,
  OralProblemSetInfo,
  OralSetNode,
  OralType,
  PracticeGradeNode,
  PracticeSectionNode,
  PracticeTree,
  ProblemSetDetail,
  ProblemSetInfo,
  SectionInfo,
} from '#/data/types/practice';

const MAX_STARS = 3;

const withoutPlays = (set: OralSetNode): OralProblemSetInfo => ({
  ...set,
  play_count: 0,
  level_b_count: 0,
  right: 0,
  problem_count: 0,
  max_right: 0,
});

/** Fills both maps from a tree of levels. Its sets begin without plays. */
export function readOralLevels(
  {children: nodes = []}: Partial<NonNullable<PracticeTree['kousuan']>>,
  levels: Map<number, OralLevelInfo>,
  sets: Map<number, OralProblemSetInfo>,
) {
  for (const [level_index, {node_id, label, level_id, children = []}] of nodes.entries()) {
    levels.set(level_id, {node_id, label, children, level_id, level_index});
    for (const set of children) sets.set(set.node_id, withoutPlays(set));
  }
}

/** The practice content as records without progress. */
export class Content {
  readonly gradesAndSemesters: GradeAndSemester[] = [];
  readonly gradeInfoMap = new Map<string, GradeInfo>();
  readonly sectionInfoMap = new Map<number, SectionInfo>();
  readonly pSetInfoMap = new Map<number, ProblemSetInfo>();
  readonly chapterTestInfoMap = new Map<number, ChapterTestInfo>();
  readonly originalSectionIds = new Map<string, number[]>();
  readonly psIdMap = new Map<number, ProblemSetDetail>();
  readonly psIdToNodeIdMap = new Map<number, number>();

  constructor({children: grades = []}: Partial<PracticeTree>) {
    for (const grade of grades) this.addGrade(grade);
  }

  private addGrade({grade_id, label, children: semesters}: PracticeGradeNode) {
    this.gradesAndSemesters.push({grade_id, label, semesters: semesters.map(semester => semester.label)});
    for (const [index, {children: chapters}] of semesters.entries()) {
      const grade_sem_id = `${grade_id}_${index}`;
      this.originalSectionIds.set(
        grade_sem_id,
        chapters.flatMap(({children}) => children.map(({node_id}) => node_id)),
      );
      this.gradeInfoMap.set(grade_sem_id, {
        children: chapters.map(({node_id, label: name, test, children}) => ({
          node_id,
          label: name,
          chapter_test_id: test?.node_id ?? 0,
          children: children.map(section => section.node_id),
        })),
        finished_problem_sets_num: 0,
        answeredNum: 0,
        mastered: 0,
      });
      for (const [chapter_index, {label: chapter_label, test, children}] of chapters.entries()) {
        if (test) this.addTest(test);
        for (const section of children) this.addSection(section, {grade_sem_id, chapter_index, chapter_label});
      }
    }
  }

  private addTest(test: Pick<ChapterTestInfo, 'node_id' | 'ps_id' | 'chapter_test_time'>) {
    this.chapterTestInfoMap.set(test.node_id, {...test, finish_chapter_test: false, finish_chapter_test_times: 0});
    this.psIdMap.set(test.ps_id, test);
    this.psIdToNodeIdMap.set(test.ps_id, test.node_id);
  }

  private addSection(
    {children: sets, ...section}: PracticeSectionNode,
    place: Pick<SectionInfo, 'grade_sem_id' | 'chapter_index' | 'chapter_label'>,
  ) {
    this.sectionInfoMap.set(section.node_id, {
      ...section,
      ...place,
      children: sets.map(({node_id}) => node_id),
      totalStarNum: MAX_STARS * sets.length,
      starNum: 0,
      totalRate: 0,
      answeredNum: 0,
      right: 0,
      mastered: 0,
      recentIdx: sets.length > 0 ? 0 : -1,
      finishedTime: 0,
    });
    for (const set of sets) {
      this.pSetInfoMap.set(set.node_id, {
        ...set,
        section_id: section.node_id,
        starNum: 0,
        answeredNum: 0,
        finishedTime: 0,
      });
      this.psIdMap.set(set.ps_id, set);
      this.psIdToNodeIdMap.set(set.ps_id, set.node_id);
    }
  }
}

/** By grade id: the sets of the level that the grade begins with. */
export function gradeOralLists(
  {children: grades = []}: Partial<PracticeTree>,
  levels: Record<OralType, ReadonlyMap<number, OralLevelInfo>>,
) {
  const lists = grades.map(({grade_id, level_id = 0}): [number, Record<OralType, GradeOralInfo | undefined>] => [
    grade_id,
    {kousuan: levels.kousuan.get(level_id), tingsuan: levels.tingsuan.get(level_id)},
  ]);
  return new Map(lists);
}
