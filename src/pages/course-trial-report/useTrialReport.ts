import {useEffect} from 'react';
import {StackActions, useNavigation} from '@react-navigation/native';
import {isEqual, union} from 'es-toolkit';
import {useBackKey} from '#/hooks/useBackKey';
import {useRequest} from '#/hooks/useRequest';
import {ApolloManager} from '#/managers/ApolloManager';
import {useAppSelector} from '#/state/AppStore';
import {isWaiting} from '#/utils/isWaiting';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

async function load(lessonIds: number[]) {
  const reply = await ApolloManager.getInstance().courseLessonTrialReport(lessonIds);
  // After a failure the request returns the user instead of a reply.
  return reply && 'courseLessonTrialReport' in reply ? (reply.courseLessonTrialReport ?? null) : undefined;
}

export interface TrialReportParams {
  /** As the route has it: a link can bring anything. */
  lesson_id_list: unknown;
  /** If true, going back also closes the screen below. */
  isCloseFrontPage: boolean;
}

function useWayBack(isCloseFrontPage: boolean) {
  const navigation = useNavigation();
  const leaveBoth = () => navigation.dispatch(StackActions.pop(2));
  useBackKey(() => {
    if (isCloseFrontPage) leaveBoth();
    return isCloseFrontPage;
  });
  return isCloseFrontPage ? leaveBoth : undefined;
}

/** The report on the lessons: the server's, else the copy in the store if it is about the same ones. */
export function useTrialReport({lesson_id_list, isCloseFrontPage}: TrialReportParams) {
  const lessonIds: number[] = Array.isArray(lesson_id_list) ? lesson_id_list.filter(Number.isInteger) : [];
  const name = lessonIds.join();
  const {data, networkStatus, refetch} = useRequest(() => load(lessonIds), [name]);
  const stored = useAppSelector(({user}) =>
    isEqual(user.courseTrialReportLessons, lessonIds) ? user.courseTrialReport : undefined,
  );

  const isLoaded = Boolean(data);
  useEffect(() => {
    if (!isLoaded) return;
    LocalStorageHelper.viewedTrialReports = union(LocalStorageHelper.viewedTrialReports, [name]);
  }, [isLoaded, name]);

  return {
    report: data ?? stored,
    isWaiting: isWaiting(networkStatus),
    refetch: () => void refetch(),
    goBack: useWayBack(isCloseFrontPage),
  };
}
