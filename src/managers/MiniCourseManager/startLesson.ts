import {sectionGameKey} from '#/data/Enumerations';
import type {LessonConfig, LessonSection} from '#/data/types/course';
import type {GamePageExtra} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {courseTree} from '#/state/courses';
import {Log} from '#/utils/LogUtils';

/** Plays a section from the given stage on. `extra` goes to the game's page. */
export async function startLesson(lessonId: number, {id}: LessonSection, levelId: number, extra?: GamePageExtra) {
  const lesson = courseTree()?.lessons[lessonId];
  Log.i('MiniCourseManager startLesson resource_info : ', lesson?.resource_info);
  if (!lesson) return;
  const {lesson_type, resource_info} = lesson;
  const resourceId = resource_info.resource_id;
  const file =
    lesson_type === 'course_test'
      ? undefined
      : await ResourceManager.getInstance().getConfigByResourceId<LessonConfig>(resourceId, 'lesson_config.json');
  const section = file?.sections.find(entry => entry.id === id);
  GameManager.getInstance().startGame({
    gameId: sectionGameKey(lessonId, id),
    config: file && {...file, lesson_type},
    id,
    lessonId,
    // If the section has an entry without an orientation, the game decides.
    resource: {resourceId, isLandscape: section ? section.is_landscape : resource_info.is_landscape},
    gameLevelIdInLessonConfig: levelId,
    extra,
  });
}
