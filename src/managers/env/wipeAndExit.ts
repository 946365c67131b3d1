import {sealStorage} from '../../../common/storege';
import {ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {DataDB} from '#/service/DataDB';
import {exitApp} from '#/utils/exitApp';

/** In ms: the toast has faded in by then. */
const LAST_MOMENTS = 500;

/** Deletes the data of all users on this device and ends the app. The environment is kept. */
export function wipeAndExit(contentText: string) {
  DataDB.removeAllItems();
  // The store, timers and late replies could write data again before the app has ended.
  sealStorage();
  ToastManager.getInstance().show({
    contentText,
    rightImg: Images.GENERAL.RABBIT,
    delay: 15_000,
    bgVisible: true,
    disableClick: true,
  });
  setTimeout(exitApp, LAST_MOMENTS);
}
