import type {TextGroup} from '../TextGroup';

export const videos = {
  video_play_next: {zh: '下一个', en: 'Next'},
  video_replay: {zh: '重播', en: 'Replay'},
  video_some_recommed: {zh: '推荐视频', en: 'You may also like'},
  keyboard_explain: {zh: '算式讲解', en: 'Explanation'},
  search_history: {zh: '历史记录', en: 'History'},
  reinput: {zh: '算式不完整，请检查后重新输入', en: 'Check the calculation'},
} satisfies TextGroup;
