import {isPlainObject, once} from 'es-toolkit';
import type {BannerPosition} from '#/data/DataType';
import type {Banner, BottomBanner} from '#/data/types/popup';
import {ApolloManager} from '#/managers/ApolloManager';
import {EventManager, EventName} from '#/managers/EventManager';
import {registerOffer} from '#/managers/TaskManager/registerOffer';
import {DataDB} from '#/service/DataDB';
import {onUserLeave} from '#/service/userChange';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {utilSlice} from '#/state/reducers/utilSlice';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

/** The banner of the article for new users is offered until one day after the article was first opened. */
const NEWBIE_ARTICLE_ID = 1006;
const DAY = 86_400_000;

function isOutdated({id}: Banner) {
  const opened = LocalStorageHelper.newbieHomeBannerArticleViewUnixMillisecond;
  return id === NEWBIE_ARTICLE_ID && opened > 0 && Date.now() - opened >= DAY;
}

/** The schema allows null for a record and for each of its fields. */
const readBanners = <Kind extends BottomBanner>(list: Kind[]) =>
  list
    .filter(banner => isPlainObject(banner))
    .map(banner => ({...banner, image: banner.image ?? '', url: banner.url ?? ''}));

/** Keeps the server's banners, and loads the home's bottom banner. A failed load changes nothing. */
export class BannerManager {
  static readonly getInstance = once(() => new BannerManager());

  private _banners: Banner[] = [];

  /** Resolves to true if the server has answered. */
  async initBanners() {
    const isSameUser = DataDB.userStamp();
    const reply = await ApolloManager.getInstance().getBannerList();
    if (!isSameUser() || !reply || reply.error || !reply.bannerList) return false;
    this.setBanners(readBanners(reply.bannerList));
    return true;
  }

  /** Updates `_banners` first, because subscribers of the store call `getBanners`. */
  setBanners(banners: Banner[]) {
    this._banners = banners.filter(banner => !isOutdated(banner));
    store.dispatch(utilSlice.actions.banners(banners));
    EventManager.getInstance().sendEvent(EventName.updateBanner);
  }

  getBanners(position: BannerPosition) {
    return this._banners.filter(banner => banner.position === position);
  }

  /**
   * For screens that stay open while a banner expires. Sets a new array, so that the home measures its layout again.
   */
  dropOutdated() {
    if (this._banners.some(isOutdated)) this.setBanners([...store.getState().util.banners]);
  }

  async getBottomBanners() {
    const isSameUser = DataDB.userStamp();
    const {data} = await ApolloManager.getInstance().bottomBanner2();
    if (!isSameUser() || !data?.bottomBanner2) return undefined;
    const banners = readBanners(data.bottomBanner2);
    store.dispatch(updateUser({showingBottomBanner: banners[0]}));
    LocalStorageHelper.bottomBanners = banners;
    return banners;
  }
}

registerOffer('BannerManager', async () => Boolean(await BannerManager.getInstance().getBottomBanners()));
registerOffer('BannerManager', () => BannerManager.getInstance().initBanners());
onUserLeave(() => BannerManager.getInstance().setBanners([]));
