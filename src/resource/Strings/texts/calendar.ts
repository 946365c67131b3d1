import type {TextGroup} from '../TextGroup';

export const calendar = {
  Jan: {zh: '1月', en: 'Jan'},
  Feb: {zh: '2月', en: 'Feb'},
  Mar: {zh: '3月', en: 'Mar'},
  Apr: {zh: '4月', en: 'Apr'},
  May: {zh: '5月', en: 'May'},
  Jun: {zh: '6月', en: 'Jun'},
  Jul: {zh: '7月', en: 'Jul'},
  Aug: {zh: '8月', en: 'Aug'},
  Sept: {zh: '9月', en: 'Sept'},
  Oct: {zh: '10月', en: 'Oct'},
  Nov: {zh: '11月', en: 'Nov'},
  Dec: {zh: '12月', en: 'Dec'},
  Sun: {zh: '周日', en: 'Sun'},
  Mon: {zh: '周一', en: 'Mon'},
  Tues: {zh: '周二', en: 'Tues'},
  Wed: {zh: '周三', en: 'Wed'},
  Thur: {zh: '周四', en: 'Thur'},
  Fri: {zh: '周五', en: 'Fri'},
  Sat: {zh: '周六', en: 'Sat'},
} satisfies TextGroup;
