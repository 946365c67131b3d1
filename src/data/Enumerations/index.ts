// Enumerations of managers, services and views that are also used by the server, the engine and the content. The app
// imports each from the module named above it, which exports it again.
export * from './app';
export * from './experiments';
export * from './games';
export * from './learning';
export * from './resources';
export * from './rewards';
export * from './sharing';
export * from './sounds';
