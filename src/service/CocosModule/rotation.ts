import {delay} from 'es-toolkit/promise';
import {platform} from '../../../common/platform';
import {GLOBAL} from '#/common/Global';
import {getAppSize, isHdMode} from '#/common/ScreenUtils';
import {CocosRotate} from '#/common/screenRecords';
import type {Orientation} from '#/data/types/navigation';
import {GameManager} from '#/managers/GameManager';
import {callCocosZorCallback} from '#/service/engine';
import {newest} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {enforceDesiredDeviceOrientation} from '#/utils/NativeUtils';

/** The engine's names, and the values that the game's page takes. */
const orientations = new Map<string, Orientation>([
  ['PORTRAIT', 'portrait_up'],
  ['LANDSCAPE', 'landscape'],
  ['LANDSCAPE_RIGHT', 'landscape_right'],
  ['LANDSCAPE_LEFT', 'landscape_left'],
]);

const MAX_LOCKS = 5;
/** In ms. */
const TURN_TIME = 600;

const lastRequest = {current: 0};

function liesWrong(orientation: string) {
  const {width, height} = getAppSize();
  return orientation.startsWith('LANDSCAPE') ? height > width : orientation.startsWith('PORTRAIT') && width > height;
}

/** Repeats the lock, because some devices follow it late, or only the next one. */
async function turnDevice(orientation: string) {
  const isLatest = newest(lastRequest);
  const isCurrentStart = GameManager.getInstance().startStamp();
  for (let locks = 0; locks < MAX_LOCKS; locks++) {
    const isGameInFront = platform.name === 'harmony' || GLOBAL.navigator.getCurrentRoute()?.name === 'Cocos';
    if (!isCurrentStart() || !isGameInFront) {
      Log.w('不在cocos页面去旋转屏幕');
      return;
    }
    await enforceDesiredDeviceOrientation(orientation === 'LANDSCAPE' ? 'LANDSCAPE_LEFT' : orientation);
    await delay(TURN_TIME);
    if (!liesWrong(orientation) || !isLatest()) return;
  }
}

/** Answers before the device has turned. The HD layout is always landscape, so there only the page is updated. */
export async function attemptRotationToOrientation({orientation}: {orientation: string}, replyId?: number) {
  const side = orientations.get(orientation);
  const navigation = CocosRotate.viewProps?.navigation;
  if (side && !isHdMode()) navigation?.setOptions({orientation: side});
  if (side) navigation?.setParams({isLandScape: side !== 'portrait_up'});
  if (isHdMode()) return;

  await delay(0);
  void logFailure('Turning the device', () => turnDevice(orientation));
  callCocosZorCallback(replyId, {result: true});
}
