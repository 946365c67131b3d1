import {withTimeout} from 'es-toolkit/promise';
import {BadgeManager} from '#/managers/BadgeManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {logFailure} from '#/utils/logFailure';
import {takeUnreadIds, type Visit} from './visit';

/** How long a purchase may take, in ms. Then the shop opens again. */
const TIMEOUT = 10_000;

interface Purchase {
  eventName: 'buy_furniture' | 'buy_dress';
  /** Properties of the analytics event after a successful purchase. */
  properties: Record<string, unknown>;
  /** True when the server has sold the item. */
  buy(): Promise<boolean>;
  /** Reported when it has not. */
  refusal: string;
  /** Asks the server what the kid owns. */
  sync(): Promise<void>;
  /** Sets the new balance. */
  pay(): void;
  /** Puts the new item on, or into the room. */
  use(): void;
  texts: {success: string; failure: string};
}

const say = (contentText: string) =>
  ToastManager.getInstance().show({contentText, rightImg: Images.GENERAL.RABBIT_COMMON, delay: 1500});

/** Syncs after a failure: the server may have sold the item although its answer was lost or late. */
async function catchUp(visit: Visit, item: Purchase, answer: Promise<boolean>) {
  const isSameUser = DataDB.userStamp();
  await Promise.allSettled([answer]);
  if (!isSameUser()) return;
  await Promise.all([
    logFailure('The balance', () => RewardSystemManager.getInstance().syncRemoteCurCoins()),
    logFailure('The wardrobe', item.sync),
  ]);
  if (!visit.isOpen || !isSameUser()) return;
  takeUnreadIds(visit.state);
  visit.isTouched = false;
  visit.isOutdated.set(true);
}

/** A reply that comes after the screen has closed changes the balance only, and one after a change of user nothing. */
export async function purchase(visit: Visit, item: Purchase) {
  if (visit.isBuying) return;
  visit.isBuying = true;
  visit.isTouched = true;
  const isSameUser = DataDB.userStamp();
  const toasts = ToastManager.getInstance();
  toasts.show({contentText: Strings.dress_exchanging, disableClick: true, isLoadingText: true, delay: TIMEOUT});

  const answer = item.buy();
  let fail_reason: string | undefined;
  try {
    if (!(await withTimeout(() => answer, TIMEOUT))) fail_reason = item.refusal;
  } catch (error) {
    fail_reason = error instanceof Error ? error.message : String(error);
  }
  visit.isBuying = false;
  // A closed visit has already hidden its toast; a visible one belongs to another screen.
  if (visit.isOpen) toasts.hideInstantly();
  if (!isSameUser()) return;

  const isSold = fail_reason === undefined;
  const result = isSold ? {status: 'success', ...item.properties} : {status: 'failure', fail_reason};
  AnalyticsModule.track(item.eventName, result);
  // Before `use`, so that a previewed piece doesn't stay in the room.
  if (visit.isOpen) visit.endPreview();
  if (isSold && visit.isOpen) item.use();
  if (isSold) item.pay();
  else void catchUp(visit, item, answer);
  if (visit.isOpen) say(isSold ? item.texts.success : item.texts.failure);
  // A purchase can earn a badge.
  if (isSold) BadgeManager.getInstance().updateUserBadgesList();
}
