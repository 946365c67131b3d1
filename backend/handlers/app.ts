import {tabs} from '../../content/data/settings';
import {Refusal, type Handler} from '../Context';
import {uploadToken} from '../uploads';

type Asked = {resource_key: string; app_lang?: 'zh' | 'en'};

export const paths: Record<string, Handler> = {
  /** A resource that there is none of has no data. */
  get_app_resource({resource_key, app_lang = 'zh'}: Asked, {store}) {
    if (resource_key === 'tab_order') return tabs[app_lang];
    if (resource_key === 'one_time_config') return {debug_user_list: store.world.debug_user_list ?? {}};
    return undefined;
  },

  get_user_oss_upload_token: (_, context) => uploadToken(context),

  event_track({events}: {events: unknown}, {store}) {
    if (!Array.isArray(events)) throw new Refusal(1102);
    events.forEach(event => store.log(event));
    return 'ok';
  },

  ios_idfa: () => 'ok',
};
