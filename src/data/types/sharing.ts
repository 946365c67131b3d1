import type {ShareChannelSubtype, ShareChannelType, ShareConfigKey} from '../Enumerations';

/** Texts may hold "${userInfo.…}" and "${extInfo.…}". */
export interface ShareChannel {
  channel_type: ShareChannelType;
  title?: string;
  subtitle?: string;
  icon?: string;
  url?: string;
  /** Without one the channel shares a link. */
  subtype?: ShareChannelSubtype | number;
}

export interface ShareEntry {
  image?: string;
  share_exp_group?: string;
  landing_title?: string;
  landing_subtitle?: string;
  landing_image?: string;
  landing_description?: string;
  is_all_link?: boolean;
  is_preview?: boolean;
  /** Set at each look-up: the address for channels without one. */
  url?: string;
  channel: ShareChannel[];
}

/** Scene → entries by game id, by game key, and "default". */
export type ShareConfig = Partial<Record<ShareConfigKey, Record<string, ShareEntry>>>;
