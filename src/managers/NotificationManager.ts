import {PermissionsAndroid} from 'react-native';
import {isPlainObject, once} from 'es-toolkit';
import {AppDownloaderModule} from '../../modules/AppDownloaderModule';
import {NotificationSettings} from '../../modules/NotificationSettings';
import {type PushEvent, PushModule} from '../../modules/PushModule';
import {askPhone} from '../../common/askPhone';
import {listenToHost} from '../../common/listenToHost';
import {platform} from '../../common/platform';
import {settings} from '../../common/settings';
import {
  STORE_FIRST_OPEN_APP_TIMESTAMP,
  STORE_JPUSH_NOTIFICATION,
  STORE_JPUSH_REGISTRATION_ID,
  STORE_NOTIFICATION_SETTINGS_POPUP_COUNT,
  STORE_NOTIFICATION_SETTINGS_POPUP_TIME,
} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import {ApolloManager} from '#/managers/ApolloManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {ZorNativeModule} from '#/service/ZorNativeModule';
import {store} from '#/state/DataStore';
import {isNewLocalDay} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {maskSecrets} from '#/utils/maskSecrets';
import {canParseToJSON, isShowNotificationSettingsPopup} from '#/utils/Utils';

/** Stores of learning tablets whose installations get no pushes. */
const CHANNELS_WITHOUT_PUSH: readonly unknown[] = ['优学派', '读书郎', '步步高'];
const POST_NOTIFICATIONS = 'android.permission.POST_NOTIFICATIONS';
/** In ms, between two requests for the registration id. */
const ID_INTERVAL = 8000;

const print = (title: string, value: unknown) => console.log(title, JSON.stringify(maskSecrets(value)));
const storedNumber = (key: string) => Number(DataDB.getItem(key)) || 0;

/** The only access to the push service. Opens the link of a tapped notification. */
export class NotificationManager {
  static readonly getInstance = once(() => new NotificationManager());

  mIsStartListen = false;
  /** Events that arrived before `startListen`, oldest first. */
  mCacheList: PushEvent[] = [];
  private subscriptions: {remove(): void}[] = [];
  private idTimer?: ReturnType<typeof setInterval>;

  async init() {
    const isAndroid = platform.name === 'android';
    const channel = isAndroid ? await askPhone(() => AppDownloaderModule?.getDownloadChannel?.()) : undefined;
    if (!CHANNELS_WITHOUT_PUSH.includes(channel)) {
      PushModule?.setLoggerEnable?.(false);
      PushModule?.enableAutoWakeup?.(false);
      PushModule?.init?.({appKey: settings.pushAppKey, channel: 'default', production: true});
      if (isAndroid && !(await PermissionsAndroid.check(POST_NOTIFICATIONS))) {
        await PermissionsAndroid.requestMultiple([POST_NOTIFICATIONS]);
      }
      this.subscribe();
      PushModule?.setBadge?.({badge: 0, appBadge: 0});
      this.reportRegistrationId();
    }
    await this.checkAndListenJPushNotification();
  }

  async startListen() {
    this.mIsStartListen = true;
    for (const event of this.mCacheList.splice(0)) this.handleJPushNotification(event);
  }

  /** Takes the notification whose tap has launched the app. */
  async checkAndListenJPushNotification() {
    const text = ZorNativeModule.getItem(STORE_JPUSH_NOTIFICATION);
    console.log('checkAndListenJPushNotification msg data: ', maskSecrets(text));
    const event: unknown = canParseToJSON(text) && JSON.parse(text);
    if (!isPlainObject(event)) return;
    this.handleJPushNotification(event);
    ZorNativeModule.setItem(STORE_JPUSH_NOTIFICATION, '');
  }

  handleJPushNotification = (event?: PushEvent | null) => {
    if (!this.mIsStartListen) {
      print('========cache JPush Notification =========', event);
      if (event) this.mCacheList.push(event);
      return;
    }
    print('========handleJPushNotification=========', event);
    if (!event || !StoreManager.getInstance().isFinishGuide() || store.getState().cocos.isShow) return;
    const isOpened = event.notificationEventType === 'notificationOpened' || Boolean(event.platform);
    const url = event.extras?.url_scheme;
    if (isOpened && url && typeof url === 'string') this.handleJPushURL(url);
  };

  handleJPushURL(url: string) {
    void UrlNavigationService.getInstance().handleUrl(url);
  }

  /**
   * Shows the popup that leads to the system's notification settings, if it is due by the device's clock. Resolves to
   * true if it was shown. `isStillWanted` is called after the system has answered.
   */
  async checkNotificationStatus(isStillWanted = () => true) {
    const now = Date.now();
    const isEnabled = await askPhone(() => NotificationSettings?.checkNotificationStatus?.());
    const count = storedNumber(STORE_NOTIFICATION_SETTINGS_POPUP_COUNT);
    const isDue =
      !isEnabled &&
      StoreManager.getInstance().isFirstOpenApp() === false &&
      isNewLocalDay(storedNumber(STORE_FIRST_OPEN_APP_TIMESTAMP), now) &&
      isShowNotificationSettingsPopup(storedNumber(STORE_NOTIFICATION_SETTINGS_POPUP_TIME), now, count);
    if (!isDue || !isStillWanted()) return false;
    AnalyticsModule.trackViewScreen('NotificationSettingsPopup', 'NotificationSettingsPopup');
    RootPopUpManager.getInstance().showNotificationSetting();
    DataDB.setItem(STORE_NOTIFICATION_SETTINGS_POPUP_TIME, String(now));
    DataDB.setItem(STORE_NOTIFICATION_SETTINGS_POPUP_COUNT, String(count + 1));
    return true;
  }

  /** Replaces earlier subscriptions: the home can be entered again in a run, but each event must be handled once. */
  private subscribe() {
    for (const subscription of this.subscriptions) subscription.remove();
    this.subscriptions = [
      listenToHost('PushModule', 'NotificationEvent', this.handleJPushNotification),
      listenToHost('PushModule', 'LocalNotificationEvent', event => print('localNotificationListener:', event)),
      listenToHost('PushModule', 'CustomMessageEvent', event => print('customNotificationMessageListener:', event)),
    ];
  }

  private reportRegistrationId() {
    clearInterval(this.idTimer);
    const known = ZorNativeModule.getItem(STORE_JPUSH_REGISTRATION_ID);
    if (known) return AnalyticsModule.profileSet({jpush_registration_id: known});
    PushModule?.clearLocalNotifications?.();
    this.idTimer = setInterval(() => {
      const jpush_registration_id = ZorNativeModule.getItem(STORE_JPUSH_REGISTRATION_ID);
      if (jpush_registration_id) {
        clearInterval(this.idTimer);
        AnalyticsModule.profileSet({jpush_registration_id});
        AnalyticsModule.set_super_properties({jpush_registration_id});
        return;
      }
      PushModule?.getRegistrationID?.(result => {
        if (result?.registerID) ZorNativeModule.setItem(STORE_JPUSH_REGISTRATION_ID, result.registerID);
      });
    }, ID_INTERVAL);
  }
}

/** Lets the server push messages to this phone for the current user. */
async function sendPushId() {
  const id = ZorNativeModule.getItem(STORE_JPUSH_REGISTRATION_ID);
  if (id) await ApolloManager.getInstance().setUserJpushId(id);
}

const debugName = 'NotificationManager';
TaskManager.getInstance().registerTask(
  TaskCond.HomePageEnter,
  async () => {
    await NotificationManager.getInstance().init();
    await NotificationManager.getInstance().startListen();
  },
  {debugName},
);
TaskManager.getInstance().registerTask(TaskCond.UserLogin, () => void logFailure('Sending the push id', sendPushId), {
  debugName,
});
