import type {ReactElement} from 'react';

/**
 * By name: a function that opens a popup, dialog or gate over the home. If there is no such function, it returns the
 * view.
 */
export type Cases = Record<string, (close: () => void) => ReactElement | void>;
