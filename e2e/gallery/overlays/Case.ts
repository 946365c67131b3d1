import type {ReactElement} from 'react';

/** By name, how to open a popup, dialog or gate over the home. A view that has no opener is returned instead. */
export type Cases = Record<string, (close: () => void) => ReactElement | void>;
