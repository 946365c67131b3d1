import {BannerPosition} from '#/data/DataType';
import {CDN} from './cdn';
import type {Topic} from './types';

const url = `zavazedev://stack?para=${JSON.stringify({host: 'apppage', page: 'spring-festival-challenge'})}`;

/** The seasonal coin challenge, offered in addition to the common offers until it is closed. */
export const campaignOffers = (language: 'zh' | 'en') => ({
  banners: [
    {
      id: 1010,
      image: `static/banners/coin_challenge_${language}.png`,
      banner_type: 'link',
      url,
      position: BannerPosition.Game,
    },
  ],
  entries: [
    {
      id: 3010,
      url,
      content: {type: 'IMAGE' as const, source: {uri: `${CDN}static/home_float/coin_challenge.png`}},
      style: {width: 44, height: 44},
      // Above the gift; in HD on the other side of the level bar.
      containerStyle: {position: 'absolute' as const, right: 0, bottom: 288},
      custom_config: {
        hd: {
          style: {width: 96, height: 96},
          containerStyle: {position: 'absolute' as const, right: 850, top: 86},
        },
      },
    },
  ],
});

export const campaign: Topic = language => ({ready: {'coin challenge': campaignOffers(language)}});
