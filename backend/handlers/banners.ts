import {CDN} from '../../content/data/offers/banners';
import type {Context, Handler} from '../Context';
import {offered} from '../offers';

/** One of the kid's lists, with the address of this server's CDN filled in. */
function listOf(name: 'banners' | 'bottomBanners' | 'entries', context: Context): unknown {
  const text = JSON.stringify(offered(context)[name] ?? []);
  return JSON.parse(text.replaceAll(CDN, `${context.origin}/https-cdn/`));
}

/** Views and taps are for statistics, which this server does not keep. */
function acknowledge(_: unknown, context: Context) {
  context.session();
  return {status: true};
}

export const fields: Record<string, Handler> = {
  bannerList: (_, context) => listOf('banners', context),
  bottomBanner2: (_, context) => listOf('bottomBanners', context),
  marketingAppEntry: (_, context) => ({data: listOf('entries', context)}),
  viewBottomBanner2: acknowledge,
  tapBottomBanner: acknowledge,
};
