// Enumerations of managers, services and views that server, engine and content read too.
// The app takes each from the module named above it, which exports it again.
export * from './app';
export * from './experiments';
export * from './games';
export * from './learning';
export * from './resources';
export * from './rewards';
export * from './sharing';
export * from './sounds';
