// Libraries that come without types of their own.

/** Renders the components of React Native in a browser, and exports them under the same names. */
declare module 'react-native-web' {
  export * from 'react-native';
}

declare module 'react-refresh/runtime' {
  export function injectIntoGlobalHook(window: Window): void;
}

declare module 'metro-runtime/src/modules/HMRClient' {
  class HMRClient {
    constructor(address: string);
    on(event: 'update-start' | 'update-done', listener: () => void): void;
    on(event: 'error', listener: (error: {message?: string; type?: string}) => void): void;
    enable(): void;
    send(message: string): void;
  }
  export = HMRClient;
}
