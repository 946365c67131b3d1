import type {LoginData} from '#/data/types/account';

export type LoginResult = {status: 'ok' | 'error' | 'cancel'};

interface Above {
  /** Makes the account the current user. Rejects if another user has logged in since. */
  logIn(login: LoginData, isNew: boolean): Promise<void>;
  /** Opens the login flow. `callback` gets its first result. */
  showLogin(callback?: (result: LoginResult) => void): void;
  /** Logs the user out after the server has refused their token. */
  logOut(): Promise<void>;
  /** Opens what the app offers by itself. `isHomeFree`: false as soon as something else covers the home. */
  offerAtHome(isHomeFree: () => boolean): Promise<void>;
}

/** What lower modules need from higher ones, and wait for. Set by `flows/reactions`. */
export const above = {} as Above;
