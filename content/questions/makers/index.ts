import {arithmetic} from './arithmetic';
import {counting} from './counting';
import {data} from './data';
import {geometry} from './geometry';
import {logic} from './logic';
import type {Maker} from './Maker';
import {measures} from './measures';

/** By the word that the curriculum uses. */
export const makers: Record<string, Maker | undefined> = {
  ...arithmetic,
  ...counting,
  ...data,
  ...geometry,
  ...logic,
  ...measures,
};
