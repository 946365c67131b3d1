import type {SourceQuestion} from './types/account';

/** Asks where the family has heard of the app. Added to every list of questions that does not contain it. */
export const SOURCE_QUESTION: SourceQuestion = {
  id: 4,
  lang: 'zh-cn',
  topic: '您是从哪里了解到我们的?',
  title: '',
  question_type: 0,
  options: [
    {image: '', key: 'tiktok', text: '抖音发现的'},
    {image: '', key: 'rednote', text: '小红书发现的'},
    {image: '', key: 'recommend', text: '家人/朋友/老师推荐'},
    {image: '', key: 'video', text: '微信公众号/视频号看到的'},
    {image: '', key: 'appstore', text: '应用商店推荐的'},
    {image: '', key: 'wechat', text: '微信群被安利的'},
    {image: '', key: 'others', text: '其他'},
  ],
};
