import type {Context, Handler} from '../Context';
import {offered} from '../offers';

/** Views and taps are for statistics, which this server does not keep. */
function acknowledge(_: unknown, context: Context) {
  context.session();
  return {status: true};
}

export const fields: Record<string, Handler> = {
  bannerList: (_, context) => offered(context).banners ?? [],
  bottomBanner2: (_, context) => offered(context).bottomBanners ?? [],
  marketingAppEntry: (_, context) => ({data: offered(context).entries ?? []}),
  viewBottomBanner2: acknowledge,
  tapBottomBanner: acknowledge,
};
