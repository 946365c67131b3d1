import {withCdn} from '../../content/data/offers/cdn';
import {NEXT_VERSION, updatePopup} from '../../content/data/offers/popups';
import {nextTabs, tabs} from '../../content/data/settings';
import {ResType} from '../../src/data/Enumerations/resources';
import {type Context, Refusal, type Handler} from '../Context';
import {cdnBases} from '../files';
import {uploadToken} from '../uploads';
import {newerTree, published, trees} from './packs';

export const appVersions = ['newer', 'older', 'misshapen', 'none'] as const;
/** What the app stores offer. */
export type AppVersion = (typeof appVersions)[number];

const versionNumbers = {newer: NEXT_VERSION, older: '9.9.10', misshapen: 'soon'};

function currentVersion({store, language, origin}: Context) {
  const version = store.world.app_version ?? 'none';
  if (version === 'none') return undefined;
  const {extra: extra_data} = withCdn(updatePopup(language, false), `${origin}${cdnBases[0]}`);
  return {app_version: versionNumbers[version], package_url: '', extra_data};
}

type Asked = {resource_key: string; version?: number};

export const paths: Record<string, Handler> = {
  /** An unknown resource has no data. */
  get_app_resource({resource_key, version = 0}: Asked, context) {
    if (resource_key === ResType.tab_order) {
      return published(resource_key, context, folder => (folder === 'next' ? nextTabs : tabs)[context.language]);
    }
    if (resource_key === 'one_time_config') return {debug_user_list: context.store.world.debug_user_list ?? {}};
    if (resource_key === ResType.app_current_version) return currentVersion(context);
    if (resource_key === ResType.my_setting) return [{type: 'parent_class'}];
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
