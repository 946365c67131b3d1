import type {TextGroup} from '../TextGroup';

export const consent = {
  privacy_tips: {zh: '温馨提示', en: 'A note for parents'},
  user_privacy_content1: {zh: '感谢您下载并使用！', en: 'Thank you for choosing our app!'},
  user_privacy_content2: {zh: '我们非常重视您的个人信息保护，请认真阅读', en: 'Please read the'},
  user_privacy_content3: {zh: '的全部内容，同意后开始学习。', en: 'before you start.'},
  agree_and_continue: {zh: '同意并继续', en: 'Agree and continue'},
  not_agree: {zh: '不同意', en: 'Disagree'},
  razu_vivudu_protocal1: {zh: '《服务条款》', en: 'Terms of Service'},
  razu_vivudu_protocal2: {zh: '《隐私政策》', en: 'Privacy Policy'},
  terms_of_services: {zh: '服务条款', en: 'Terms of Service'},
} satisfies TextGroup;
