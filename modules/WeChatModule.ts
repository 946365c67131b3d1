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

export type WeChatEvents = {
  /**
   * Android: WeChat has opened the app, or has come back from a share. `country`: a link for the app, if any. If this
   * started the app, the host keeps the event until `addListener`.
   */
  'SendMessageToWX.Resp': {country?: string} | undefined;
  /** The same on iOS. `extMsg`: a link for the app, if any. */
  'LaunchFromWX.Req': {extMsg?: string} | undefined;
};

/**
 * The WeChat SDK. Shares and launches reject until the app is registered. A share resolves when WeChat returns to the app,
 * and rejects if the user has cancelled it.
 */
type Spec = {
  /** False if WeChat does not accept the app. */
  registerApp(appId: string, universalLink: string): Promise<boolean>;
  isWXAppInstalled(): Promise<boolean>;
  /** `imageUrl`: path of a file. */
  shareLocalImage(message: ImageMessage): Promise<WeChatResult>;
  /** `imageUrl`: web address. */
  shareImage(message: ImageMessage): Promise<WeChatResult>;
  shareWebpage(message: WebpageMessage): Promise<WeChatResult>;
  openWXApp(): Promise<boolean>;
  /** Resolves when WeChat opens. */
  launchMiniProgram(message: MiniProgramMessage): Promise<WeChatResult>;
};
export const WeChatModule: Partial<Spec> | undefined = NativeModules.WeChatModule;
