import {delay} from 'es-toolkit/promise';
import {askPhone} from '../../../common/askPhone';
import {LauncherIconModule} from '../../../modules/LauncherIconModule';
import {COCOS_PACKAGE_PATH, RESOURCE_PACK_PATH, envKEY} from '#/common/Constants';
import {Env} from '#/data/Enumerations';
import {DataDB} from '#/service/DataDB';
import {exitApp} from '#/utils/exitApp';
import {getWritablePath, unlink} from '#/utils/FileUtils';

const icons = {
  [Env.release]: 'Default',
  [Env.preRelease]: 'Prerelease',
  [Env.develop]: 'Develop',
  [Env.custom]: 'Custom',
};

async function changeIcon(icon: string) {
  const current = await LauncherIconModule?.getIconName?.();
  if (current && current !== icon) await LauncherIconModule?.changeIcon?.(current, icon);
}

/** Deletes the data of the installed environment and ends the app. The next start is a first start in the new one. */
export async function switchEnvironment(env: Env) {
  DataDB.removeAllItems();
  DataDB.setItem(envKEY, env);
  // Either folder may be missing.
  await Promise.allSettled([RESOURCE_PACK_PATH, COCOS_PACKAGE_PATH].map(folder => unlink(getWritablePath(folder))));
  await delay(3000);
  if (LauncherIconModule) {
    await askPhone(() => changeIcon(icons[env]));
    await delay(3000);
  }
  exitApp();
  // Nothing of the start may run until the app has ended.
  await delay(10_000);
}
