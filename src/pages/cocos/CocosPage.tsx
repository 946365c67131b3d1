import React, {useEffect, useState} from 'react';
// eslint-disable-next-line no-restricted-imports -- the engine's view also has to be fitted in HD, whose size never changes
import {Dimensions, StyleSheet, View} from 'react-native';
import {useNavigation, useRoute} from '@react-navigation/native';
import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import {askPhone} from '../../../common/askPhone';
import {platform} from '../../../common/platform';
import {listenToHost} from '../../../common/listenToHost';
import {CocosRotate} from '#/common/screenRecords';
import {CocosView, CocosViewModule} from '#/component/Cocos';
import {DebugOverlayEntry} from '#/component/DebugOverlayEntry';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {CocosLoadingStyle} from '#/data/DataType';
import {TaskCond} from '#/data/EventNames';
import type {RouteParams} from '#/data/routes';
import type {GamePageParams} from '#/data/types/game';
import {useIsInFront} from '#/hooks/useIsInFront';
import {useIsSeen} from '#/hooks/useIsSeen';
import {useTestersTools} from '#/managers/env/testersTools';
import {GameManager} from '#/managers/GameManager';
import {TaskManager} from '#/managers/TaskManager';
import {engineRun} from '#/service/engine/engineRun';
import {useHarmonyCocosStore} from '#/state/harmonyCocos';
import {AsyncTaskQueue} from '#/utils/AsyncTaskQueue';
import {Log} from '#/utils/LogUtils';
import {CocosPageLoading} from './CocosPageLoading';
import {fitEngineView, runGame} from './runGame';
import {TimeLimit} from './TimeLimit';

type Props = NativeStackScreenProps<RouteParams, 'Cocos'>;

/** Never rejects, because the next games wait for its end. */
async function start(game: GamePageParams, isCurrentStart: () => boolean) {
  try {
    await runGame(game, isCurrentStart);
  } catch (error) {
    Log.e('CocosPage start error : ', error);
    // Without this warning the user couldn't leave the page.
    if (isCurrentStart()) GameManager.getInstance().handleGameDownloadError(error);
  }
}

/**
 * Starts the game that the page was opened for, after those of earlier pages, and ends it with the page. The engine
 * runs only while the child sees the page.
 */
function useGame(params: GamePageParams | undefined) {
  const [opened] = useState(params);
  const [isCurrentStart] = useState(() => GameManager.getInstance().startStamp());
  const isSeen = useIsSeen();
  useEffect(() => {
    // The page of a newer game may already have resumed the engine.
    if (!isCurrentStart()) return;
    void askPhone(() => (isSeen ? CocosViewModule?.onResume?.() : CocosViewModule?.onPause?.()));
  }, [isSeen, isCurrentStart]);
  useEffect(() => {
    void TaskManager.getInstance().sendTask(TaskCond.CocosPageEnter);
    if (opened?.gameKey) AsyncTaskQueue.getInstance().add(() => start(opened, isCurrentStart), 'cocos');
    return () => void GameManager.getInstance().handleGamePageClosed(isCurrentStart);
  }, [opened, isCurrentStart]);
}

/** 0 until the game has loaded. */
function useEngineAlpha() {
  const [alpha, setAlpha] = useState(0);
  useEffect(() => {
    const subscription = listenToHost(
      'CocosViewModule',
      'CocosGameEvent',
      ({kind}) => kind === 'loaded' && engineRun.accepts(kind) && setAlpha(1),
    );
    return () => subscription.remove();
  }, []);
  return alpha;
}

/** The game engine's screen. It is left only through the game's own exit. */
export function CocosPage() {
  const navigation = useNavigation<Props['navigation']>();
  const route = useRoute<Props['route']>();
  // Without parameters the page shows an empty engine.
  const {
    gameKey = '',
    isLandScape = false,
    loadingType,
    levelIdInSection,
  }: Partial<GamePageParams> = route.params ?? {};
  const alpha = useEngineAlpha();
  const hasTestersTools = useTestersTools();
  // On HarmonyOS the engine lies over the whole app, in `CocosPageOverlay`.
  const holdsEngine = platform.name !== 'harmony';
  const isInFront = useIsInFront();
  useEffect(() => (isInFront ? undefined : useHarmonyCocosStore.getState().coverHarmonyCocos()), [isInFront]);

  useEffect(() => {
    const viewProps = {navigation, route};
    CocosRotate.viewProps = viewProps;
    return () => {
      if (CocosRotate.viewProps === viewProps) CocosRotate.viewProps = undefined;
    };
  }, [navigation, route]);
  useGame(route.params);
  useEffect(() => {
    const subscription = Dimensions.addEventListener('change', () => void fitEngineView());
    return () => subscription.remove();
  }, []);

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar hidden />
      {holdsEngine && <CocosView alpha={alpha} style={StyleSheet.absoluteFill} />}
      <CocosPageLoading
        {...{gameKey, isLandScape, loadingType, levelIdInSection, alpha}}
        autoCompleteDuration={loadingType === CocosLoadingStyle.LevelEvaluation ? 3000 : 0}
      />
      <TimeLimit gameKey={gameKey} isLandScape={isLandScape} />
      {holdsEngine && hasTestersTools && <DebugOverlayEntry />}
    </View>
  );
}

const styles = StyleSheet.create({page: {flex: 1}});
