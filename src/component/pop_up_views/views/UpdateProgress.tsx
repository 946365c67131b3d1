import React, {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {noop} from 'es-toolkit';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H13, H17} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';
import {TouchableScaleGesture} from '#/component/TouchableScaleGesture';
import type {PopupViewProps} from '#/data/types/popup';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {cancelPackageDownload, downloadPackage, isDownloadingPackage, openInstaller} from '#/service/appPackage';
import {logFailure} from '#/utils/logFailure';

const GREEN = 'rgb(29,193,140)';
const LILAC = 'rgb(147,124,249)';

/**
 * Android only: downloads the newer app and opens the installer. Its texts are Chinese in both builds. A forced update
 * blocks the back key; otherwise the screen below handles it.
 */
export function UpdateProgress({hide, data: {apkUrl, isForceUpdate}}: PopupViewProps<'UpdateProgress'>) {
  const styles = useStyleSheet(makeStyles);
  const [percent, setPercent] = useState(0);
  const [hasFailed, setFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);

  // The download outlives the popup; only "取消" ends it.
  useEffect(() => {
    void downloadPackage(apkUrl, setPercent).then(isInPlace => (isInPlace ? setPercent(100) : setFailed(true)));
  }, [apkUrl, attempt]);

  function retry() {
    setPercent(0);
    setFailed(false);
    setAttempt(attempt + 1);
  }

  function cancelDownload() {
    AnalyticsModule.click('Cancel_Download_APK');
    cancelPackageDownload(apkUrl);
    hide();
  }

  async function installApk() {
    AnalyticsModule.click('Install_APK');
    if (await openInstaller(apkUrl)) return;
    AnalyticsModule.trackDebug('apk不存在');
    // The bar is full shortly before the file is in place.
    if (!isDownloadingPackage(apkUrl)) setFailed(true);
  }

  const isFull = percent === 100;
  // A forced update has no other way out, and a full bar must not announce a file that is missing.
  const offersRetry = hasFailed && (isForceUpdate || isFull);
  const isEnabled = isFull || offersRetry;
  const progressTitle = isFull ? '更新包下载完成' : '更新包下载中';

  return (
    <CustomizeModal visible onRequestClose={isForceUpdate ? noop : undefined}>
      <View style={styles.card}>
        <H17 style={styles.title}>{offersRetry ? '更新包下载失败' : progressTitle}</H17>
        <View role="progressbar" aria-valuemin={0} aria-valuemax={100} aria-valuenow={percent} style={styles.bar}>
          <View style={[styles.fill, {width: `${percent}%`}]} />
        </View>
        <View style={styles.buttons}>
          {!isForceUpdate && (
            <TouchableScaleGesture style={[styles.button, styles.cancel]} onPress={cancelDownload}>
              <H13 style={{color: LILAC}}>取消</H13>
            </TouchableScaleGesture>
          )}
          <TouchableScaleGesture
            disabled={!isEnabled}
            style={[styles.button, {backgroundColor: isEnabled ? GREEN : colors.line}]}
            onPress={offersRetry ? retry : () => logFailure('The installation', installApk)}
          >
            <H13 style={{color: colors.white}}>{offersRetry ? '重试' : '安装'}</H13>
          </TouchableScaleGesture>
        </View>
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {width: scale(275), borderRadius: scale(15), alignItems: 'center', backgroundColor: colors.white},
    title: {marginVertical: scale(30), color: colors.body},
    bar: {
      width: scale(215),
      height: scale(15),
      marginBottom: scale(36),
      borderRadius: scale(8),
      overflow: 'hidden',
      backgroundColor: 'rgba(0,0,0,0.06)',
    },
    fill: {height: '100%', borderRadius: scale(8), backgroundColor: GREEN},
    buttons: {flexDirection: 'row', marginBottom: scale(30)},
    button: {
      width: scale(95),
      height: scale(28),
      borderRadius: scale(14),
      alignItems: 'center',
      justifyContent: 'center',
    },
    cancel: {marginRight: scale(20), borderWidth: 2, borderColor: LILAC},
  });
