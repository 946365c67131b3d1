/// <reference types="node" />
import fs from 'node:fs';
import {appResource} from '../../content/data/settings';
import {EXP_GROUPS} from '../../src/data/Enumerations/experiments';
import type {Context, Handler} from '../Context';
import type {Store} from '../store';

const usual = [
  EXP_GROUPS.V8_HOME_STYLE,
  EXP_GROUPS.NEW_APP_STRUCT,
  EXP_GROUPS.BEGINNER_QUESTION_SELECT_SKILL,
  EXP_GROUPS.NEW_COURSE_STAGE,
  EXP_GROUPS.VIDEO_SECTION,
  EXP_GROUPS.NEW_SECTION_LIST_PAGE,
];
/** The same experiment groups for all users. */
export const groupsOf = ({world}: Store): string[] => world.groups ?? usual;

export const fields: Record<string, Handler> = {
  appResource: () => appResource,
  userGroup: (_, {store}) =>
    groupsOf(store).map((group, index) => ({exp_name: group.split('/')[0], group, log_name: `exp${index + 1}`})),
};

/** The table that ships with the app, with full addresses: only the server knows its own. */
function shareData({language, origin, store}: Context) {
  const text = fs.readFileSync(`content/out/package/local_assets/config/share_config_${language}.json`, 'utf8');
  return {timestamp: store.now, config: JSON.parse(text.replaceAll('"url":"/', `"url":"${origin}/`))};
}

export const paths: Record<string, Handler> = {
  get_share_data: (_, context) => shareData(context),
};
