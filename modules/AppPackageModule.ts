import {NativeModules} from 'react-native';

/** Android only. */
type Spec = {
  /** True if the file is a complete APK with the package name and the signing certificate of the installed app. */
  isOwnPackage(path: string): Promise<boolean>;
};
export const AppPackageModule: Partial<Spec> | undefined = NativeModules.AppPackageModule;
