import React from 'react';
import {StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H16, H17, H20, TouchableScale} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';

type Props = {onDelete(): void; onSignOut(): void; onClose(): void};

/** Many who want to delete their account only want to sign out. */
export function ConfirmTip({onDelete, onSignOut, onClose}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <CustomizeModal visible onRequestClose={onClose}>
      <View style={[styles.card, isHdMode() && styles.wide]}>
        <H20 style={styles.title}>提示</H20>
        <H16 style={styles.question}>您是想要注销（删除）账号呢？还是仅仅想要退出登录？</H16>
        <View style={styles.buttons}>
          <TouchableScale accessibilityRole="button" style={[styles.button, styles.delete]} onPress={onDelete}>
            <H17 style={styles.deleteText}>注销账号</H17>
          </TouchableScale>
          <TouchableScale accessibilityRole="button" style={[styles.button, styles.signOut]} onPress={onSignOut}>
            <H17 style={styles.title}>退出登录</H17>
          </TouchableScale>
        </View>
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {width: unit(315), padding: unit(24), gap: unit(16), borderRadius: unit(24), backgroundColor: colors.white},
    wide: {width: unit(400)},
    title: {textAlign: 'center', color: colors.ink},
    question: {textAlign: 'center', color: colors.body},
    buttons: {flexDirection: 'row', gap: unit(12), marginTop: unit(6)},
    button: {flex: 1, height: unit(48), alignItems: 'center', justifyContent: 'center', borderRadius: unit(24)},
    delete: {backgroundColor: colors.cloud},
    deleteText: {color: colors.deepRed},
    signOut: {backgroundColor: colors.yellow},
  });
