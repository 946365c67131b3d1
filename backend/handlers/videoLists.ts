import {serverVideoLists, videosAfter} from '../../content/data/videoLists';
import type {Handler} from '../Context';

export const paths: Record<string, Handler> = {
  get_video_list: (_, {language}) => serverVideoLists(language),
  get_video_info: ({video_id}: {video_id?: unknown}, {language}) => ({
    recommend: videosAfter(String(video_id), language),
  }),
};
