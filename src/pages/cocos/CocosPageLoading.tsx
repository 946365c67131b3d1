import React, {useEffect, useState} from 'react';
import {BackHandler, DeviceEventEmitter} from 'react-native';
import {GameLoadView} from '#/component/GameLoadView';
import {gamePhases, otherPhase, percentOf} from '#/component/GameLoadView/progress';
import {PracticeLoadingView} from '#/component/pop_up_views/views/PracticeLoadingView';
import {CocosLoadingStyle} from '#/data/DataType';
import {DeviceEvent, type DeviceEventPayload} from '#/data/EventNames';
import {useIsSeen} from '#/hooks/useIsSeen';
import {GameLoadManager} from '#/managers/GameLoadManager';
import {GameManager} from '#/managers/GameManager';
import {PracticeLoadingManager} from '#/managers/PracticeLoadingManager';
import {StoreManager} from '#/managers/StoreManager';
import {useHarmonyCocosStore} from '#/state/harmonyCocos';
import {sectionType} from './sectionType';
import {ToastLoadingProgress} from './ToastLoadingProgress';

interface Props {
  gameKey?: string;
  loadingType?: CocosLoadingStyle;
  /** Level id within the section that the engine has moved on to. */
  levelIdInSection?: number;
  isLandScape: boolean;
  /** Opacity of the engine's view: the toast-style loading view shows only while it is 0. */
  alpha: number;
  /** See `ToastLoadingProgress`. */
  autoCompleteDuration: number;
}

const {Toast, LevelEvaluation, PracticeLoading} = CocosLoadingStyle;

/** Time until the child can leave a game that doesn't start, in ms. */
const LATE_AFTER = 20_000;

const leave = () => void GameManager.getInstance().handleGameExit();

/** Whether a game is loading, and how many sections the engine has moved on to. */
function useLoading({gameKey, loadingType, levelIdInSection}: Props) {
  const start = [gameKey, loadingType, levelIdInSection].join();
  const [loading, setLoading] = useState({start: '', isVisible: false, changeGameKeyCount: 0});
  if (loading.start !== start) {
    const isVisible = Boolean(gameKey && loadingType);
    const changes = isVisible && levelIdInSection ? 1 : 0;
    setLoading({start, isVisible, changeGameKeyCount: loading.changeGameKeyCount + changes});
  }
  useEffect(() => {
    const subscription = DeviceEventEmitter.addListener(DeviceEvent.isGameReady, (isReady: boolean) => {
      setLoading(last => ({...last, isVisible: !isReady}));
      const {showHarmonyCocos, hideHarmonyCocos} = useHarmonyCocosStore.getState();
      if (isReady) showHarmonyCocos();
      else hideHarmonyCocos();
    });
    return () => {
      subscription.remove();
      // Whichever way the page went, its engine must not stay over the app.
      useHarmonyCocosStore.getState().hideHarmonyCocos();
    };
  }, []);
  return loading;
}

/** Whether the start takes too long. From then on the back key leaves the game, too. */
function useIsLate(isLoading: boolean) {
  const [isLate, setLate] = useState(false);
  const isWaiting = useIsSeen() && isLoading;
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(() => setLate(true), LATE_AFTER);
    return () => {
      clearTimeout(timer);
      setLate(false);
    };
  }, [isWaiting]);
  useEffect(() => {
    if (!isLate) return undefined;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      leave();
      return true;
    });
    return () => subscription.remove();
  }, [isLate]);
  return isLate;
}

/** Passes the overall progress of the start to the practice view. */
function PracticeProgress() {
  useEffect(() => {
    const subscription = DeviceEventEmitter.addListener(
      DeviceEvent.loadGameProgress,
      ({progress, progressType}: DeviceEventPayload['loadGameProgress']) =>
        PracticeLoadingManager.getInstance().updateProgress(
          percentOf(gamePhases[progressType] ?? otherPhase, progress),
        ),
    );
    return () => subscription.remove();
  }, []);
  return <PracticeLoadingView hide={leave} />;
}

/** Covers the game page until the game is ready, each style of loading in its own way. */
export function CocosPageLoading(props: Props) {
  const {gameKey = '', loadingType, levelIdInSection, isLandScape, alpha, autoCompleteDuration} = props;
  const {isVisible, changeGameKeyCount} = useLoading(props);
  const isLate = useIsLate(isVisible);
  const {setViewRef} = GameLoadManager.getInstance();
  if (!isVisible || !loadingType) return null;
  if (loadingType === PracticeLoading) return <PracticeProgress />;
  if (loadingType === Toast || loadingType === LevelEvaluation) {
    return (
      alpha === 0 && (
        <ToastLoadingProgress
          ref={setViewRef}
          {...{autoCompleteDuration, loadingType}}
          leave={isLate ? leave : undefined}
        />
      )
    );
  }
  return (
    <GameLoadView
      visible
      ref={setViewRef}
      type={sectionType(gameKey, StoreManager.getInstance().getMiniCourseData()?.miniCourseTree?.lessons)}
      loadingType={loadingType}
      isLandscape={isLandScape}
      isLate={isLate}
      isChangedGameKey={changeGameKeyCount >= 2 && levelIdInSection !== 0}
    />
  );
}
