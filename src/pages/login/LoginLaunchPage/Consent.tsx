import React, {useState} from 'react';
import {StyleSheet} from 'react-native';
import {OpenDocument} from '../../../../common/Privacy/ApploadingWebPage';
import {platform} from '../../../../common/platform';
import {PRIVACY_URL_CN, PRIVACY_URL_EN, TEARMS_OF_SERVICE_URL_CN, TEARMS_OF_SERVICE_URL_EN} from '#/common/Constants';
import {PRIVACY_AGREE_KEY} from '#/common/StorageKeys';
import PrivacyPopupView from '#/component/PrivacyPopupView';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {byLang} from '#/utils';
import {exitApp} from '#/utils/exitApp';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';

/** On other platforms the start-up package has already asked. */
export const isConsentDue = () => platform.name === 'ios' && DataDB.getItem(PRIVACY_AGREE_KEY) !== 'true';

function refuse() {
  AnalyticsModule.click('PrivacyPopup_EXIT');
  exitApp();
}

/** The question for consent, and over it the document that is being read. */
export function Consent({onAgreed}: {onAgreed(): void}) {
  const [document, setDocument] = useState<{source: string; title: string}>();

  function agree() {
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
    AnalyticsModule.click('PrivacyPopup_Agree');
    DataDB.setItem(PRIVACY_AGREE_KEY, 'true');
    onAgreed();
  }
  const showTerms = () =>
    setDocument({
      source: byLang(TEARMS_OF_SERVICE_URL_CN, TEARMS_OF_SERVICE_URL_EN),
      title: Strings.razu_vivudu_protocal1,
    });
  const showPrivacy = () =>
    setDocument({source: byLang(PRIVACY_URL_CN, PRIVACY_URL_EN), title: Strings.razu_vivudu_protocal2});

  return (
    <>
      <PrivacyPopupView
        overlayStyle={styles.clear}
        onPositivePress={agree}
        onNegativePress={refuse}
        onContentHotPress1={showTerms}
        onContentHotPress2={showPrivacy}
      />
      {document && <OpenDocument document={document} onClose={() => setDocument(undefined)} />}
    </>
  );
}

const styles = StyleSheet.create({clear: {backgroundColor: 'transparent'}});
