import {createContext} from 'react';
import type {TabConfig} from '#/data/types/resources';

/** The home alone. */
export const DEFAULT_TABS: TabConfig = {default: 'Home', tab: []};

/** The tabs of the main screen, as the start of the app has settled them. */
export const TabConfigContext = createContext(DEFAULT_TABS);
