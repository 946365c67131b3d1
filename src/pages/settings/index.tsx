import React, {useState} from 'react';
import Clipboard from '@react-native-clipboard/clipboard';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {Loading} from '#/component/Loading';
import {PageRoot} from '#/pages/PageRoot';
import {toast} from '#/managers/ToastManager';
import {LeavePop} from '#/pages/grade/views/LeavePop';
import {Strings} from '#/resource/Strings';
import {LogService} from '#/service/LogService';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {SettingsPage_landscape} from './SettingsPage_landscape';
import {SettingsPageContainer} from './SettingsPageContainer';

/** The id by which the developers find the logs. */
const korinId = () => String(store.getState().user.doduva_id ?? '');

/** The parents' settings, with a hidden way to send the phone's logs to the developers. */
export function Settings() {
  const [contact, setContact] = useState<'asks' | 'uploads' | 'tells the id'>();
  const close = () => setContact(undefined);
  const page = {onLogoClicked: () => setContact('asks')};

  async function sendLogs() {
    setContact('uploads');
    try {
      await LogService.uploadXlog();
      setContact('tells the id');
    } catch (error) {
      console.debug('LogService.uploadXlog error', error);
      close();
      toast(Strings.toast_network_error);
    }
  }
  function copyId() {
    close();
    Clipboard.setString(korinId());
    toast(byLang('复制成功～', 'Copied'));
  }

  const card = {content1: ' ', style: {minHeight: scaleSize_portrait(300)}};
  return (
    <>
      <PageRoot
        titleBar={null}
        portraitView={<SettingsPageContainer {...page} />}
        landscapeView={<SettingsPage_landscape {...page} />}
      />
      {contact === 'asks' && (
        <LeavePop
          {...card}
          title={byLang('联系开发者', 'Contact the developers')}
          content2={byLang(
            '是否将本地日志发送给开发者？本地日志包含您在Vellora中的操作记录，不包含您的任何个人信息。如果您当前使用无异常，不建议发送。',
            'Send this device’s logs to the developers? They show what was done in the app and contain no personal data. If everything works well, there is no need to send them.',
          )}
          cancel={close}
          confirm={sendLogs}
        />
      )}
      {contact === 'tells the id' && (
        <LeavePop
          {...card}
          title={byLang('日志已发送', 'Logs sent')}
          content2={byLang('请将您的KorinID告诉开发者：', 'Tell the developers your Korin ID: ') + korinId()}
          button1Title={byLang('关闭', 'Close')}
          button2Title={Strings.personal_copy}
          cancel={close}
          confirm={copyId}
        />
      )}
      {contact === 'uploads' && <Loading />}
    </>
  );
}
