import type {ProblemRun, RecommendedModule, WrongProblemCount, WrongProblemPage} from '#/data/types/practice';
import type {ItemRecord, PackRecord} from '#/data/types/resources';
import {data, field, orErrorCode, result} from './request';

const skipTest = (declaration = '', argument = '') => `mutation startCourseSkipUnitTest(
  $level_id: Int, $from_course_node_id: Int, $to_course_node_id: Int, $is_parent: Boolean${declaration}
) {
  startCourseSkipUnitTest(
    level_id: $level_id, from_course_node_id: $from_course_node_id, to_course_node_id: $to_course_node_id
    is_parent: $is_parent${argument}
  ) {resource_info config is_skip}
}`;
/** Skips the test because a parent allows it. Sent through the queue of game results, which may send it twice. */
export const SKIP_AS_PARENT = skipTest(', $client_timestamp: Int', ', client_timestamp: $client_timestamp');

export const practice = {
  /** By grade and semester: the recommended sections. */
  getRecommendPractice: () => orErrorCode(field<{data: Record<string, number> | null}>('{recommendPractice {data}}')),

  /** Starts the test for jumping from the kid's current unit to a later one. */
  startCourseSkipUnitTest: (
    level_id: number,
    from_course_node_id: number,
    to_course_node_id: number,
    {is_parent}: {is_parent?: boolean} = {},
  ) =>
    data<{startCourseSkipUnitTest: ProblemRun & {is_skip: boolean | null}}>(skipTest(), {
      level_id,
      from_course_node_id,
      to_course_node_id,
      is_parent: is_parent || null,
    }),

  /** `logs`: answered problems in the form that the game reports. The same in `addRecommendSyncLog`. */
  addProblemLog: (logs: unknown[], level_id: number) =>
    data<{addProblemDetailLog: {saved_count: number}}>(
      `mutation addProblemDetailLog($level_id: Int, $logs: [ProblemDetailInfo]!) {
        addProblemDetailLog(level_id: $level_id, problems: $logs) {saved_count}
      }`,
      {logs, level_id},
    ),

  addRecommendSyncLog: (logs: unknown[]) =>
    data<{recommendSyncLog: {status: boolean}}>(
      'mutation recommendSyncLog($logs: GenericScalar!) {recommendSyncLog(logs: $logs) {status}}',
      {logs},
    ),

  startProblemTest: (module_name: string, page_num: number) =>
    data<{allProblems: ProblemRun & {module_name: string; total_page_num: number}}>(
      `query allProblems($module_name: String, $page_num: Int) {
        allProblems(module_name: $module_name, page_num: $page_num) {resource_info config module_name total_page_num}
      }`,
      {module_name, page_num},
    ),

  startAiRecommendTest: (module_name: string) =>
    data<{recommendProblems: ProblemRun & {module_name: string}}>(
      `query recommendProblems($module_name: String) {
        recommendProblems(module_name: $module_name) {resource_info config module_name}
      }`,
      {module_name},
    ),

  startWrongProblemTest: (level_id: number, batch_size: number) =>
    data<{wrongProblemsRandom: ProblemRun}>(
      `query wrongProblemsRandom($level_id: Int, $batch_size: Int) {
        wrongProblemsRandom(level_id: $level_id, batch_size: $batch_size) {resource_info config}
      }`,
      {level_id, batch_size},
    ),

  recommendModule: () =>
    data<{recommendModule: RecommendedModule}>('{recommendModule {module_name is_finished is_closed closed_reason}}'),

  /** One page, from `cursor` on. */
  wrongProblemsSequential: (level_id: number, batch_size: number, cursor: number) =>
    field<WrongProblemPage>(
      `query wrongProblemsSequential($level_id: Int!, $batch_size: Int!, $cursor: Int!) {
        wrongProblemsSequential(level_id: $level_id, batch_size: $batch_size, cursor: $cursor) {
          cursor
          wrong_problems {ps_id problem_id level_id img_url thumb_img_url backup_img_url create_time}
        }
      }`,
      {level_id, batch_size, cursor},
    ),

  getWrongProblemsCounter: (level_id_list: number[]) =>
    result<{wrongProblemsCounter: WrongProblemCount[]}>(
      `query wrongProblemsCounter($level_id_list: [Int]!) {
        wrongProblemsCounter(level_id_list: $level_id_list) {level_id unsolved_problem_count}
      }`,
      {level_id_list},
    ),

  getResourceInfo: (resource_id: number | string) =>
    result<{resourceInfo: PackRecord}>(
      `query resourceInfo($resource_id: Int!) {
        resourceInfo(resource_id: $resource_id) {resource_id version dependencies}
      }`,
      {resource_id: Number(resource_id)},
    ),

  /** Fetches the resource records of the outfits, the badges, or the furniture. */
  resourceInfoList: (resource_key: string) =>
    result<{resourceInfoList: ItemRecord[]}>(
      `query resourceInfoList($resource_key: String!) {
        resourceInfoList(resource_key: $resource_key) {resource_id version dependencies}
      }`,
      {resource_key},
    ),
};
