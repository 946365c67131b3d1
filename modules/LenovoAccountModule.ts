import {NativeModules} from 'react-native';

/** The account service of Lenovo's devices. */
type Spec = {
  /** Asks the person, and gives a token that vouches for their account; null when they say no. */
  signIn(): Promise<string | null>;
};
export const LenovoAccountModule: Partial<Spec> | undefined = NativeModules.LenovoAccountModule;
