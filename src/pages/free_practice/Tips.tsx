import React, {useImperativeHandle, useState, type Ref} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait_real as scale, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {STORE_FINISH_SHOW_CHOOSE_CHAPTER} from '#/common/StorageKeys';
import {colors} from '#/common/theme';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {pictures} from '#/resource/generated';
import {DataDB} from '#/service/DataDB';
import {useAppSelector} from '#/state/AppStore';

export type TipsHandle = {hideTips(): void};

/** Points to the list of chapters, until the page is touched or the list has once opened by itself. */
export function Tips({ref, hasChapters}: {ref?: Ref<TipsHandle>; hasChapters: boolean}) {
  const styles = useStyleSheet(makeStyles);
  const {top} = useSafeAreaInsets();
  const isHd = useHdMode();
  const isChinese = useAppSelector(({devices}) => devices.isChinese);
  const [isShown, setShown] = useState(() => !DataDB.getItem(STORE_FINISH_SHOW_CHOOSE_CHAPTER));
  useImperativeHandle(ref, () => ({hideTips: () => setShown(false)}), []);
  if (!isShown || !hasChapters) return null;

  const isLow = UserExpGroupManager.getInstance().checkIsNewAppStruct();
  const {source} = isChinese ? pictures.catalog_tip_zh : pictures.catalog_tip_en;
  return (
    <View style={[styles.tip, {top: top + scale(isLow ? 155 : 110)}]}>
      {(isHd || !isLow) && <View style={[styles.tail, isHd ? styles.up : styles.down]} />}
      <Image source={source} testID="tip" style={styles.picture} />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    tip: {position: 'absolute', right: scale(6), width: scale(88), height: scale(28), pointerEvents: 'none'},
    picture: {width: '100%', height: '100%'},
    tail: {
      position: 'absolute',
      right: scale(11),
      width: scale(10),
      height: scale(10),
      borderRadius: scale(2),
      backgroundColor: colors.red,
      transform: [{rotate: '45deg'}],
    },
    up: {top: -scale(3)},
    // The list's button is right below.
    down: {bottom: -scale(1)},
  });
