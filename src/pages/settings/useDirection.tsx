import React, {useState} from 'react';
import {platform} from '../../../common/platform';
import {useHdMode} from '#/common/ScreenUtils';
import {LeavePop} from '#/pages/grade/views/LeavePop';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {byLang} from '#/utils';
import {exitApp} from '#/utils/exitApp';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import type {RowEntry} from './views/Row';

/** The setting for the other layout, used from the next start of the app on. iOS has only one. */
export function useDirection() {
  const isHd = useHdMode();
  const [willSwitchHd, setWillSwitchHd] = useState(false);
  const [showHint, setShowHint] = useState(!LocalStorageHelper.finishedChangeLandscapeHint);

  function jump2LandscapeSetting() {
    AnalyticsModule.click('Settings_Change_Screen_Direction');
    setWillSwitchHd(true);
    setShowHint(false);
    LocalStorageHelper.finishedChangeLandscapeHint = true;
  }
  /** If the phone's storage is full, the dialog stays open. */
  function restart() {
    if (DataDB.setHdMode(!isHd)) exitApp();
  }
  const portrait = byLang('竖屏', 'Portrait');
  const landscape = byLang('横屏', 'Landscape');
  const next = isHd ? portrait : landscape;
  const row: RowEntry = {
    label: byLang('屏幕方向', 'Screen orientation'),
    note: isHd ? landscape : portrait,
    hint: showHint ? byLang('横屏竖屏在这里换', 'Switch here') : undefined,
    press: jump2LandscapeSetting,
  };
  return {
    rows: platform.name === 'ios' ? [] : [row],
    dialog: willSwitchHd && (
      <LeavePop
        title={byLang(`切换到${next}？`, `Switch to ${next.toLowerCase()}?`)}
        content1={byLang(`应用会关闭，重新打开后就是${next}`, 'The app will close. Then open it again.')}
        cancel={() => setWillSwitchHd(false)}
        confirm={restart}
      />
    ),
  };
}
