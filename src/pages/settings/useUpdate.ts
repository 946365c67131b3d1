/*
 * Loads the current version from the server, compares it with the running app and turns the result
 * into one row. The same comparison decides the note, the news mark and what a tap does, so they
 * agree within a render.
 */
import {platform} from '../../../common/platform';
import {settings} from '../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {CommonPopUpType} from '#/data/DataType';
import {ResType} from '#/data/Enumerations';
import {useRequest} from '#/hooks/useRequest';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {FunService} from '#/service/FunService';
import {openStoreListing} from '#/utils/openStoreListing';
import {isNewerVersion} from './isNewerVersion';
import type {RowEntry} from './views/Row';

const loadVersion = async () => (await FunService.getInstance().getAppResource(ResType.app_current_version)).data;

/** The row for updates. If the stores have a newer version, it says so and opens the update. */
export function useUpdate(): RowEntry {
  const {data} = useRequest(loadVersion, []);
  // Until the answer is there, or if it lacks a version, the text "undefined" is compared.
  const hasNewVersion = isNewerVersion(String(data?.app_version), GLOBAL.appVersion);

  // Without a newer version a tap shows a toast. With one, Android gets the popup inside the app,
  // which is given the server's `extra_data`, and other platforms go to the store listing.
  function updateApp() {
    AnalyticsModule.click('SettingsPage_Update_App');
    if (!hasNewVersion) {
      toast(Strings.toast_no_updates);
    } else if (platform.name === 'android') {
      RootPopUpManager.getInstance().showUpdatePop({
        image: `${settings.cdn.default}zubrix/popup_resource/update_popup.png`,
        popup_type: CommonPopUpType.not_force_update,
        extra: data?.extra_data,
      });
    } else {
      void openStoreListing();
    }
  }
  // An undefined note leaves the right side of the row empty.
  const note = hasNewVersion ? Strings.new_version : undefined;
  return {label: Strings.update_app, press: updateApp, note, isNew: hasNewVersion};
}
