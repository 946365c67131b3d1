import {isPlainObject} from 'es-toolkit';
import {GameType} from '#/data/DataType';
import {ShareChannelType} from '#/data/Enumerations';
import type {ShareChannel, ShareEntry, ShareExtInfo} from '#/data/types/sharing';
import {byLang} from '#/utils';

/** The server sends null for what an entry leaves out. */
export type Fill = (template?: string | null) => string;

const supported: readonly string[] = Object.values(ShareChannelType);

/** How far the child has come in the game. */
function progressOf({gameType, score, mode, currentLevel}: ShareExtInfo) {
  if (gameType === GameType.PROGRESS) return `${byLang('完成进度 ', 'Progress ')}${score}%`;
  if (gameType !== GameType.LEVEL_MODE) return undefined;
  return `${mode ?? ''} · ${byLang(`第${currentLevel}关闯关`, `Level ${currentLevel}`)}`;
}

/**
 * Fills the texts of the channels for the share sheet. Each channel stores its texts in `extInfo`, so that the
 * templates of later ones can use them.
 */
export function fillChannels(entry: ShareEntry, extInfo: ShareExtInfo, subid: number | undefined, fill: Fill) {
  return (entry.channel ?? [])
    .filter(channel => isPlainObject(channel) && supported.includes(channel.channel_type))
    .map((channel): ShareChannel => {
      const title = fill(channel.title);
      const subtitle = fill(channel.subtitle);
      const icon = fill(channel.icon);
      extInfo.shareTitle = title;
      extInfo.subtitle = progressOf(extInfo) ?? extInfo.subtitle;
      extInfo.shareSubtitle = subtitle;
      extInfo.icon = icon;
      return {...channel, title, subtitle, icon, url: `${fill(channel.url || entry.url)}&subid=${subid ?? ''}`};
    });
}
