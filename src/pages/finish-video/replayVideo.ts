import {StoreManager} from '#/managers/StoreManager';
import {navigateVideo} from '#/pages/course-level-list/navigateVideo';

/** Opens the video of a lesson's section again. A section of games has none. */
export function replayVideo(lessonId: number, sectionId: number) {
  const lesson = StoreManager.getInstance().getMiniCourseData()?.miniCourseTree?.lessons[lessonId];
  const section = lesson?.sections.find(({id}) => id === sectionId);
  const item = section?.children.find(({video_id}) => video_id);
  if (lesson && section && item) navigateVideo(lesson, {section, item});
}
