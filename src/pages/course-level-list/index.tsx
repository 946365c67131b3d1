/*
 * Finds the route's lesson in the course tree and shows its sections, medal, download button and
 * popup. Progress is read from `MiniCourseManager`, refreshed when the stored records change, and
 * passed down to the list, whose level taps come back through `useLevelPress`. The landing of the
 * medal is the turning point: it leads either to the report popup or straight to the rating. With
 * the popup, the rating waits until the kid has left it.
 */
import React, {useCallback, useRef, useState} from 'react';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {colors} from '#/common/theme';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import type {RouteParams} from '#/data/routes';
import type {LessonNode} from '#/data/types/course';
import {useIsInFront} from '#/hooks/useIsInFront';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {useTestersTools} from '#/managers/env/testersTools';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PageRoot} from '#/pages/PageRoot';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {Background} from './Background';
import {DebugPanel} from './DebugPanel';
import {DownloadButton} from './DownloadButton';
import {FinishAnimation} from './FinishAnimation';
import {LessonHeader} from './LessonHeader';
import {NewReportPopup} from './NewReportPopup';
import {openReport} from './openReport';
import {SectionList, type SectionListHandle} from './SectionList';
import {useMedalLanded} from './sectionListUtils';
import {useLessonRating} from './useLessonRating';
import {useLevelPress} from './useLevelPress';

/** Read only while focused, so that the kid sees new stars appear after the return from a game. */
function useProgress(lesson: LessonNode) {
  // Depends on the lesson object, so a replaced lesson gives a new `read` and thereby a new
  // reading.
  const read = useCallback(() => MiniCourseManager.getInstance().getMiniCourseLessonData(lesson.lesson_id), [lesson]);
  // `read` serves as the initializer, so the first render already has the progress and later
  // renders do not call it again.
  const [progress, setProgress] = useState(read);
  // Replaced whenever a section's record changes, also by results of another device.
  const records = useAppSelector(({util}) => util.savedCocosData);
  // eslint-disable-next-line react-hooks/exhaustive-deps -- `read` returns another result when `records` change
  useWhileFocused(() => setProgress(read()), [read, records]);
  return progress;
}

function LessonPage({lesson, lessonIndex, courseId}: {lesson: LessonNode; lessonIndex: number; courseId: number}) {
  const courses = MiniCourseManager.getInstance();
  const {lesson_id} = lesson;
  const progress = useProgress(lesson);
  const hasTestersTools = useTestersTools();
  // Read once, so a medal won while the page stays mounted does not change the value that
  // `FinishAnimation` receives.
  const [medalAtFirstRender] = useState(() => courses.getLessonFinishedStatus(lesson_id));
  // Shared by the level taps, the finish animation and `openReport`, which all receive the setter.
  // `openReport` clears it when the server has accepted the report as read.
  const [isNewReport, setNewReportReady] = useState(false);
  const {downloadRef, onLevelPress, onCancel} = useLevelPress(lesson, progress, setNewReportReady);
  const list = useRef<SectionListHandle>(null);

  // Moves from `due` to `open` to `over` and never back. Only free courses start at `due`; the
  // others never show the popup. In `open` the popup still waits until the page is in front.
  const [popup, setPopup] = useState<'due' | 'open' | 'over'>(courses.isFreeCourse(lesson_id) ? 'due' : 'over');
  const isInFront = useIsInFront();
  const rate = useLessonRating(courseId, lesson_id);
  // Exactly one of the two happens per landing. If no report is new, the rating comes at once and
  // the popup stays `due`.
  useMedalLanded(() => {
    if (popup === 'due' && isNewReport) setPopup('open');
    else rate();
  });

  return (
    <PageRoot
      disableRenderByStep
      background={<Background lesson={lesson} />}
      titleBar={<LessonHeader lesson={lesson} lessonIndex={lessonIndex} />}
    >
      <SectionList
        ref={list}
        lesson={lesson}
        progress={progress}
        isNewReport={isNewReport}
        onLevelPress={onLevelPress}
      />
      <FinishAnimation
        stage={0}
        lessonId={lesson_id}
        medalAtFirstRender={medalAtFirstRender}
        scrollToEnd={() => list.current?.scrollToEnd()}
        setNewReportReady={setNewReportReady}
      />
      <DownloadButton ref={downloadRef} lesson={lesson} onCancel={onCancel} />
      {hasTestersTools && <DebugPanel lesson={lesson} />}
      {popup === 'open' && isInFront && (
        <NewReportPopup
          onClose={() => {
            // Closing leaves `isNewReport` untouched, so the list still treats the report as new.
            // `over` keeps a later landing from opening the popup again.
            setPopup('over');
            rate();
          }}
          onOpen={() => {
            setPopup('over');
            // Returns once the navigation is requested, so `rate` follows at once; the server's
            // answer sets the flag later.
            openReport(lesson, setNewReportReady);
            rate();
          }}
        />
      )}
    </PageRoot>
  );
}

/** One lesson: its sections with their stars, and its medal. */
export function CourseLevelListPage() {
  const {id, lessonIndex, course_id} = useRoute<RouteProp<RouteParams, 'course-level-list'>>().params;
  // Undefined while there is no course tree or when the tree lacks this id.
  const lesson = useAppSelector(state => selectCourseTree(state)?.lessons[id]);
  // A lesson without sections counts as not found too. The key remounts the page for another id,
  // so that the values fixed at the first render, such as the popup's state and the known medal,
  // start afresh.
  if (lesson?.sections?.length)
    return <LessonPage key={id} lesson={lesson} lessonIndex={lessonIndex} courseId={course_id} />;
  return (
    <PageRoot style={{backgroundColor: colors.paper}}>
      <ListEmptyComponent title={byLang('没有找到这节课', 'Lesson not found')} titleStyle={{color: colors.mute}} />
    </PageRoot>
  );
}
