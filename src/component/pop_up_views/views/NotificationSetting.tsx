import React, {useEffect} from 'react';
import {Image, StyleSheet} from 'react-native';
import {noop} from 'es-toolkit';
import {NotificationSettings} from '../../../../modules/NotificationSettings';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ClosePicture} from '#/component/ClosePicture';
import {CustomizeModal} from '#/component/CustomizeModal';
import type {PopupViewProps} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {callSafely} from '#/utils/callSafely';
import {PillButton, wideButton} from '../notice/PillButton';
import {SettingCard} from '../notice/SettingCard';
import {useFirstPress} from '../notice/useFirstPress';

/** Asks the parent to switch notifications on. The back key is consumed and does nothing. */
export function NotificationSetting({hide, hideRootPop}: PopupViewProps<'NotificationSetting'>) {
  const styles = useStyleSheet(makeStyles);
  const title = Strings.notificaion_pop_tips;
  useEffect(() => AnalyticsModule.trackViewScreen(title, title), [title]);

  const first = useFirstPress();
  const open = first(() => {
    AnalyticsModule.click('NotificationSettingsPopup_Open');
    callSafely(() => NotificationSettings?.openNotificationSettings?.());
    hideRootPop();
  });
  const close = first(() => {
    AnalyticsModule.click('NotificationSettingsPopup_Close');
    hide();
  });
  const header = byLang(Images.COMPONENT.NOTIFICATION_SETTINGS_ZH, Images.COMPONENT.NOTIFICATION_SETTINGS_EN);
  return (
    <CustomizeModal visible isFitted onRequestClose={noop}>
      <SettingCard
        header={<Image source={header.source} style={styles.header} />}
        title={title}
        text={Strings.notificaion_pop_content}
        textAlign="center"
      >
        <PillButton {...wideButton} label={Strings.notificaion_pop_open} color={colors.yellow} isBold onPress={open} />
      </SettingCard>
      <ClosePicture picture={Images.COMPONENT.CIRCLE_CLOSE} style={styles.close} onPress={close} />
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    header: {width: scale(310), height: scale(155), borderRadius: scale(10)},
    close: {marginTop: scale(15)},
  });
