import {AppState, PermissionsAndroid} from 'react-native';
import {once} from 'es-toolkit';
import {CrashReportModule} from '../../modules/CrashReportModule';
import {ScreenCapture} from '../../modules/ScreenCapture';
import {askPhone} from '../../common/askPhone';
import {listenToHost} from '../../common/listenToHost';
import {platform} from '../../common/platform';
import {TaskCond} from '#/data/EventNames';
import {EnvManager} from '#/managers/env/EnvManager';
import {TaskManager} from '#/managers/TaskManager';
import {deviceIds} from '#/service/deviceIds';
import {LogService} from '#/service/LogService';
import {isAway} from '#/utils/foreground';
import {hasMediaPermissions} from '#/utils/initWritePermission';
import {logFailure} from '#/utils/logFailure';

/** `uri`: the path of the picture. */
export type ScreenShot = {uri?: string};
type OnScreenShot = (shot: ScreenShot) => void;
type OnResult = (result: unknown) => void;

/** Keywords in the names of screenshot folders. */
const KEYWORDS = '截屏,screen';
/** The permission to read screenshots. */
const readPictures = () =>
  hasMediaPermissions() ? 'android.permission.READ_MEDIA_IMAGES' : 'android.permission.READ_EXTERNAL_STORAGE';

/** The phone's module that detects and takes screenshots. */
export class ScreenCaptureUtil {
  private static subscription?: {remove(): void};

  /** Replaces the previous listener. */
  static startListener(onScreenShot: OnScreenShot, keywords: string) {
    ScreenCaptureUtil.subscription?.remove();
    ScreenCaptureUtil.subscription = listenToHost('ScreenCapture', 'ScreenCapture', onScreenShot);
    ScreenCapture?.startListener?.(keywords);
  }

  static stopListener() {
    ScreenCaptureUtil.subscription?.remove();
    ScreenCaptureUtil.subscription = undefined;
    ScreenCapture?.stopListener?.();
  }

  static clearCache(onResult: OnResult) {
    void Promise.resolve(ScreenCapture?.clearCache?.()).then(onResult, onResult);
  }

  static screenCapture(onResult: OnResult, withStatusBar = true) {
    void Promise.resolve(ScreenCapture?.screenCapture?.(withStatusBar)).then(onResult, onResult);
  }
}

/** Notifies listeners of each screenshot that the user takes while the app is in the foreground. */
export class ScreenShotService {
  static readonly getInstance = once(() => new ScreenShotService());

  _appState = 'active';
  readonly listenerList: OnScreenShot[] = [];

  addListenner(listener: OnScreenShot) {
    this.listenerList.push(listener);
  }
  addListener = this.addListenner;

  startListen() {
    AppState.addEventListener('change', this._handleAppStateChange);
    this._startListenScreenCapture();
  }

  readonly _handleAppStateChange = (next: string) => {
    if (isAway(this._appState) && next === 'active') this._startListenScreenCapture();
    else if (isAway(next)) this._stopListenScreenCapture();
    this._appState = next;
  };

  _startListenScreenCapture() {
    const start = () =>
      ScreenCaptureUtil.startListener(shot => {
        for (const listener of this.listenerList) listener(shot);
      }, KEYWORDS);
    if (platform.name === 'ios') start();
    if (platform.name !== 'android') return;
    setTimeout(async () => {
      try {
        // The app may have gone to the background since.
        if ((await PermissionsAndroid.check(readPictures())) && !isAway(this._appState)) start();
      } catch (error) {
        console.warn('Screenshots stay unseen : ', error);
      }
    });
  }

  _stopListenScreenCapture() {
    ScreenCaptureUtil.stopListener();
  }
}

/** For testers: each screenshot also sends the logs that belong to it. */
function reportScreenShot() {
  const message = `上报当前日志-${deviceIds.identify}---${Date.now()}`;
  void askPhone(() => CrashReportModule?.captureMessage?.(message, 'info'));
  void logFailure('The upload of the log files', () => LogService.uploadXlog());
}

TaskManager.getInstance().registerAsyncTask(
  TaskCond.PermissionInit,
  () => {
    if (EnvManager.getInstance().isTestMode()) ScreenShotService.getInstance().addListenner(reportScreenShot);
  },
  {debugName: 'ScreenShotService'},
);
