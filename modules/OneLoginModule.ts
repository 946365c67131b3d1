import {NativeModules} from 'react-native';

/** iOS writes the ids with capitals. */
export type OneLoginResult = {
  /** 200 for success. */
  status?: number;
  process_id?: string;
  processID?: string;
  app_id?: string;
  appID?: string;
  token?: string;
  authcode?: string;
  /**
   * "-20301" (back key) and "-20302" (close button): the user has closed the page; "-20303": they want another way to
   * log in. Any other code is a failure.
   */
  errorCode?: string;
};

export type OneLoginEvents = {
  /** The result of the carrier's page. The page stays open until `dismiss`, and can send several results until then. */
  onOneLoginResult: OneLoginResult;
  /** The control of the option `skipLabel` was pressed. The page stays open. */
  onOneLoginSkip: undefined;
};

/** Login by the carrier, which knows the phone's own number (Geetest OneLogin). Android and iOS, Chinese build only. */
type Spec = {
  init(appId: string): void;
  register(appId: string): void;
  /** Fetches a token in advance. The page can only be opened with one. */
  renewPreGetToken(appId: string): void;
  /** True while such a token is available. Called while rendering. */
  isPreGetTokenResultValidate(): boolean;
  /**
   * Opens the carrier's page over the app. Options: `skipLabel` adds a control with this text; on iOS `pullAuthVCStyle`
   * "push" opens the page on the navigation stack. The rest goes to the carrier's SDK.
   */
  requestToken(options: Record<string, unknown>): void;
  /** Closes the page. */
  dismiss(): Promise<void>;
};
export const OneLoginModule: Partial<Spec> | undefined = NativeModules.OneLoginModule;
