import {post} from '#/service/HttpService';
import {StoreManager} from '#/managers/StoreManager';

const withToken = (path: string) =>
  `${path}?user_token=${encodeURIComponent(StoreManager.getInstance().getUserToken() ?? '')}`;

export const videoLikes = {
  /** Toggles the kid's like of this video on the server. */
  like: (video_id: string) => post(withToken('/toggle_video_like'), {video_id}),
  get: (video_id: string) => post<{is_liked?: boolean | null}>(withToken('/get_video_like_info'), {video_id}),
};
