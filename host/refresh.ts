// Changed modules are exchanged in the running app. Where that is not possible, the app's page loads again.

declare global {
  interface Window {
    /** Addresses of the packages; only the development server names them. */
    entries?: string[];
    /** Compiled modules look here for the functions that replace them. */
    __ReactRefresh?: typeof import('react-refresh/runtime');
    $RefreshReg$?: () => void;
    $RefreshSig$?: () => <Component>(component: Component) => Component;
  }
}

// `require` instead of imports, because a built package runs without these modules.
function follow(entries: string[]) {
  const Refresh: typeof import('react-refresh/runtime') = require('react-refresh/runtime');
  const Client: typeof import('metro-runtime/src/modules/HMRClient') = require('metro-runtime/src/modules/HMRClient');

  Refresh.injectIntoGlobalHook(window);
  window.__ReactRefresh = Refresh;
  window.$RefreshReg$ = () => {};
  window.$RefreshSig$ = () => component => component;

  require('./freshFont');

  const client = new Client(`ws://${location.host}/hot`);
  client.on('error', error => console.error(error.message ?? error.type));
  client.enable();
  const entryPoints = entries.map(entry => new URL(entry, location.href).href);
  client.send(JSON.stringify({type: 'register-entrypoints', entryPoints}));
}
if (__DEV__ && window.entries) follow(window.entries);

export {};
