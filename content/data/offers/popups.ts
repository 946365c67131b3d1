import type {PopupButton, PopupExtra, PopupNode, PopupRecord, StyleMap} from '#/data/types/popup';
import {colors} from '../../../src/common/theme';
import {CDN} from './cdn';
import type {Topic} from './types';

type Language = Parameters<Topic>[0];

const HOUR = 3_600_000;
export const NEXT_VERSION = '9.12.0';
const packageIds = {zh: 'com.quellan.trovane', en: 'com.quellan.zavazedev'};
const MELON_GAME = 'zavazedev://game?game_key=nim';

/** Drawn in content/art/screens/serverPopups.ts. */
const picture = (name: string) => `zubrix/popup_resource/${name}.png`;
const at = (left: number, top: number, width: number, more: StyleMap = {}) => ({
  position: 'absolute',
  left,
  top,
  width,
  ...more,
});
const centred = (fontSize: number, color: string) => ({fontSize, color, textAlign: 'center'});

const activity = (id: number, priority: number, image: string, extra: PopupExtra): PopupRecord => ({
  id,
  image,
  popup_type: 'Activity',
  popup_priority: priority,
  extra: {custom_config: {default: {scale_config: 1}, hd: {scale_config: 1.25}}, ...extra},
});

/** The picture has its button at `rect`. The app shows `containerStyle` at 0.7. */
const poster: PopupExtra = {
  containerStyle: {width: 440, height: 560},
  image: {style: {width: 308, height: 392}},
  rect: '44,20,220,54',
};

const cardButton = (side: 'left' | 'right', text: string, link?: string): PopupButton => ({
  button_type: `bottom_${side}`,
  button_text: text,
  url_scheme: link,
  ...(side === 'left'
    ? {color: colors.cloud, text_color: colors.body}
    : {color: colors.yellow, text_color: colors.ink}),
});

/** Activity popups by what they show. */
export function activityPopups(language: Language) {
  const say = (zh: string, en: string) => ({zh, en})[language];
  const ribbon = (name: string, left: number, top: number): PopupNode => ({
    type: 'IMAGE',
    source: {uri: picture(`ribbon_${name}_${language}`)},
    style: at(left, top, 90, {height: 36}),
  });

  return {
    picture: activity(101, 35, picture(`melons_${language}`), {
      ...poster,
      popup_subtype: 'melon_match',
      nodes: [
        ribbon('new', -6, 14),
        {
          type: 'TEXT',
          text: say('谁能拿到最后一个西瓜？', 'Who gets the last melon?'),
          style: at(24, 283, 260, centred(17, colors.ink)),
        },
      ],
      button_list: [
        {button_type: 'background_image', button_text: say('去玩一局', 'Play now'), url_scheme: MELON_GAME},
        {button_type: 'bottom_out_close'},
      ],
    }),

    card: activity(102, 30, picture('header_friends'), {
      popup_subtype: 'daily_habit',
      title: say('每天十分钟', 'Ten minutes a day'),
      content: say(
        '<p>每天学<b>一小课</b>，记得更牢。</p><p>先玩个<span style="color: #d63a17">小游戏</span>，热热身吧！</p>',
        '<p><b>One short lesson</b> a day sticks better than a long one.</p><p>Warm up with <span style="color: #d63a17">a little game</span>!</p>',
      ),
      button_list: [
        cardButton('left', say('知道了', 'Got it')),
        cardButton('right', say('玩一局', 'Play'), MELON_GAME),
      ],
    }),

    /** Shows when a lesson's page opens. */
    waiting: activity(103, 25, picture('header_search'), {
      popup_subtype: 'pages-["course-level-list"]',
      title: say('慢慢想，不着急', 'Take your time'),
      content: say(
        '算错了也没关系。每一关都可以再玩一次，把星星都找到吧！',
        'Mistakes are fine. You can play every level again and find all its stars!',
      ),
      button_list: [cardButton('right', say('好的', 'OK')), {button_type: 'top_right_close'}],
    }),

    nodes: activity(104, 32, picture(`stars_${language}`), {
      ...poster,
      popup_subtype: 'star_week',
      nodes: [
        {...ribbon('game', -6, 14), text: say('小游戏', 'Game'), url: MELON_GAME},
        {type: 'TEXT', text: say('距离结束还有', 'Ends in'), style: at(54, 226, 200, centred(13, colors.mist))},
        {
          type: `TEXT-COUNTDOWN-${Date.now() + 50 * HOUR}`,
          text: say('D天 HH:mm:ss', 'D[d] HH:mm:ss'),
          style: at(54, 244, 200, centred(24, colors.yellow)),
        },
        {
          type: 'TEXT-LINK',
          text: say('先玩个游戏热热身', 'Warm up with a game'),
          url: MELON_GAME,
          style: at(54, 288, 200, {...centred(14, colors.white), textDecorationLine: 'underline'}),
        },
        {type: 'VIDEO', text: 'A kind of a later version, which this one leaves out'},
      ],
      button_list: [
        {button_type: 'background_image', button_text: say('去摘星星', 'Collect stars')},
        {button_type: 'top_right_close'},
        {button_type: 'bottom_out_close', style: {width: 32, marginTop: 4}},
      ],
    }),

    letter: activity(105, 20, '', {
      popup_subtype: 'parents_letter',
      title: say('给家长的一封信', 'A letter to parents'),
      content: say(
        `<p><strong>亲爱的家长：</strong></p>
         <p>孩子学算术，就像搭积木，<em>一块一块</em>才稳。这里有三个小建议：</p>
         <p>1. 固定一个时间，<u>每天十分钟</u>就够了。<br>2. 算错了不要紧，请孩子说说是怎么想的。<br>3. 买菜、分水果的时候，也可以一起数一数。</p>
         <p><span style="color: #d63a17; font-size: 18px">多夸努力，少比快慢。</span></p>
         <p>如果孩子觉得吃力，可以<a href="${MELON_GAME}">一起玩个游戏</a>，放松一下再回来。</p>
         <p>谢谢您陪孩子一起学习！</p>`,
        `<p><strong>Dear parents,</strong></p>
         <p>Arithmetic is built like a tower, <em>block by block</em>. Three small tips:</p>
         <p>1. <u>Ten minutes a day</u> is enough.<br>2. After a mistake, ask how they worked it out.<br>3. Count together when you shop &amp; cook.</p>
         <p><span style="color: #d63a17; font-size: 18px">Praise effort, not speed.</span></p>
         <p>If it feels too hard, <a href="${MELON_GAME}">play a game</a> and come back later.</p>
         <p>Thank you for learning together!</p>`,
      ),
    }),
  };
}

/** `file` ends the package's name (backend/apk.ts). */
export function updatePopup(language: Language, isForced: boolean, file = NEXT_VERSION): PopupRecord {
  const say = (zh: string, en: string) => ({zh, en})[language];
  const label = (text: string, top: number, height: number, textStyle: StyleMap): PopupNode => ({
    type: 'CONTAINER',
    text,
    style: at(30, top, 250, {height, justifyContent: 'center'}),
    textStyle,
  });
  const news = [
    say('· 更多好玩的数学游戏', '· More maths games to play'),
    say('· 课程打开得更快了', '· Lessons open faster'),
    say('· 学习报告更清楚了', '· Clearer reports for parents'),
    say('· 修好了一些小问题', '· Small fixes'),
  ];
  const action = say('立即更新', 'Update now');
  return {
    id: isForced ? 111 : 110,
    image: picture('update_popup'),
    popup_type: isForced ? 'force_update' : 'not_force_update',
    popup_priority: isForced ? 80 : 40,
    extra: {
      popup_subtype: NEXT_VERSION,
      containerStyle: {width: 310, height: 365},
      rect: '45,18,220,52',
      nodes: [
        label(say(`发现新版本 ${NEXT_VERSION}`, `New version ${NEXT_VERSION}`), 166, 28, centred(20, colors.ink)),
        {
          type: 'SCROLLVIEW',
          style: at(52, 198, 220, {height: 90}),
          children: news.map(text => ({text, style: {fontSize: 14, lineHeight: 22, color: colors.body}})),
        },
        label(action, 295, 47, centred(20, colors.ink)),
      ],
      button_list: [
        {
          button_type: 'background_image',
          button_text: action,
          url_scheme: `${CDN}apk/${packageIds[language]}-${file}.apk`,
        },
      ],
    },
  };
}

export const popups: Topic = language => {
  const all = activityPopups(language);
  return {
    common: {popups: [all.card, all.picture, all.waiting]},
    ready: {
      'activity popups': {popups: Object.values(all)},
      update: {popups: [updatePopup(language, false), all.card]},
      'forced update': {popups: [updatePopup(language, true), all.card]},
      'forged update': {popups: [updatePopup(language, false, `${NEXT_VERSION}-forged`)]},
    },
  };
};
