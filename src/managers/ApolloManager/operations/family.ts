import type {KidEntry} from '#/data/types/account';
import type {ServerTaskList} from '#/data/types/web';
import {data, optionalField} from './request';

const kid = 'user_token subid user_info {nickname headimgurl child_grade level}';

export const family = {
  /** The account's kids, each with a token for this device. */
  characterList: () => optionalField<KidEntry[]>(`{characterList {${kid}}}`),

  addCharacter: (fields: {nickname: string; child_grade: number; level?: number}) =>
    data<{addCharacter: {character: KidEntry | null}}>(
      `mutation addCharacter($level: Int, $nickname: String, $child_grade: Int) {
        addCharacter(level: $level, nickname: $nickname, child_grade: $child_grade) {character {${kid}}}
      }`,
      fields,
    ),

  deleteCharacter: (del_subid: number) =>
    data<{deleteCharacter: {status: boolean}}>(
      'mutation deleteCharacter($del_subid: Int!) {deleteCharacter(del_subid: $del_subid) {status}}',
      {del_subid},
    ),

  /** Tasks that the server assigns to this device. */
  syncTasks: (last_sync_timestamp?: number) =>
    optionalField<ServerTaskList>(
      `query syncTasks($last_sync_timestamp: Int) {
        syncTasks(last_sync_timestamp: $last_sync_timestamp) {
          tasks {task_id function_name args} sign is_sequential
        }
      }`,
      {last_sync_timestamp},
    ),

  setTaskSynced: (function_ids: number[], failed_function_ids: number[]) =>
    optionalField<{sync_timestamp: number | null}>(
      `mutation setTaskSynced($function_ids: [Int], $failed_function_ids: [Int]) {
        setTaskSynced(function_ids: $function_ids, failed_function_ids: $failed_function_ids) {sync_timestamp}
      }`,
      {function_ids, failed_function_ids},
    ),
};
