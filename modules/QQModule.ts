import {NativeModules} from 'react-native';

/** "image" sends the file at `imageUrl`; "news" a page, with the picture at the web address `imageUrl`. */
export type QQMessage =
  | {type: 'image'; imageUrl: string}
  | {type: 'news'; title: string; description: string; imageUrl: string; webpageUrl: string};

/** The QQ SDK. A share resolves when QQ returns, and rejects without QQ. */
type Spec = {
  isQQInstalled(): Promise<boolean>;
  /** To a chat. */
  shareToQQ(message: QQMessage): Promise<unknown>;
  /** To the user's own page. */
  shareToQzone(message: QQMessage): Promise<unknown>;
};
export const QQModule: Partial<Spec> | undefined = NativeModules.QQModule;
