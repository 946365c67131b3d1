import React, {useState} from 'react';
import {StyleSheet, Switch, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {ExtraCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

const track = {false: 'rgb(212,215,213)', true: 'rgb(75,216,101)'};

/** Lets a tester see where the screen is touched. */
export function SwitchHighlight() {
  const [isOn, setOn] = useState(LocalStorageHelper.isTouchPointHighlightEnabled);
  const styles = useStyleSheet(makeStyles);

  function change(next: boolean) {
    setOn(next);
    LocalStorageHelper.isTouchPointHighlightEnabled = next;
    void TaskManager.getInstance().sendTask(ExtraCond.isTouchPointHighlightEnabled);
  }
  return (
    <View style={styles.card}>
      <HBase style={styles.label}>操作轨迹高亮</HBase>
      <Switch
        accessibilityLabel="操作轨迹高亮"
        value={isOn}
        trackColor={track}
        thumbColor={colors.white}
        style={styles.switch}
        onValueChange={change}
      />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scaleSize(345, 684),
      minHeight: scaleSize(48),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: scaleSize(16),
      borderRadius: scaleSize(14),
      backgroundColor: colors.white,
    },
    label: {fontSize: scaleSize(15, 18), lineHeight: scaleSize(20, 24), color: colors.ink},
    switch: {transform: [{scale: 0.8}]},
  });
