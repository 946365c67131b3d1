import type {TextGroup} from '../TextGroup';

export const games = {
  play: {zh: '开始游戏', en: 'Play'},
  game_play: {zh: '经典模式', en: 'Classic'},
  game_unlock_mode: {zh: '新模式已解锁', en: 'New mode unlocked'},
  clear_lv_tip: {zh: '先通过“{0}”的{1}关', en: 'Clear {1} levels of {0} first'},
  get_score_tip: {zh: '先在“{0}”得到{1}分', en: 'Score {1} in {0} first'},
  highest_score: {zh: '最高纪录', en: 'Best'},
  explain_type: {zh: '讲解类型', en: 'Type of explanation'},
} satisfies TextGroup;
