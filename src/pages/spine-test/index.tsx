import React, {useEffect, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {noop} from 'es-toolkit';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {useViewTag} from '#/hooks/useViewTag';
import {readGreetingFile} from '#/managers/GreetPopupListManager/table';
import {TextButton} from '#/pages/spine-preview/TextButton';
import {Log} from '#/utils/LogUtils';
import {openDialog} from '#/utils/NavigationUtils';

type Entry = {greetId: number; greetDescription: string};

/** Rejects when one of the greetings is malformed. */
async function readGreetings(): Promise<Entry[]> {
  const {animations} = await readGreetingFile();
  return Object.entries(animations).map(([id, {name, actions}]) => ({
    greetId: Number(id),
    greetDescription: `${name}_${actions[0]!.description}`,
  }));
}

/** For testers: opens any greeting of the pack. */
export function SpineTest() {
  const styles = useStyleSheet(makeStyles);
  const [backgroundViewRef, noteRoot] = useViewTag();
  const [greetings, setGreetings] = useState<Entry[]>([]);

  useEffect(() => {
    readGreetings().then(setGreetings, (error: unknown) => Log.w('The greetings cannot be listed : ', error));
  }, []);

  return (
    <View ref={noteRoot} collapsable={false} style={styles.page}>
      <ScrollView style={styles.list} contentContainerStyle={styles.buttons}>
        {greetings.map(({greetId, greetDescription}) => (
          <TextButton
            key={greetId}
            label={greetDescription}
            onPress={() => openDialog({type: 'Welcome', data: {backgroundViewRef, greetId}, callback: noop})}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, backgroundColor: colors.white},
    list: {marginVertical: scaleSize(50)},
    buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: scaleSize(8)},
  });
