import type {ByLanguage} from '../../content/questions/types';
import {settings} from '../../common/settings';

/** What a friend gets in WeChat. */
export const invitation = (gameKey: string, title: ByLanguage | undefined, language: 'zh' | 'en') => ({
  title: {zh: '来和我一起玩数学游戏吧', en: 'Come and play a number game with me'}[language],
  description: title?.[language] ?? '',
  imgurl: `${settings.cdn.default}zubrix/images/g_${gameKey}`,
  link: settings.share,
});
