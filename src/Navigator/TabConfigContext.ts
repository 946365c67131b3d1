import {createContext} from 'react';
import type {TabConfig} from '#/data/types/resources';

/** The tabs of the main screen, as the start of the app has settled them. */
export const TabConfigContext = createContext<TabConfig>({default: 'Home', tab: []});
