import React, {useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';
import {noop} from 'es-toolkit';
import {NativeUtilsModule} from '../../modules/NativeUtilsModule';
import {CustomizeModal} from '../CustomizeModal';
import {askPhone} from '../askPhone';
import {isChineseBuild} from '../buildLanguage';
import {PRIVACY_AGREE_KEY} from '../constants';
import {platform} from '../platform';
import {storage} from '../storege';
import {Update} from '../update';
import {OpenDocument} from './ApploadingWebPage';
import {ConsentCard} from './ConsentCard';
import {createClickTracker} from './clickTracker';

type Props = {
  /** Called once: true when the user has just agreed, false when no consent is needed. */
  onLoadingFinish(hasAgreed: boolean): void;
  /** Called when the app has access to the network, whatever the user answers. */
  onFetchFinish?(): void;
};

/** Asks for consent at the first start of the Chinese build. On iOS the login pages do so later. */
export function PrivacyView({onLoadingFinish, onFetchFinish}: Props) {
  const [isDue] = useState(() => isChineseBuild() && storage.getString(PRIVACY_AGREE_KEY) !== 'true');
  const [isAsking, setAsking] = useState(isDue && platform.name !== 'ios');
  const [document, setDocument] = useState<{source: string; title: string}>();
  const [trackClick] = useState(createClickTracker);

  useEffect(() => {
    if (isDue) void Update.checkNetWorkPermission().then(isGranted => isGranted && onFetchFinish?.());
    if (!isAsking) onLoadingFinish(false);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- decided once
  }, []);

  function agree() {
    void trackClick('PrivacyPopup_Agree');
    setAsking(false);
    onLoadingFinish(true);
  }
  function decline() {
    void trackClick('PrivacyPopup_EXIT');
    void askPhone(() => NativeUtilsModule?.goSystemHome?.());
  }

  return (
    <>
      {/* Only an answer closes the dialog: the back key has no effect. */}
      <CustomizeModal visible={isAsking} onRequestClose={noop} style={styles.clear}>
        <ConsentCard onAgree={agree} onDecline={decline} onOpen={setDocument} />
      </CustomizeModal>
      {document && <OpenDocument document={document} onClose={() => setDocument(undefined)} />}
    </>
  );
}

const styles = StyleSheet.create({clear: {backgroundColor: 'transparent'}});
