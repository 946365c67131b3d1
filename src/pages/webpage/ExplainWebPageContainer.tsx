import React from 'react';
import {StyleSheet, View} from 'react-native';
import {isHdMode} from '#/common/ScreenUtils';
import {GameLoadView} from '#/component/GameLoadView';
import {GameLoadManager} from '#/managers/GameLoadManager';
import {ExplainWebPage} from './ExplainWebPage';

/** The explanation of a formula, under the loading view that games have. */
export function ExplainWebPageContainer() {
  return (
    <View style={styles.screen}>
      <ExplainWebPage />
      <GameLoadView ref={GameLoadManager.getInstance().setViewRef} visible type={0} isLandscape={isHdMode()} />
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});
