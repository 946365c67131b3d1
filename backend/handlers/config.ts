import {currentAppResource} from '../../content/data/settings';
import {EXP_GROUPS} from '../../src/data/Enumerations/experiments';
import type {Handler} from '../Context';
import type {Store} from '../store';

const usual = [
  EXP_GROUPS.V8_HOME_STYLE,
  EXP_GROUPS.NEW_APP_STRUCT,
  EXP_GROUPS.BEGINNER_QUESTION_SELECT_SKILL,
  EXP_GROUPS.NEW_COURSE_STAGE,
  EXP_GROUPS.VIDEO_SECTION,
];
/** Everybody is in the same ones. */
export const groupsOf = ({world}: Store): string[] => world.groups ?? usual;

export const fields: Record<string, Handler> = {
  appResource: () => currentAppResource,
  userGroup: (_, {store}) =>
    groupsOf(store).map((group, index) => ({exp_name: group.split('/')[0], group, log_name: `exp${index + 1}`})),
};
