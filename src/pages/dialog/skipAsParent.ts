import {unitTestOf} from '#/common/rules/home';
import {homeFinishMark} from '#/common/screenRecords';
import type {DialogData} from '#/data/types/dialogs';
import {ApolloManager} from '#/managers/ApolloManager';
import {SKIP_AS_PARENT} from '#/managers/ApolloManager/operations/practice';
import {EnvManager} from '#/managers/env/EnvManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {updateUser} from '#/state/actions/UserActions';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {storeLessonStatuses} from '#/state/courses';
import {store} from '#/state/DataStore';
import {Log} from '#/utils/LogUtils';
import {backToHomePage} from '#/utils/NavigationUtils';

/** Moves the kid to the later unit without its test. The request is queued until the server can be reached. */
export function skipAsParent({
  from_course_node_id,
  to_course_node_id,
  to_unit_test_lesson_id,
}: DialogData<'SkipUnitWarning'>) {
  AnalyticsModule.appClick({
    $element_name: 'pass_skip_unit_test',
    to_course_node_id,
    from: String(from_course_node_id),
  });
  const state = store.getState();
  const tree = selectCourseTree(state);
  const unit = tree?.courses[to_course_node_id];
  const {miniCourse} = state.user;
  // A link can name any unit and lesson.
  if (!miniCourse || !unit || unitTestOf(tree, to_course_node_id) !== to_unit_test_lesson_id) {
    throw new Error(`Unit ${to_course_node_id} has no test ${to_unit_test_lesson_id} to skip`);
  }

  const client_timestamp = Math.round(EnvManager.getInstance().getAppTime() / 1000);
  ApolloManager.getInstance()
    .mutateGraphQL(SKIP_AS_PARENT, {
      level_id: miniCourse.currentLevelId,
      from_course_node_id,
      to_course_node_id,
      is_parent: true,
      client_timestamp,
    })
    .catch((error: unknown) => Log.i('The skip waits for the next occasion : ', error));
  storeLessonStatuses({[to_unit_test_lesson_id]: 'skipped'});
  store.dispatch(updateUser({lastLocalSectionLogUpdateTimestamp: client_timestamp}));
  Object.assign(homeFinishMark, {unit, lesson: undefined});
  backToHomePage();
}
