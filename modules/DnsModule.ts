import {NativeModules} from 'react-native';

/** Android and iOS. */
type Spec = {
  /**
   * Switches React Native's HTTP client and the downloads to name resolution over HTTP (true) or by the system (false).
   * The host chooses the resolver.
   */
  switchHttpDns(on: boolean): void;
};
export const DnsModule: Partial<Spec> | undefined = NativeModules.DnsModule;
