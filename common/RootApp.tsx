import React, {useEffect, useState, type ComponentType} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import {CocosViewModule} from '../modules/CocosViewModule';
import {NativeUtilsModule} from '../modules/NativeUtilsModule';
import {PrivacyView} from './Privacy/PrivacyView';
import {askPhone} from './askPhone';
import {PRIVACY_AGREE_KEY} from './constants';
import {chooseLayout} from './layout';
import {loadBusiness} from './packages';
import {platform} from './platform';
import {storage} from './storege';
import {Update} from './update';

/** The app also starts if the update check fails. */
const checkUpdate = () =>
  Update.checkUpdate().catch((error: unknown) => console.log('The update check fails : ', error));

function takeConsent() {
  storage.set(PRIVACY_AGREE_KEY, 'true');
  void askPhone(() => CocosViewModule?.appLoadStart?.());
  if (platform.name !== 'android') return;
  Update.log('start sensors.enableDataCollect');
  void askPhone(() => NativeUtilsModule?.initSensorsDataSDK?.());
  Update.log('end sensors.enableDataCollect');
}

/**
 * Asks for consent, updates, loads the business package and chooses the layout. Until the business root is rendered,
 * the host's launch picture stays visible.
 */
export function RootApp() {
  const [App, setApp] = useState<ComponentType>();
  const [hasFailed, setFailed] = useState(false);

  useEffect(() => Update.log('App start begin'), []);

  async function start() {
    setFailed(false);
    await checkUpdate();
    try {
      const business = await loadBusiness();
      await chooseLayout(business);
      setApp(() => business.App);
      Update.log('App start render app');
    } catch (error) {
      console.error('The app cannot start.', error);
      setFailed(true);
    }
  }

  return (
    <View style={styles.page}>
      {App ? (
        <App />
      ) : (
        <PrivacyView
          onFetchFinish={checkUpdate}
          onLoadingFinish={hasAgreed => {
            if (hasAgreed) takeConsent();
            void start();
          }}
        />
      )}
      {hasFailed && (
        <View style={styles.failure}>
          <Text style={styles.text}>启动失败 / The app could not start</Text>
          <Pressable accessibilityRole="button" onPress={start} style={styles.button}>
            <Text style={styles.text}>重试 / Try again</Text>
          </Pressable>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  failure: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    padding: 24,
    backgroundColor: '#f5f7fa',
  },
  text: {fontSize: 17, color: '#1f273e', textAlign: 'center'},
  button: {paddingHorizontal: 28, paddingVertical: 12, borderRadius: 24, backgroundColor: '#ffd325'},
});
