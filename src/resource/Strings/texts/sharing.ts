import type {TextGroup} from '../TextGroup';

export const sharing = {
  share_to: {zh: '分享到', en: 'Share to'},
  share_wechat_session: {zh: '微信好友', en: 'WeChat'},
  share_wechat_timeline: {zh: '朋友圈', en: 'Moments'},
  share_qq: {zh: 'QQ好友', en: 'QQ'},
  share_save_album: {zh: '保存到相册', en: 'Save to album'},
} satisfies TextGroup;
