import React, {useRef} from 'react';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {CoursePack, type CoursePackHandle} from '#/component/PackDownload';
import {LessonType} from '#/data/DataType';
import type {RouteParams} from '#/data/routes';
import type {CourseNode, LessonRef} from '#/data/types/course';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {startCourseLesson} from '#/managers/MiniCourseManager';
import {toast} from '#/managers/ToastManager';
import {openExam} from '#/pages/chapter_test/openExam';
import {PageRoot} from '#/pages/PageRoot';
import {Strings} from '#/resource/Strings';
import {selectIsAllUnlocked} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Landscape} from './Landscape';
import {Portrait} from './Portrait';
import {isOpen} from './rules';
import {useMall} from './useMall';

/** The courses of one category of the mall, each with its lessons. */
export function MallCourseList() {
  const {course_id, title} = useRoute<RouteProp<RouteParams, 'mall-course-list'>>().params ?? {};
  const {label, refresh, study, ...mall} = useMall(course_id);
  const {courses, savedCoursesDataMap} = mall;
  const isUnlocked = useAppSelector(selectIsAllUnlocked);
  const packs = useRef<CoursePackHandle>(null);

  // Downloads the pack in advance, once per visit. Starts nothing, because the kid has not chosen a lesson yet.
  const isPrepared = useRef(false);
  useWhileFocused(() => {
    if (isPrepared.current || !courses.length) return;
    isPrepared.current = true;
    // `useMall` has just stored it; the state is only updated at the next render.
    const current = courses.find(({old_course_id}) => old_course_id === LocalStorageHelper.currentMallCourseId);
    if (current) packs.current?.prepare(current, refresh);
  }, [courses, refresh]);

  async function start(course: CourseNode, lessonIndex: number, isWanted: () => boolean) {
    if (await startCourseLesson(course, lessonIndex, isWanted)) study(course);
  }

  function lessonClicked(lesson: LessonRef | undefined, lessonIndex: number, course: CourseNode) {
    if (!isOpen(lessonIndex, savedCoursesDataMap[course.course_id], isUnlocked)) {
      toast(Strings.toast_finish_previous_lesson, 1000);
    } else if (lesson) {
      packs.current?.open(course, isWanted => {
        if (lesson.type === LessonType.Exam) openExam(lesson, course);
        else void start(course, lessonIndex, isWanted);
      });
    }
  }

  // A link may leave the title out.
  const layout = {...mall, title: typeof title === 'string' ? title : label, isUnlocked, lessonClicked};
  return (
    <>
      <PageRoot titleBar={null} portraitView={<Portrait {...layout} />} landscapeView={<Landscape {...layout} />} />
      <CoursePack ref={packs} />
    </>
  );
}
