// What the lesson page decides, apart from how it looks.
import {starsOf} from '#/common/rules/home';
import {SectionId} from '#/data/Enumerations';
import type {LessonNode, LessonProgress, LessonSection, SectionLevelItem, SectionRecord} from '#/data/types/course';
import {isFreeCourse} from '#/managers/MiniCourseManager/trees';

export type LevelPlace = {sectionIndexInLesson: number; levelIndexInSection: number};
export type LevelTap = LevelPlace & {section: LessonSection; item: SectionLevelItem};
/** The level to play next. */
export type CurrentPlace = Pick<LessonProgress, 'currentSectionIndexInLesson' | 'currentLevelIndexInSection'>;

export const isComplete = (current: CurrentPlace) => current.currentSectionIndexInLesson === -1;

/** Negative before the current level, positive after it. In a complete lesson always negative. */
const distance = (place: LevelPlace, current: CurrentPlace) =>
  isComplete(current)
    ? -1
    : place.sectionIndexInLesson - current.currentSectionIndexInLesson ||
      place.levelIndexInSection - current.currentLevelIndexInSection;

/** Levels have to be played in order, except for testers and the white list. */
export const isRefused = (place: LevelPlace, current: CurrentPlace, isUnlocked: boolean) =>
  !isUnlocked && distance(place, current) > 0;

export type Mark = 'stars' | 'medal' | 'play' | 'lock' | 'none';
export function markOf(tap: LevelTap, current: CurrentPlace, record?: SectionRecord): Mark {
  if (isComplete(current) || starsOf(tap.section, tap.item, record) > 0) {
    return tap.section.id === SectionId.report ? 'medal' : 'stars';
  }
  const away = distance(tap, current);
  if (away === 0) return 'play';
  return away > 0 ? 'lock' : 'none';
}

const beginsWith = (sections: {id: number}[], ids: number[]) => ids.every((id, i) => sections[i]?.id === id);

export function reportOf({lesson_id, sections}: Pick<LessonNode, 'lesson_id'> & {sections: {id: number}[]}) {
  if (isFreeCourse(lesson_id)) return 'course-trial-report';
  const computing = [SectionId.train, SectionId.buildUp, SectionId.sprint, SectionId.report];
  return beginsWith(sections, computing) ? 'computing-topics-report' : 'lesson-report';
}

/** The fixed titles are assigned by position, so they only fit this order. */
export const fitsFixedTitles = ({sections}: LessonNode) =>
  beginsWith(sections, [SectionId.explore, SectionId.train, SectionId.test, SectionId.report]);

export const isGame = ({id}: LessonSection) => id !== SectionId.video && id !== SectionId.report;

/** Games are counted from 1 through the whole lesson. */
export const numberOf = ({sections}: LessonNode, {sectionIndexInLesson, levelIndexInSection}: LevelPlace) =>
  sections
    .slice(0, sectionIndexInLesson)
    .filter(isGame)
    .flatMap(({children}) => children).length +
  levelIndexInSection +
  1;
