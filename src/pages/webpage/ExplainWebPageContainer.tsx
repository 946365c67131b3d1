import React, {useMemo} from 'react';
import {StyleSheet, View} from 'react-native';
import {bindActionCreators} from '@reduxjs/toolkit';
import {isHdMode} from '#/common/ScreenUtils';
import {GameLoadView} from '#/component/GameLoadView';
import {GameLoadManager} from '#/managers/GameLoadManager';
import {toggleBGM} from '#/state/actions/GameActions';
import {useAppDispatch, useAppSelector} from '#/state/AppStore';
import {ExplainWebPage} from './ExplainWebPage';

/** The explanation of a formula, under the loading view that games have. */
export function ExplainWebPageContainer() {
  const game = useAppSelector(state => state.game);
  const dispatch = useAppDispatch();
  const gameActions = useMemo(() => bindActionCreators({toggleBGM}, dispatch), [dispatch]);
  return (
    <View style={styles.screen}>
      <ExplainWebPage game={game} gameActions={gameActions} />
      <GameLoadView ref={GameLoadManager.getInstance().setViewRef} visible type={0} isLandscape={isHdMode()} />
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});
