import {appResource} from '../../content/data/settings';
import type {Handler} from '../Context';

export const fields: Record<string, Handler> = {
  appResource: () => appResource,
};
