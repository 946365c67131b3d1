import {NativeModules} from 'react-native';

/** The account service of Lenovo's devices; only these have the module. */
type Spec = {
  /** Asks the user, and resolves to a token for their account, or to null if they refuse. */
  signIn(): Promise<string | null>;
};
export const LenovoAccountModule: Partial<Spec> | undefined = NativeModules.LenovoAccountModule;
