import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import Clipboard from '@react-native-clipboard/clipboard';
import {getBottomSafeAreaHeight, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12} from '#/component';
import {TouchableScale} from '#/component/TouchableScale';
import type {LessonNode} from '#/data/types/course';
import {useRequest} from '#/hooks/useRequest';
import {ApolloManager} from '#/managers/ApolloManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {downloadPack} from '#/managers/ResourceManager/downloadPack';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {Log} from '#/utils/LogUtils';

/** For testers: the lesson's pack on the device and on the server. */
export function DebugPanel({lesson}: {lesson: LessonNode}) {
  const {resource_id: resourceId} = lesson.resource_info;
  const styles = useStyleSheet(makeStyles);
  const [progress, setProgress] = useState<number>();
  const {data} = useRequest(
    async () => (await ApolloManager.getInstance().getResourceInfo(resourceId)).data?.resourceInfo,
    [resourceId],
  );
  const version = ResourceManager.getInstance().getResourceInfo(resourceId)?.version;
  const facts = [
    `lesson ${lesson.lesson_id} · pack ${resourceId}`,
    `${byLang('本地', 'device')} ${version ?? '–'}`,
    `${byLang('最新', 'server')} ${data?.version ?? '–'}`,
  ];

  async function fetchPack() {
    setProgress(0);
    try {
      await downloadPack(resourceId, setProgress);
    } catch (error) {
      Log.i('A tester cannot update the pack : ', resourceId, error);
      toast(Strings.warn_network_retry);
    }
    setProgress(undefined);
  }
  function update() {
    const local = ResourceManager.getInstance().getResourceInfo(resourceId)?.version;
    if (!local || !data || Number(local) < Number(data.version)) void fetchPack();
    else toast(byLang('已经是最新版本', 'This is the latest version'));
  }
  function copy() {
    Clipboard.setString(facts.join('\n'));
    toast(byLang('已复制', 'Copied'));
  }

  return (
    <View style={styles.panel}>
      {facts.map(fact => (
        <H12 key={fact} style={styles.text}>
          {fact}
        </H12>
      ))}
      <View style={styles.buttons}>
        <TouchableScale disabled={progress !== undefined} style={styles.button} onPress={update}>
          <H12 style={styles.text}>
            {progress === undefined ? byLang('更新', 'Update') : `${Math.floor(progress * 100)}%`}
          </H12>
        </TouchableScale>
        <TouchableScale style={styles.button} onPress={copy}>
          <H12 style={styles.text}>{byLang('复制', 'Copy')}</H12>
        </TouchableScale>
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    panel: {
      position: 'absolute',
      left: scaleSize(10),
      bottom: scaleSize(10) + getBottomSafeAreaHeight(),
      padding: scaleSize(10),
      borderRadius: scaleSize(12),
      backgroundColor: 'rgba(31, 39, 62, 0.8)',
    },
    text: {lineHeight: scaleSize(16), color: colors.white},
    buttons: {flexDirection: 'row', gap: scaleSize(8), marginTop: scaleSize(6)},
    button: {
      paddingVertical: scaleSize(5),
      paddingHorizontal: scaleSize(14),
      borderRadius: scaleSize(14),
      backgroundColor: colors.blue,
    },
  });
