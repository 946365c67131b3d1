import {NativeModules} from 'react-native';

/** Which build of a mini program opens. */
export const MiniProgramType = {RELEASE: 0, DEV: 1, PREVIEW: 2} as const;

/** `scene` 0 sends to a chat, 1 posts to Moments. */
export type ImageMessage = {imageUrl: string; scene: number};
export type WebpageMessage = {
  title: string;
  description: string;
  thumbImageUrl: string;
  webpageUrl: string;
  scene: number;
};
/** `userName` is the mini program's account id, `path` its start page with the query. */
export type MiniProgramMessage = {userName: string; miniProgramType: number; path: string};
/** `errCode` is 0 on success. */
export type WeChatResult = {errCode: number; errStr?: string};

/** Sent when WeChat opens the app. Android puts the link that it passes along into `country`, iOS into `extMsg`. */
export const WeChatEvent = {android: 'SendMessageToWX.Resp', ios: 'LaunchFromWX.Req'} as const;
export type WeChatEventPayload = {country?: string; extMsg?: string};

/** The WeChat SDK. Shares and launches reject until the app is registered. */
type Spec = {
  registerApp(appId: string, universalLink: string): Promise<boolean>;
  isWXAppInstalled(): Promise<boolean>;
  /** `imageUrl` is the path of a file. Like the other shares, it resolves when WeChat returns. */
  shareLocalImage(message: ImageMessage): Promise<WeChatResult>;
  shareImage(message: ImageMessage): Promise<WeChatResult>;
  shareWebpage(message: WebpageMessage): Promise<WeChatResult>;
  openWXApp(): Promise<boolean>;
  launchMiniProgram(message: MiniProgramMessage): Promise<WeChatResult>;
};
export const WeChatModule: Partial<Spec> | undefined = NativeModules.WeChatModule;
