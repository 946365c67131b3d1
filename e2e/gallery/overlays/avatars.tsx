/*
 * Shows an avatar for each outfit in `suits`, then the current avatar at 0.7 of its size, in one
 * scrollable sheet that wraps.
 */
import React, {useEffect} from 'react';
import {ScrollView, StyleSheet} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {AvatarView, CurrentAvatarView} from '#/component/AvatarView';
import {suits} from '../Rabbit';
import type {Cases} from './Case';

/** A tap on one of them opens the wardrobe, which closes this sheet. */
function Avatars({close}: {close: () => void}) {
  // `addListener` returns the function that unsubscribes, and the effect hands it on as its
  // cleanup. Without that, the listener would outlive the sheet.
  useEffect(() => GLOBAL.navigator.addListener('state', close), [close]);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {suits.map(ids => (
        <AvatarView key={ids.join()} dressList={ids} />
      ))}
      <CurrentAvatarView style={styles.small} />
    </ScrollView>
  );
}

export const avatars: Cases = {Avatars: close => <Avatars close={close} />};

const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 40,
    padding: 40,
    backgroundColor: '#ffe9b8',
  },
  small: {transform: [{scale: 0.7}]},
});
