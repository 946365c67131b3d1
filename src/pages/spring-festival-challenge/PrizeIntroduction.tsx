/*
 * Shows one prize's picture in a modal with a way to close it. It keeps no state: the caller
 * mounts it with an introduction and removes it when close is called.
 */
import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {CustomizeModal} from '#/component/CustomizeModal';
import {TouchableScale} from '#/component/TouchableScale';
import {byLang} from '#/utils';
import {clickOn, Drawn} from './parts';
import type {Introduction} from './prizes';

/** A prize's picture over the dimmed page. Its cross is a part of the picture. */
export function PrizeIntroduction({introduction, close}: {introduction: Introduction; close: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <CustomizeModal animatableVisibility>
      <View>
        <Drawn of={introduction.url} size={300} />
        <TouchableScale
          accessibilityLabel={byLang('关闭', 'Close')}
          style={styles.close}
          sensorsdataparams={clickOn('close-reward-detail', introduction.name)}
          onPress={close}
        />
      </View>
    </CustomizeModal>
  );
}

/**
 * An invisible touch area over the cross drawn at the picture's lower edge. The wrapping view is
 * as high as the picture, so bottom 0 means the picture's edge and not the screen's.
 */
const makeStyles = () =>
  StyleSheet.create({
    close: {position: 'absolute', bottom: 0, alignSelf: 'center', width: scaleSize(30), height: scaleSize(30)},
  });
