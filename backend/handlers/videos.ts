import type {Context, Handler} from '../Context';
import {isMarked, mark} from '../offers';

type Asked = {video_id: string};
const keyOf = ({video_id}: Asked) => `like:video:${video_id}`;
const likeInfo = (asked: Asked, context: Context) => ({is_liked: isMarked(context.session().kid, keyOf(asked))});

export const paths: Record<string, Handler> = {
  get_video_like_info: likeInfo,

  toggle_video_like(asked: Asked, context) {
    const {kid} = context.session();
    if (isMarked(kid, keyOf(asked))) delete kid.marks?.[keyOf(asked)];
    else mark(context, keyOf(asked));
    return likeInfo(asked, context);
  },
};
