// Helpers for unit tests (docs/tests.md). The app never imports them.
import '#/flows/reactions';

export * from './backend';
export * from './course';
export * from './layout';
export * from './loadWebPage';
export * from './navigation';
export * from './phone';
export * from './practice';
export * from './render';
export * from './waiting';
