import type {LessonNode} from '#/data/types/course';
import {SectionId} from '#/data/Enumerations';
import type {ById} from '#/data/types/ById';

/** Returns a game's type for loading views: 0 outside lessons, else the section id, raised for two kinds of lessons. */
export function sectionType(gameKey: string, lessons: ById<LessonNode> | undefined) {
  if (!gameKey.includes('section_')) return 0;
  const [sectionId, lessonId = ''] = gameKey.split('_').reverse();
  const lesson = lessons?.[lessonId];
  const id = Number(sectionId);
  if (lesson?.lesson_type === 'calculate') return 2000 + id;
  return lesson?.sections?.some(section => section.id === SectionId.sprint) ? 1000 + id : id;
}
