import React from 'react';
import {CustomizeModal} from '#/component/CustomizeModal';
import type {PopupViewProps} from '#/data/types/popup';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {PillButton} from '../notice/PillButton';
import {SettingCard} from '../notice/SettingCard';
import {useFirstPress} from '../notice/useFirstPress';

const button = {width: 125, height: 44, fontSize: 20};

/** Reports that the phone is offline, and opens the network tips. */
export function NetworkSetting({hideRootPop}: PopupViewProps<'NetworkSetting'>) {
  const first = useFirstPress();
  const close = first(hideRootPop);
  const openTips = first(() => {
    AnalyticsModule.click('NetworkSettingsPopup_Open');
    hideRootPop();
    readyNavigator()?.navigate('NetworkTips');
  });
  return (
    <CustomizeModal visible onRequestClose={close}>
      <SettingCard title={Strings.net_settings_pop_tips} text={Strings.net_settings_pop_content} textAlign="left">
        <PillButton {...button} label={Strings.net_settings_pop_open} color="rgb(255, 180, 0)" onPress={openTips} />
        <PillButton {...button} label={Strings.net_settings_pop_ok} color="rgb(255, 113, 42)" onPress={close} />
      </SettingCard>
    </CustomizeModal>
  );
}
