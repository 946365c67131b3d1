import {sealStorage} from '../../../common/storege';
import {ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {DataDB} from '#/service/DataDB';
import {exitApp} from '#/utils/exitApp';

/** In ms: the toast has faded in by then. */
const LAST_MOMENTS = 500;

/** Forgets everybody who has used the app on this device, and ends it. The next start finds the same environment. */
export function wipeAndExit(contentText: string) {
  DataDB.removeAllItems();
  // Until the app has ended, store, timers and late replies go on writing.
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
