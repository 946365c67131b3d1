import {NativeModules} from 'react-native';

type Spec = {
  /** Switches the app's HTTP stack to name resolution over HTTP, or back to the system's resolver. */
  switchHttpDns(on: boolean): void;
};
export const DnsModule: Partial<Spec> | undefined = NativeModules.DnsModule;
