import {createContext} from 'react';
import type {TabConfig} from '#/data/types/resources';

/** Only the home tab. */
export const DEFAULT_TABS: TabConfig = {default: 'Home', tab: []};

/** The tabs of the main screen, as determined at app start. */
export const TabConfigContext = createContext(DEFAULT_TABS);
