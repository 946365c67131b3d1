import {StackActions} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';
import {extendCourseGameKey} from '#/data/Enumerations';
import {fullScreenPage, reportPage} from '#/data/webPages';
import type {CourseConfig, CourseNode, LessonNode} from '#/data/types/course';
import {GameManager} from '#/managers/GameManager';
import {MiniCourseManager, lessonFinishedStatusMapSelector} from '#/managers/MiniCourseManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {ToastManager} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {selectIsOrderFree} from '#/state/actions/UtilActions';
import {store} from '#/state/DataStore';
import {Log} from '#/utils/LogUtils';
import {openDialog, readyNavigator} from '#/utils/NavigationUtils';
import {decideLessonTap, type Decision} from './lessonTap';
import {placeInLevel} from './placeInLevel';
import {offerSkip} from './skipUnit';
import {homeFinishMark, type OnLessonClicked} from './Utils';

const toast = (contentText: string, delay?: number) => ToastManager.getInstance().show({contentText, delay});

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

const CONFIG_FILES = ['lesson_config.json', 'extend_course_config.json'];

/** The lessons of an extended unit have their configurations in one file of its pack, in their order. */
async function readConfig(resourceId: number, lessonIndex: number) {
  const packs = ResourceManager.getInstance();
  const names = packs.getResourceInfo(resourceId)?.dependencies.map(({file_name = ''}) => file_name);
  const file = names?.find(name => CONFIG_FILES.includes(name));
  if (!file) return undefined;
  try {
    return (await packs.getLocalJsonInResourceInfo<CourseConfig>(resourceId, file)).lessons?.[lessonIndex]?.config;
  } catch (error) {
    Log.w('The lessons of an extended unit cannot be read : ', error);
    return undefined;
  }
}

async function startExtendedLesson({lesson_id}: LessonNode, lessonIndex: number, unit: CourseNode) {
  const {course_id, course_type, old_course_id = course_id, resource_info: pack} = unit;
  const config = pack && (await readConfig(pack.resource_id, lessonIndex));
  if (!config) return toast(Strings.warn_network_retry);
  return GameManager.getInstance().startGame({
    gameId: extendCourseGameKey(old_course_id, lesson_id),
    config,
    courseId: course_id,
    course_type,
    old_course_id,
    lessonId: lesson_id,
    resource: {resourceId: pack.resource_id, isLandscape: pack.is_landscape},
  });
}

/** Never ends when the kid closes the dialog. */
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

function openExam({lesson_id, config}: LessonNode, {course_id}: CourseNode) {
  const exam = {type: 'course', isFinishTest: false, config, courseId: course_id, lessonId: lesson_id} as const;
  readyNavigator()?.navigate('ChapterTestOld', exam);
}

/** Gathers what the rules need, and does what they decide. */
export const onLessonClicked: OnLessonClicked = (lesson, lessonIndex, unit) => {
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
  else if (decision.to === 'start game') void startExtendedLesson(lesson, lessonIndex, unit);
  else if (decision.to === 'start test') void startTest(lesson, unit, decision);
  else openLesson(lesson, lessonIndex, unit);
};
