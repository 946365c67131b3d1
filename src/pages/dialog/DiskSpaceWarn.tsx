/*
 * Shows the size of the downloaded games and clears them on request. The size is measured when the
 * dialog opens and again after clearing, so the final number is a new measurement rather than an
 * assumed zero. One state value picks the title, the button and whether a press on it counts.
 */
import React, {useEffect, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ClosePicture} from '#/component/ClosePicture';
import {HBase} from '#/component/StyledText/HBase';
import {useLeave} from '#/hooks/useLeave';
import {DeviceManager} from '#/managers/DeviceManager';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {CardButton, cardUnit as unit} from './CardButton';
import {DimmedPage} from './DimmedPage';

/**
 * From large to small, because sizeText takes the first unit that fits.
 */
const UNITS = [
  ['GB', 1_000_000_000],
  ['MB', 1_000_000],
  ['KB', 1000],
  ['B', 1],
] as const;

/**
 * Rounds to three digits: 1,234,567,890 bytes give '1.23 GB'. Number drops trailing zeros, so
 * 1,500,000 gives '1.5 MB', and it turns the '1.00e+3' of 999,999 into '1000 KB'. Zero matches no
 * unit and falls back to '0 B'.
 */
function sizeText(bytes: number) {
  const [name, size] = UNITS.find(([, limit]) => bytes >= limit) ?? ['B', 1];
  return `${Number((bytes / size).toPrecision(3))} ${name}`;
}

/** Shows how much room the downloaded games take, and clears it. */
export function DiskSpaceWarn() {
  const [state, setState] = useState<'measured' | 'clearing' | 'cleared'>('measured');
  const [bytes, setBytes] = useState<number>();
  // setBytes goes in as a callback too, so the number can change before the final size is set.
  const measure = async () => setBytes(await DeviceManager.getInstance().calculateCacheSize(setBytes));
  // void makes the effect return nothing; React would take a returned promise for a cleanup
  // function.
  useEffect(() => void logFailure('Measuring the games', measure), []);

  async function clear() {
    setState('clearing');
    // True if both steps worked. A failed second measurement therefore also leads back to
    // 'measured'.
    const isDone = await logFailure('Clearing the games', async () => {
      await DeviceManager.getInstance().clearDiskCache();
      await measure();
      return true;
    });
    // After a failure the button offers another try.
    setState(isDone ? 'cleared' : 'measured');
  }

  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  const isCleared = state === 'cleared';
  // The quiet button still takes presses, so its handler checks the state to keep a second
  // clearing from starting. The dialog can be closed meanwhile.
  return (
    <DimmedPage>
      <View style={styles.card}>
        <Image source={pictures.disk_space_tip.source} style={styles.picture} />
        <HBase style={styles.title}>
          {isCleared ? byLang('清理好了', 'All tidy') : byLang('下载的游戏占用', 'Downloaded games take up')}
        </HBase>
        <HBase style={styles.size}>{bytes === undefined ? '…' : sizeText(bytes)}</HBase>
        <HBase style={styles.note}>
          {byLang(
            '清理后，下次玩的时候会重新下载。学习记录不受影响。',
            'Cleared games download again when they are played. Learning records stay.',
          )}
        </HBase>
        {isCleared ? (
          <CardButton label={byLang('好的', 'OK')} fontSize={unit(18)} style={styles.button} onPress={() => leave()} />
        ) : (
          <CardButton
            isQuiet={state === 'clearing'}
            label={state === 'clearing' ? byLang('正在清理…', 'Clearing…') : byLang('清理', 'Clear')}
            fontSize={unit(18)}
            style={styles.button}
            onPress={() => state === 'measured' && void clear()}
          />
        )}
      </View>
      <ClosePicture style={styles.close} onPress={() => leave()} />
    </DimmedPage>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: unit(300),
      alignItems: 'center',
      paddingHorizontal: unit(24),
      paddingVertical: unit(22),
      borderRadius: unit(20),
      backgroundColor: colors.white,
    },
    picture: {width: unit(180), height: unit(112)},
    title: {marginTop: unit(12), fontSize: unit(17), lineHeight: unit(24), color: colors.ink},
    size: {fontSize: unit(30), lineHeight: unit(42), color: colors.violet},
    note: {fontSize: unit(13), lineHeight: unit(19), textAlign: 'center', color: colors.mute},
    button: {marginTop: unit(18), width: unit(235), height: unit(54), borderRadius: unit(27)},
    close: {marginTop: unit(18)},
  });
