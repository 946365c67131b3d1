import {NativeModules} from 'react-native';

/** Android only. */
type Spec = {
  /** Whether the file is a whole package with the id and the signer of the installed app. */
  isOwnPackage(path: string): Promise<boolean>;
};
export const AppPackageModule: Partial<Spec> | undefined = NativeModules.AppPackageModule;
