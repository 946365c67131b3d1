import {NativeModules} from 'react-native';

/** What the carrier's page ends with, or reports on its way. iOS writes the ids with capitals. */
export type OneLoginResult = {
  /** 200 for success. */
  status?: number;
  process_id?: string;
  processID?: string;
  app_id?: string;
  appID?: string;
  token?: string;
  authcode?: string;
  errorCode?: string;
};

/** Login by the carrier, which knows the phone's own number. */
type Spec = {
  init(appId: string): void;
  register(appId: string): void;
  /** Fetches a token in advance: without one there is no page. */
  renewPreGetToken(appId: string): void;
  /** At once. */
  isPreGetTokenResultValidate(): boolean;
  /** Opens the page. It stays until `dismiss`, and can report more than once. `skipLabel` adds a control to it. */
  requestToken(options: Record<string, unknown>, onResult: (result: OneLoginResult) => void): void;
  dismiss(): Promise<void>;
};
export const OneLoginModule: Partial<Spec> | undefined = NativeModules.OneLoginModule;
