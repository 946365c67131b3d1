/*
 * Tracks the start of a section, opens the video page and hands it a callback that translates the
 * reason for leaving into analytics events. All events share the same lesson and section ids.
 */
import type {LessonNode} from '#/data/types/course';
import type {VideoResult} from '#/data/types/video';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {readyNavigator} from '#/utils/NavigationUtils';
import type {LevelTap} from './rules';

/** Plays a section's video and reports how it was left. Its stars are written by the video page. */
export function navigateVideo(lesson: LessonNode, {section, item}: Pick<LevelTap, 'section' | 'item'>) {
  const startTime = Date.now();
  const ids = {lesson_id: lesson.id, section_id: section.id};
  AnalyticsModule.track('enter_section', ids);

  function callback({curSeconds, reason}: VideoResult) {
    const elapsed = Math.floor((Date.now() - startTime) / 1000);
    // `$element_content` is the position in the video, while `game_duration` is wall-clock time in
    // whole seconds, pauses included: 90.7 seconds count as 90.
    const position = {...ids, $element_content: curSeconds, game_duration: elapsed};
    if (reason === 'back') return AnalyticsModule.track('quit_section', position);
    if (reason === 'try_skip') return AnalyticsModule.appClick({$element_name: 'try_skip_section_video', ...position});
    // No return here, unlike the two cases above: a skip is reported as a click and then also as a
    // finished section.
    if (reason === 'skip') AnalyticsModule.appClick({$element_name: 'skip_section_video', ...position});
    // The keys after the spread win, so here `$element_content` holds the elapsed time instead of
    // the video position.
    return AnalyticsModule.track('finish_section', {...position, $element_content: elapsed, $element_type: reason});
  }

  readyNavigator()?.navigate('CommonVideo', {
    videos: [{id: item.video_id, duration: item.duration, title: item.title, stream_url: item.video_url}],
    disableAutoPlay: true,
    autoCallback: true,
    from: 'section',
    extra: {lessonId: lesson.id, sectionId: section.id},
    callback,
  });
}
