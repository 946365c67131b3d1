// The server reads these tables as they are: they name their pictures, and must not import the art.
import {banners} from './banners';
import {campaign} from './campaign';
import {festival} from './festival';
import {greetings} from './greetings';
import {notices} from './notices';
import {popups} from './popups';
import type {Offers} from './types';

export {campaignOffers} from './campaign';
export type {Offers};

const topics = [popups, notices, greetings, banners, campaign, festival];

export const commonOffers = (language: 'zh' | 'en'): Offers =>
  Object.assign({}, ...topics.map(topic => topic(language).common));

export const readyOffers = (language: 'zh' | 'en'): Record<string, Offers> =>
  Object.assign({nothing: {}, usual: commonOffers(language)}, ...topics.map(topic => topic(language).ready));
