import {StackActions} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';
import type {CoursePackHandle} from '#/component/PackDownload';
import {fullScreenPage, reportPage} from '#/data/webPages';
import type {CourseNode, LessonNode} from '#/data/types/course';
import {MiniCourseManager, lessonFinishedStatusMapSelector, startCourseLesson} from '#/managers/MiniCourseManager';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {openExam} from '#/pages/chapter_test/openExam';
import {selectIsOrderFree} from '#/state/actions/UtilActions';
import {store} from '#/state/DataStore';
import {openDialog, readyNavigator} from '#/utils/NavigationUtils';
import {decideLessonTap, type Decision} from './lessonTap';
import {placeInLevel} from './placeInLevel';
import {offerSkip} from './skipUnit';
import {homeFinishMark, type OnLessonClicked} from './Utils';

function openReport({lesson_id, report_id = lesson_id}: LessonNode, {course_type}: CourseNode) {
  AnalyticsModule.click('enter report');
  if (GLOBAL.shortLang !== 'zh') {
    const sensorsdataparams = {lesson_id, report_id, $element_type: course_type};
    readyNavigator()?.navigate('course-unit-report', {report_id, sensorsdataparams});
    return;
  }
  readyNavigator()?.dispatch(
    StackActions.push('CommonWeb', {
      ...fullScreenPage(reportPage('course-unit-report', report_id), '#ffffff'),
      isLandscape: isHdMode(),
      landscapeWidth: 600,
    }),
  );
}

/** Never resolves if the kid closes the dialog. */
const confirmed = (type: 'OverwriteUnitTestWarning' | 'VolumeWarning') =>
  new Promise<void>(callback => openDialog({type, callback}));

async function startTest(lesson: LessonNode, unit: CourseNode, test: Extract<Decision, {to: 'start test'}>) {
  const [section] = lesson.sections;
  const stage = section?.children[0];
  if (!stage) return;
  if (test.isRepeated) await confirmed('OverwriteUnitTestWarning');
  await confirmed('VolumeWarning');
  void MiniCourseManager.getInstance().startLesson(lesson.lesson_id, section, stage.level_id);
  if (test.isCelebrated) Object.assign(homeFinishMark, {unit, lesson});
}

function openLesson({lesson_id}: LessonNode, lessonIndex: number, {course_id, course_type}: CourseNode) {
  readyNavigator()?.navigate('course-level-list', {
    id: lesson_id,
    course_id,
    lessonIndex,
    course_type,
    sensorsdataparams: {course_id, lesson_id, $element_content: 'false', $element_type: course_type},
  });
}

/** Collects the facts for `decideLessonTap`, and carries out its decision. `packs` downloads the extended units. */
export function onLessonClicked(
  packs: CoursePackHandle | null,
  ...[lesson, lessonIndex, unit]: Parameters<OnLessonClicked>
) {
  const {course_id} = unit;
  AnalyticsModule.appClick({$element_name: 'home-lesson-item', course_id, lesson_id: lesson?.lesson_id});
  const state = store.getState();
  const {tree, unitIds, current} = placeInLevel();
  const decision = decideLessonTap(
    {
      current: {unitIndex: current?.index ?? 0, lessonIndex: current?.lesson.index ?? -1},
      isOrderFree: selectIsOrderFree(state),
      statuses: lessonFinishedStatusMapSelector(state),
      savedLessons: state.util.savedGameDataMap[course_id]?.lessons,
      isFinished: Boolean(lesson && MiniCourseManager.getInstance().getLessonIsFinished(lesson.lesson_id)),
    },
    {lesson, place: {unitIndex: unitIds.indexOf(course_id), lessonIndex}, courseType: unit.course_type},
  );

  if (decision.to === 'refuse') toast(Strings.toast_finish_previous_lesson, 1000);
  else if (decision.to === 'offer skip') offerSkip(unit, 'onLessonClicked');
  else if (decision.to === 'name unfinished') {
    const unfinished = tree?.lessons[unit.children[decision.lessonIndex]?.lesson_id ?? 0];
    toast(Strings.formatString(Strings.completeAllLessons, unfinished?.label ?? ''));
  } else if (!lesson) return;
  else if (decision.to === 'open report') openReport(lesson, unit);
  else if (decision.to === 'open exam') openExam(lesson, unit);
  else if (decision.to === 'start game') {
    packs?.open(unit, async isWanted => {
      const hasStarted = await startCourseLesson(unit, lessonIndex, isWanted);
      if (!hasStarted && isWanted()) toast(Strings.warn_network_retry);
    });
  } else if (decision.to === 'start test') void startTest(lesson, unit, decision);
  else openLesson(lesson, lessonIndex, unit);
}
