import {NativeModules} from 'react-native';

type KernelOptions = {
  downloadWithoutWifi: boolean;
  coreMinVersion: number;
  enableX5WithoutRestart: boolean;
  /** `path`: the file of the kernel to install. */
  installLocalTbsCore: {version: number; path: string};
};

/** The event for `listenToHost` that ends an installation; its payload is the state code. */
export const KERNEL_INSTALLED = 'onInstallFinish';

/** Android only: the web view can render with a kernel of its own in place of the system's. */
type Spec = {
  initTBSX5(options: KernelOptions): void;
  getIsInitX5Environment(options: object): Promise<unknown>;
  getTbsVersion(options: object): Promise<unknown>;
};
export const WebViewModule: Partial<Spec> | undefined = NativeModules.RNCWebViewModule;
