import React, {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {useLeave} from '#/hooks/useLeave';
import {useViewTag} from '#/hooks/useViewTag';
import {byLang} from '#/utils';
import {Log} from '#/utils/LogUtils';
import {readSkeletons, type SpineItem} from './skeletons';
import {SpineView} from './SpineView';
import {TextButton} from './TextButton';

/** For testers: the skeletons that they have copied to the phone. */
export function SpinePreview() {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  const [backgroundViewRef, noteRoot] = useViewTag();
  const [items, setItems] = useState<SpineItem[]>([]);
  const [selected, select] = useState<SpineItem>();

  useEffect(() => {
    readSkeletons().then(setItems, (error: unknown) => Log.w('The skeletons cannot be read : ', error));
  }, []);

  return (
    <View ref={noteRoot} collapsable={false} style={styles.page}>
      <View style={styles.buttons}>
        <TouchableScale accessibilityLabel={byLang('返回', 'Back')} style={styles.back} onPress={() => leave()}>
          <Glyph name="back" size={scaleSize(30)} color={colors.white} />
        </TouchableScale>
        {items.map(item => (
          <TextButton key={item.folder} label={item.folder} onPress={() => select(item)} />
        ))}
      </View>
      {selected && (
        <SpineView
          backgroundViewRef={backgroundViewRef}
          spineItem={selected}
          closeSpineView={() => select(undefined)}
        />
      )}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, backgroundColor: colors.white},
    buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: scaleSize(8), marginTop: scaleSize(50)},
    back: {
      width: scaleSize(50),
      height: scaleSize(50),
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.deepRed,
    },
  });
