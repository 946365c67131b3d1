import {nextTabs, tabs} from '../../content/data/settings';
import {ResType} from '../../src/data/Enumerations/resources';
import {Refusal, type Handler} from '../Context';
import {uploadToken} from '../uploads';
import {newerTree, published, trees} from './packs';

type Asked = {resource_key: string; version?: number};

export const paths: Record<string, Handler> = {
  /** A resource that there is none of has no data. */
  get_app_resource({resource_key, version = 0}: Asked, context) {
    if (resource_key === ResType.tab_order) {
      return published(resource_key, context, folder => (folder === 'next' ? nextTabs : tabs)[context.language]);
    }
    if (resource_key === 'one_time_config') return {debug_user_list: context.store.world.debug_user_list ?? {}};
    return trees.includes(resource_key) ? newerTree(resource_key, version, context) : undefined;
  },

  get_user_oss_upload_token: (_, context) => uploadToken(context),

  event_track({events}: {events: unknown}, {store}) {
    if (!Array.isArray(events)) throw new Refusal(1102);
    events.forEach(event => store.log(event));
    return 'ok';
  },

  demo_course_receive(_, context) {
    const {kid} = context.session();
    if (kid.has_demo_course) return undefined;
    kid.has_demo_course = true;
    return 'ok';
  },

  ios_idfa: () => 'ok',
};
