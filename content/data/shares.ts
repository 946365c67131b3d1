import {settings} from '../../common/settings';
import {ShareChannelSubtype, ShareChannelType, ShareConfigKey} from '#/data/Enumerations/sharing';
import type {ShareChannel, ShareConfig, ShareEntry} from '#/data/types/sharing';
import type {Language} from './Packs';

const {WECHAT, WECHAT_TIMELINE, QQ, ALBUM} = ShareChannelType;

type Texts = Pick<ShareChannel, 'title' | 'subtitle'>;
const invitation: Record<Language, Texts> = {
  zh: {title: '一起来玩数学吧', subtitle: '我家宝贝天天都想学，也邀请你来'},
  en: {title: 'Come and play with numbers', subtitle: 'My child loves it. Yours will too.'},
};

/** The English app has no chat apps, so a scene without a picture can't be shared there. */
const chatApps: Record<Language, ShareChannelType[]> = {zh: [WECHAT, WECHAT_TIMELINE, QQ], en: []};

const channelsOf = (types: ShareChannelType[], texts: Texts, subtype?: ShareChannelSubtype): ShareChannel[] =>
  types.map(channel_type => ({channel_type, ...texts, icon: 'share/icon/app.png', url: settings.share, subtype}));

/** Shares a picture, which the person sees first and can keep. */
const poster = (language: Language, image?: string, further: Partial<ShareEntry> = {}) => ({
  default: {
    image: image && `share/poster/${image}_${language}.png`,
    is_preview: true,
    channel: channelsOf([...chatApps[language], ALBUM], invitation[language], ShareChannelSubtype.POSTER),
    ...further,
  },
});
const link = (texts: Texts, further: Partial<ShareEntry> = {}) => ({
  default: {is_all_link: true, channel: channelsOf(chatApps.zh, texts), ...further},
});

/** For the page that draws a game's poster. */
const landing = {
  landing_title: '${extInfo.label}',
  landing_image: 'zubrix/images/g_${extInfo.gameKey}',
};
const gameTexts: Record<Language, Partial<ShareEntry>> = {
  zh: {...landing, landing_subtitle: '好玩的数学游戏', landing_description: '我玩得正开心，你也来试试吧！'},
  en: {...landing, landing_subtitle: 'A game with numbers', landing_description: 'I love this one. Have a go!'},
};

/** By game. Their pages invite the child to play with friends, so the friends get a link in place of the poster. */
const linkedTournaments = {
  make_ten: link({title: '来【${extInfo.challengeTitle}】比一比', subtitle: '好朋友一起比，更好玩'}).default,
};

const links = (): ShareConfig => ({
  // The game doesn't report which challenge it is, so there is no poster for it.
  [ShareConfigKey.CHALLENGE_RECOVER]: link(invitation.zh),
  [ShareConfigKey.PK_ACHIEVEMENT]: link(
    {title: '我在【${extInfo.title}】里赢了一局', subtitle: '${extInfo.subtitle}，敢来比一比吗？'},
    gameTexts.zh,
  ),
  [ShareConfigKey.PK_FRIEND]: link(
    {title: '来和我比一局【${extInfo.title}】', subtitle: '看看谁算得又快又准'},
    gameTexts.zh,
  ),
  [ShareConfigKey.ACTIVITY]: link(invitation.zh),
});

/** What each scene shares, and through which channels. */
export const shareConfig = (language: Language): ShareConfig => ({
  [ShareConfigKey.MY_FRIEND]: poster(language, 'my_friend'),
  [ShareConfigKey.CHALLENGE_FRIEND]: {...poster(language, 'challenge'), ...(language === 'zh' && linkedTournaments)},
  [ShareConfigKey.CHALLENGE_ACHIEVEMENT]: poster(language, 'challenge'),
  [ShareConfigKey.PROBLEM_SET]: poster(language, 'problem_set'),
  [ShareConfigKey.ORAL_CALC]: poster(language, 'oral_calc'),
  [ShareConfigKey.STUDY_REPORT]: poster(language),
  [ShareConfigKey.GAME]: poster(language, 'my_friend', gameTexts[language]),
  ...(language === 'zh' && links()),
});
