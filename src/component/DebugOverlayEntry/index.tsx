import React, {useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import Clipboard from '@react-native-clipboard/clipboard';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12} from '#/component';
import {TouchableScale} from '#/component/TouchableScale';
import {wipeAndExit} from '#/managers/env/wipeAndExit';
import {toast} from '#/managers/ToastManager';
import {UserData} from '#/service/UserData';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {
  complete10543,
  complete1283,
  reopen1085,
  reset10543,
  reset1283,
  reset961,
  skip1085,
  walkThroughLevels,
} from './lessonStates';

function copyIds() {
  const {doduva_id, user_code} = store.getState().user;
  Clipboard.setString(`Korin ID ${doduva_id}\nuser ${user_code}\ndevice ${UserData.getIdentify()}`);
  toast(byLang('已复制', 'Copied'));
}

function clearData() {
  console.log('清理数据', JSON.stringify(LocalStorageHelper.localUserExpGroups));
  wipeAndExit('reboot');
}

const actions = (close: () => void): [label: string, press: () => void][] => [
  [byLang('复制 ID', 'Copy IDs'), copyIds],
  [byLang('重置课节 1283', 'Reset lesson 1283'), reset1283],
  [byLang('完成课节 1283（仅游戏数据）', 'Complete lesson 1283 (game data only)'), complete1283],
  [byLang('重置课节 10543', 'Reset lesson 10543'), reset10543],
  [byLang('完成课节 10543', 'Complete lesson 10543'), complete10543],
  [byLang('课节 1085 未完成，本地最新', 'Lesson 1085 unfinished, device newest'), reopen1085],
  [byLang('课节 1085 已跳过，本地最新', 'Lesson 1085 skipped, device newest'), skip1085],
  [byLang('逐个切换级别', 'Walk through the levels'), walkThroughLevels],
  [byLang('重置课节 961，服务器最新', 'Reset lesson 961, server newest'), reset961],
  [byLang('收起', 'Close'), close],
  [byLang('清理数据并重启', 'Clear data and restart'), clearData],
];

/** For testers: a tab at the left edge of the game page, and the buttons behind it. */
export function DebugOverlayEntry() {
  const [isOpen, setOpen] = useState(false);
  const styles = useStyleSheet(makeStyles);
  if (!isOpen) {
    return (
      <TouchableScale style={[styles.ground, styles.tab]} onPress={() => setOpen(true)}>
        <H12 style={styles.text}>{byLang('调试', 'Debug')}</H12>
      </TouchableScale>
    );
  }
  return (
    <View style={[styles.ground, styles.panel]}>
      <ScrollView contentContainerStyle={styles.buttons}>
        {actions(() => setOpen(false)).map(([label, press]) => (
          <TouchableScale key={label} style={styles.button} onPress={press}>
            <H12 style={styles.text}>{label}</H12>
          </TouchableScale>
        ))}
      </ScrollView>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    ground: {
      position: 'absolute',
      left: 0,
      borderTopRightRadius: scaleSize(12),
      borderBottomRightRadius: scaleSize(12),
      backgroundColor: 'rgba(31, 39, 62, 0.8)',
    },
    tab: {top: '45%', paddingVertical: scaleSize(12), paddingHorizontal: scaleSize(6)},
    panel: {top: '18%', maxHeight: '74%', width: scaleSize(230)},
    buttons: {gap: scaleSize(8), padding: scaleSize(10)},
    button: {
      paddingVertical: scaleSize(8),
      paddingHorizontal: scaleSize(10),
      borderRadius: scaleSize(8),
      backgroundColor: colors.night,
    },
    text: {lineHeight: scaleSize(16), color: colors.white},
  });
