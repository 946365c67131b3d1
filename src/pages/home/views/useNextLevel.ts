import {unitsOf} from '#/common/rules/home';
import type {RootState} from '#/data/types/store';
import {changeUserInfo} from '#/flows/changeUserInfo';
import {MiniCourseManager, lessonFinishedStatusMapSelector} from '#/managers/MiniCourseManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';

/** The level after this one, once this one's last lesson has a grade. */
function selectNextLevelId(state: RootState, levelId: number) {
  const tree = selectCourseTree(state);
  if (!tree) return undefined;
  const lastLesson = tree.courses[unitsOf(tree, levelId).at(-1)?.node_id ?? 0]?.children.at(-1);
  const status = lastLesson && lessonFinishedStatusMapSelector(state)[lastLesson.lesson_id];
  if (!MiniCourseManager.getInstance().checkLessonStatusHasGrade(status)) return undefined;
  const place = tree.root.children.findIndex(({level_id}) => level_id === levelId);
  return place < 0 ? undefined : tree.root.children[place + 1]?.level_id;
}

/**
 * For the end of a level: `goOn` starts the next level if there is a `nextLevelId`, else it opens the list of levels.
 * `level_id`: the displayed level, because the first half of a double tap already changes the kid's own level.
 */
export function useNextLevel(level_id: number) {
  const nextLevelId = useAppSelector(state => selectNextLevelId(state, level_id));

  function goOn() {
    if (nextLevelId === undefined) {
      AnalyticsModule.appClick({$element_name: 'go_other_mini_course_stage', level_id});
      readyNavigator()?.navigate('course-stage', {});
      return;
    }
    AnalyticsModule.appClick({$element_name: 'go_next_mini_course_stage', level_id, $element_content: nextLevelId});
    changeUserInfo({level: nextLevelId});
  }
  return {nextLevelId, goOn};
}
