import type {TextGroup} from '../TextGroup';

export const signIn = {
  sign_popup_congrats: {zh: '恭喜你', en: 'Congratulations'},
  sign_popup_congrats_coins: {zh: '获得{0}金币', en: 'You earned {0} coins'},
  sign_popup_congrats_tips: {zh: '明天再来哦', en: 'See you tomorrow'},
  sign_popup_start_learn: {zh: '开始学习', en: 'Start learning'},
  sign_popup_congrats_gift: {zh: '获得一个礼盒', en: 'You got a gift box'},
  sign_popup_open: {zh: '打开', en: 'Open'},
  sign_popup_congrats_dress: {zh: '获得新装扮', en: 'You got a new outfit'},
  sign_popup_go_shopping: {zh: '去换装', en: 'Dress up'},
  sign_popup_christmas_congrats: {zh: '节日快乐', en: 'Happy holidays'},
  sign_popup_christmas_congrats_dress: {zh: '获得节日装扮', en: 'You got a holiday outfit'},
  sign_popup_christmas_dress_up: {zh: '去换装', en: 'Dress up'},
} satisfies TextGroup;
