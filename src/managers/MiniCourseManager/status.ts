import {createSelector} from '@reduxjs/toolkit';
import {areSectionsDone, isGrade, lessonStatus, playedLevels, withStarsOfStages} from '#/common/rules/home';
import {SectionId, isSectionGameKey, sectionGameKey} from '#/data/Enumerations';
import type {ById} from '#/data/types/ById';
import type {LessonNode, LessonProgress, LessonSection, LessonStatus, SectionRecord} from '#/data/types/course';
import type {RootState} from '#/data/types/store';
import {PackageManager} from '#/managers/PackageManager';
import {courseTree} from '#/state/courses';
import {store} from '#/state/DataStore';
import {utilSlice} from '#/state/reducers/utilSlice';

// ───── What the kid reached in a lesson ─────

export const getSectionDataKey = (lessonId: number, sectionId: number) => `${lessonId}_${sectionId}`;

export function getSectionData(lessonId: number, sectionId: number): SectionRecord {
  const game = sectionGameKey(lessonId, sectionId);
  const records = PackageManager.getInstance().getGamePrivateData<ById<SectionRecord>>(game, 'user_data');
  const record = records?.[sectionId] ?? {};
  const section = courseTree()?.lessons[lessonId]?.sections?.find(({id}) => id === sectionId);
  return section ? withStarsOfStages(section, record) : record;
}

const changed = new Set<string>();

function showChanged() {
  const records = [...changed].filter(isSectionGameKey).map(gameKey => {
    const [, lessonId = 0, sectionId = 0] = gameKey.split('_').map(Number);
    return [getSectionDataKey(lessonId, sectionId), getSectionData(lessonId, sectionId)];
  });
  changed.clear();
  const value = {...store.getState().util.savedCocosData, ...Object.fromEntries(records)};
  store.dispatch(utilSlice.actions.savedCocosData({key: '', value}));
}

/**
 * Call this after storing the record of a lesson's game. Updates the grades and the home, once for all calls of a sync.
 */
export function updateSectionData(gameKey: string) {
  if (changed.size === 0) queueMicrotask(showChanged);
  changed.add(gameKey);
}

/** Index of the next stage; of the last one when that is done. */
function currentStage({children}: LessonSection, record: SectionRecord) {
  const done = new Set(playedLevels(record).flatMap(({id, star}) => (star ? [id] : [])));
  return Math.min(children.findLastIndex(({level_id}) => done.has(level_id)) + 1, children.length - 1);
}

export function getMiniCourseLessonData(lessonId: number): LessonProgress {
  const {sections = []} = courseTree()?.lessons[lessonId] ?? {};
  const records = sections.map(({id}) => getSectionData(lessonId, id));
  const next = records.findLastIndex(({star}) => star) + 1;
  const current = sections[next]?.id === SectionId.report ? next + 1 : next;
  const section = sections[current];
  return {
    currentSectionIndexInLesson: section || !sections.length ? current : -1,
    currentLevelIndexInSection: section ? currentStage(section, records[current]!) : 0,
    sections: records,
    finishedAllSections: areSectionsDone(sections, records),
  };
}

// ───── Status ─────

function statusOf(lesson: LessonNode | undefined, stored?: LessonStatus) {
  if (!lesson) return stored;
  const {lesson_id, sections = []} = lesson;
  return lessonStatus(
    lesson,
    sections.map(({id}) => getSectionData(lesson_id, id)),
    stored,
  );
}

export const getLessonFinishedStatus = (lessonId: number) =>
  statusOf(courseTree()?.lessons[lessonId], store.getState().user.miniCourse?.lessonsFinishedStatus?.[lessonId]);

/**
 * The status of every lesson that has one. For lessons without sections only a stored status counts: they would
 * otherwise always be finished, and a new kid would begin at the end of the level.
 */
export const lessonFinishedStatusMapSelector = createSelector(
  [
    (state: RootState) => state.miniCourse?.miniCourseTree?.lessons,
    (state: RootState) => state.user.miniCourse?.lessonsFinishedStatus,
    // Replaced whenever a section's record changes.
    (state: RootState) => state.util.savedCocosData,
  ],
  (lessons, stored) => {
    const statuses: ById<LessonStatus> = {...stored};
    for (const lesson of Object.values(lessons ?? {})) {
      if (!lesson.sections?.length) continue;
      const status = statusOf(lesson, statuses[lesson.lesson_id]);
      if (status) statuses[lesson.lesson_id] = status;
    }
    return statuses;
  },
);

export const checkLessonStatusHasGrade = isGrade;
export const checkLessonStatusIsFinished = (status?: LessonStatus) =>
  checkLessonStatusHasGrade(status) || status === 'history_completed';
export const getLessonHasGrade = (lessonId: number) => checkLessonStatusHasGrade(getLessonFinishedStatus(lessonId));
export const getLessonIsFinished = (lessonId: number) => checkLessonStatusIsFinished(getLessonFinishedStatus(lessonId));
