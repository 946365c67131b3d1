import * as keys from '#/common/StorageKeys';
import type {OldUserFields} from '#/data/types/store';
import {DataDB} from '#/service/DataDB';

/** Items that older versions kept inside the user's record. */
const items = [
  [keys.STORE_SECTIONS_CORRECT_RATES, 'sections_correct_rates'],
  [keys.STORE_SHARED_SECTION_NODE_IDS, 'shared_section_node_ids'],
  [keys.STORE_VIDEO_CATEGORY_LIST, 'video_category_list'],
  [keys.STORE_WATCHED_VIDEOS_ID, 'watched_videos_id'],
  [keys.STORE_RECENTLY_DISPLAY_ORAL, 'recently_display_oral'],
  [keys.STORE_EXPLAIN_HISTORY, 'explain_history'],
  [keys.STORE_MESSAGES_RECORD, 'messages_record'],
  [keys.STORE_NOVICE_QUESTIONS, 'novice_questions'],
  [keys.STORE_PRACTICE_GUIDE_INFO, 'practice_guide_info'],
  [keys.STORE_USER_TAGS, 'user_tags'],
] as const;

const deviceItems = [
  [keys.STORE_NOTIFICATION_SETTINGS_POPUP_TIME, 'notification_settings_popup_time'],
  [keys.STORE_NOTIFICATION_SETTINGS_POPUP_COUNT, 'notification_settings_popup_count'],
] as const;

/** Fills only empty items, so it changes each only once. */
export function splitUserData(user: OldUserFields) {
  for (const [key, field] of items) {
    const value = user[field];
    if (value && Object.keys(DataDB.getUserItemObj(key)).length === 0) DataDB.setUserItemObj(key, value);
  }
  for (const [key, field] of deviceItems) {
    if (!DataDB.getItem(key)) DataDB.setItem(key, String(user[field] || 0));
  }
}
