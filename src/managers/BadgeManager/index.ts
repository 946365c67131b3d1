import {isPlainObject, once} from 'es-toolkit';
import {ResourceInfoListKeyType} from '#/data/Enumerations';
import {HandlerPriority} from '#/data/EventNames';
import type {BadgeResourceItem, UserBadge} from '#/data/types/badges';
import {ApolloManager} from '#/managers/ApolloManager';
import {ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {registerFetch} from '#/managers/TaskManager/registerFetch';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {Log} from '#/utils/LogUtils';

export {BadgeAcquirable, BadgeClaim, BadgeExpired, BadgeType} from '#/data/Enumerations';

type BadgeId = UserBadge['badge_id'];

const noPicture = {local: '', remote_url: ''};

/** Refreshes the kid's badges, which screens read from the user slice, and returns their pictures and types. */
export class BadgeManager {
  static readonly getInstance = once(() => new BadgeManager());

  private requests = 0;
  /** Number of the request whose reply is in the store. */
  private shown = 0;

  init() {
    this.updateUserBadgesList();
  }

  /** Runs in the background. A failure leaves the list unchanged. */
  updateUserBadgesList() {
    this.fetchBadges().catch((error: unknown) => Log.i('The badges stay as they were : ', error));
  }

  private async fetchBadges() {
    const isSameUser = DataDB.userStamp();
    const request = ++this.requests;
    const badges = (await ApolloManager.getInstance().userGetAllBadges())?.userGetAllBadges;
    if (!Array.isArray(badges) || !isSameUser() || request < this.shown) return;
    this.shown = request;
    const isKnown = (badge: unknown) => isPlainObject(badge) && this.getBadgeItemResource(badge.badge_id);
    store.dispatch(updateUser({user_all_badges: badges.filter(isKnown)}));
  }

  // ───── Marks ─────

  /** Claims the award, and notes that it was shown. */
  async updateBadgeItem(badge_id: BadgeId) {
    const apollo = ApolloManager.getInstance();
    await this.mark(() => Promise.all([apollo.badgeClaim(badge_id), apollo.setBadgePoped(badge_id)]).then(() => true));
  }
  async claimedBadge(badge_id: BadgeId) {
    await this.mark(async () => (await ApolloManager.getInstance().badgeClaim(badge_id))?.badgeClaim?.status);
  }
  async setBadgePoped(badge_id: BadgeId) {
    await this.mark(async () => (await ApolloManager.getInstance().setBadgePoped(badge_id))?.setBadgePoped?.status);
  }

  /** Changes the list only by refetching it from the server. */
  private async mark(send: () => Promise<boolean | undefined>) {
    try {
      if (await send()) this.updateUserBadgesList();
    } catch (error) {
      Log.i('A badge cannot be marked : ', error);
    }
  }

  // ───── Looks ─────

  getBadgeItem(badge_id: BadgeId) {
    return ResourceInfoListManager.getInstance()
      .getResourceInfoList(ResourceInfoListKeyType.Badge)
      ?.flatMap(({dependencies}) => dependencies)
      .find(({file_type, data}) => file_type === 'json_data' && (data as BadgeResourceItem)?.badge_id === badge_id);
  }
  getBadgeItemResource(badge_id: BadgeId) {
    return this.getBadgeItem(badge_id)?.data as BadgeResourceItem | undefined;
  }
  /** Two pictures: of the badge before it is earned, and of the earned one. */
  getBadgeIconUrl(badge_id: BadgeId) {
    const pictures = this.getBadgeItemResource(badge_id)?.resources?.badge_icon;
    return Array.isArray(pictures) ? pictures : [noPicture, noPicture];
  }
  getBadgeType(badge_id: BadgeId) {
    return this.getBadgeItemResource(badge_id)?.badge_type;
  }
}

registerFetch('BadgeManager', () => BadgeManager.getInstance().init(), HandlerPriority.ShowNavigation.BadgeManager);
