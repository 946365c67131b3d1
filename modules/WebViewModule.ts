import {NativeModules} from 'react-native';

type KernelOptions = {
  downloadWithoutWifi: boolean;
  coreMinVersion: number;
  enableX5WithoutRestart: boolean;
  /** `path`: the file of the kernel to install. */
  installLocalTbsCore: {version: number; path: string};
};

export type WebViewEvents = {
  /** The installation has ended; 200 for success. */
  onInstallFinish: number;
};

/**
 * Android only, and only in a fork of react-native-webview whose views can use another kernel (Tencent X5) instead of
 * the system's. The Chinese app installs it where the system's web view is older than Chrome 71.
 */
type Spec = {
  /** Installs the kernel from a file. The next start uses it. */
  initTBSX5(options: KernelOptions): void;
  /** True once a kernel is installed. The options are empty. */
  getIsInitX5Environment(options: object): Promise<unknown>;
  getTbsVersion(options: object): Promise<unknown>;
};
export const WebViewModule: Partial<Spec> | undefined = NativeModules.RNCWebViewModule;
