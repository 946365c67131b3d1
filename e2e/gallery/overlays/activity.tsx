/*
 * Makes cases for the activity popups and the app update popups. Each case acts through the shared
 * popup manager, which shows the popup over the running app. The texts are built when a case is
 * opened, so they follow the language of that moment.
 */
import {mapKeys, mapValues} from 'es-toolkit';
import {withCdn} from '../../../content/data/offers/cdn';
import {activityPopups, updatePopup} from '../../../content/data/offers/popups';
import {device} from '../../../host/libraries/device';
import type {Settings} from '../../../host/page/Device';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import type {Cases} from './Case';

const queue = () => RootPopUpManager.getInstance();

const download = (downloads: Settings['downloads'], isForceUpdate: boolean, kB: number) => () => {
  // The simulated device must have its download speed and permission set before the popup is
  // shown.
  device.set({downloads, storagePermission: true});
  queue().showUpdateProgress({apkUrl: `${Config.CDN_URL}apk/${device.bundleId}-9.12.0-${kB}k.apk`, isForceUpdate});
};

const update = (isForced: boolean) => () =>
  queue().showUpdatePop(withCdn(updatePopup(GLOBAL.shortLang, isForced), Config.CDN_URL));

/**
 * The `zh` popups only supply the names here. The popup itself is looked up on opening, in the
 * current language.
 */
const records = mapValues(
  activityPopups('zh'),
  (_, name) => () => queue().showOnePopup(activityPopups(GLOBAL.shortLang)[name]),
);

export const activity: Cases = {
  ...mapKeys(records, (_, name) => `Activity ${name}`),
  'Update optional': update(false),
  'Update forced': update(true),
  'Update download': download('slow', false, 120),
  'Update download failed': download('breaking', true, 100),
  'Update installer': download('normal', false, 20),
};
