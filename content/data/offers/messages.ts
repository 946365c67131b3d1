// What the server sends to the parents in the message centre. Its pictures are drawn in
// content/art/screens/messages.ts.
import type {PushMessage} from '../../../src/data/types/popup';
import {PushMessageType} from '../../../src/data/DataType';

const {WELFARE, DOCTOR, SYSTEM} = PushMessageType;
const GAME = 'zavazedev://game?game_key=nim';
const page = (name: string) => `zavazedev://apppage?page=${name}`;

/** `hours`: age of the message when the set was given. An activity ends `days` days after the set was given. */
export type SentMessage = Omit<PushMessage, 'push_time' | 'is_activity'> & {hours: number; days?: number};
type Language = 'zh' | 'en';

function usual(language: Language): SentMessage[] {
  const say = (zh: string, en: string) => ({zh, en})[language];
  const picture = (name: string) => `static/messages/${name}.png`;
  return [
    {
      message_type: WELFARE,
      hours: 2,
      days: 3,
      pic_path: picture(`star_week_${language}`),
      title: say('<p>摘星周开始啦</p>', '<p>Star Week is on</p>'),
      content: say(
        '<p>这三天，和孩子一起玩<b>西瓜大战</b>，看看谁的星星多。</p>',
        '<p>For three days, play <b>Melon Match</b> together and see who collects more stars.</p>',
      ),
      jump_url_scheme: GAME,
      jump_text: say('去玩一局', 'Play now'),
      jump_color: '#6e48f5',
    },
    {message_type: WELFARE, hours: 27, pic_path: picture(`week_plan_${language}`)},
    {
      message_type: WELFARE,
      hours: 75,
      days: -1,
      pic_path: picture(`picnic_${language}`),
      title: say('春日野餐', 'Spring Picnic'),
      content: say('谢谢大家来野餐！下次再见。', 'Thank you for coming along. See you next time!'),
      jump_url_scheme: GAME,
    },
    {
      message_type: DOCTOR,
      hours: 5,
      pic_path: picture('study_corner'),
      title: say('怎样帮孩子学会“凑十”', 'How to help with making ten'),
      content: say(
        '<p>先用手指或积木，把<b>9和1</b>、<b>8和2</b>摆在一起。</p><p>等孩子熟了，再问：<em>“7还差几个到10？”</em></p><p>每天三分钟就够。</p>',
        '<p>Begin with fingers or blocks: put <b>9 and 1</b>, then <b>8 and 2</b> together.</p><p>Later ask: <em>“7 and how many more make 10?”</em></p><p>Three minutes a day is enough.</p>',
      ),
      jump_url_scheme: page('OralCalcEntry'),
      jump_text: say('一起练一练', 'Practise together'),
    },
    {
      message_type: DOCTOR,
      hours: 52,
      content: say(
        `算错了？先请孩子说说是怎么想的，再一起找。也可以<a href="${GAME}">玩个游戏</a>放松一下。`,
        `A mistake? Ask how they worked it out, and look for it together. Or <a href="${GAME}">play a game</a> first.`,
      ),
    },
    {
      message_type: SYSTEM,
      hours: 20,
      title: say('学习报告更清楚了', 'Clearer reports'),
      content: say(
        '现在可以看到孩子每周学了什么、哪里还要练。',
        'They now show what your child learned each week, and what needs more practice.',
      ),
      jump_url_scheme: page('Report'),
      jump_text: say('看看报告', 'See the reports'),
      jump_color: '#0a6fd0',
    },
    {
      message_type: SYSTEM,
      hours: 49,
      title: say('欢迎！', 'Welcome!'),
      content: say(
        '<p>账号已经准备好了，换一台设备登录，学习记录也还在。</p>',
        '<p>Your account is ready. Log in on another device, and everything your child has learned is there too.</p>',
      ),
    },
  ];
}

/** Nothing new under the first tab, and more than its badge can count under the last. */
const many = (language: Language): SentMessage[] => [
  ...usual(language).filter(({message_type}) => message_type === DOCTOR),
  ...Array.from({length: 120}, (_, i) => ({
    message_type: SYSTEM,
    hours: i * 12,
    title: {zh: `第${120 - i}条通知`, en: `Notice ${120 - i}`}[language],
  })),
];

const misshapen = (language: Language) =>
  [
    null,
    'text',
    {message_type: WELFARE, title: {}, content: 7, push_time: 'soon', pic_path: [], jump_color: 3, is_activity: 'yes'},
    {message_type: WELFARE, pic_path: 'static/messages/none.png', jump_url_scheme: 'nowhere', jump_color: 'no colour'},
    {message_type: 4, title: 'No tab has this type'},
    ...usual(language),
  ] as SentMessage[];

/** By name, the sets that a kid can get. */
export const messageSets = {usual, many, misshapen, none: (): SentMessage[] => []};
export type MessageSet = keyof typeof messageSets;
