import type {TextGroup} from '../TextGroup';

export const settings = {
  background_music: {zh: '背景音乐', en: 'Music'},
  vibration: {zh: '振动', en: 'Vibration'},
  time_control_protection: {zh: '使用时间控制', en: 'Screen time'},
  time_control_protection_description: {
    zh: '连续使用到设定时长后，提醒孩子休息',
    en: 'Reminds your child to take a break',
  },
  time_control_unlock: {zh: '家长解锁', en: 'Parent unlock'},
  time_control_place: {zh: '可在“我的”—“设置”功能中调整时长', en: 'Change the time under “Me” – “Settings”'},
  person_unlimited_duration: {zh: '不限时', en: 'No limit'},
  person_duration15: {zh: '15分钟', en: '15 minutes'},
  person_duration20: {zh: '20分钟', en: '20 minutes'},
  person_duration25: {zh: '25分钟', en: '25 minutes'},
  person_duration30: {zh: '30分钟', en: '30 minutes'},
  person_duration35: {zh: '35分钟', en: '35 minutes'},
  person_duration40: {zh: '40分钟', en: '40 minutes'},
  person_duration60: {zh: '60分钟', en: '60 minutes'},
  update_app: {zh: '检查更新', en: 'Check for updates'},
  new_version: {zh: '新版本', en: 'New version'},
  logout_account: {zh: '注销说明', en: 'About deleting an account'},
  logout_title1: {zh: '注销后无法找回', en: 'This cannot be undone'},
  logout_content1: {zh: '账号注销后，登录信息将永久删除。', en: 'Your login details are deleted for good.'},
  logout_title2: {zh: '学习数据会被清除', en: 'Learning records are deleted'},
  logout_content2: {
    zh: '所有孩子的课程进度、金币和徽章都会清除。',
    en: 'All your children’s progress, coins and badges are removed.',
  },
  logout_title3: {zh: '如何注销', en: 'How to delete the account'},
  logout_content3: {
    zh: '在设置中选择“注销账号”，输入验证码后确认。',
    en: 'Choose "Delete account" in the settings. The page that opens has the address to write to.',
  },
} satisfies TextGroup;
