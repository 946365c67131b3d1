import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {SafeAreaProvider, initialWindowMetrics} from 'react-native-safe-area-context';
import {Provider} from 'react-redux';
import {CocosViewModule} from '../../modules/CocosViewModule';
import {askPhone} from '../../common/askPhone';
import {Update} from '../../common/update';
import {TaskCond} from '#/data/EventNames';
import type {TabConfig} from '#/data/types/resources';
import {AppSplashView, SplashDebugLabel, isSplashDebugMode} from '#/component/AppSplashView';
import {ErrorBoundary} from '#/component/ErrorBoundary';
import {OverFullScreen} from '#/component/OverFullScreen';
import {ScreenShotView} from '#/component/ScreenShotView';
import {VideoExplain} from '#/component/VideoExplain';
import {useStart} from '#/hooks/useStart';
import {AppStateManager} from '#/managers/AppStateManager';
import {NavigatorManager} from '#/managers/NavigatorManager';
import {TaskManager} from '#/managers/TaskManager';
import {AppNavigator} from '#/Navigator';
import {DEFAULT_TABS} from '#/Navigator/TabConfigContext';
import {AppLoadingPageNew} from '#/pages/AppLoadingPageNew';
import {CocosPageOverlay} from '#/pages/cocos/CocosPageOverlay';
import {CocosModule} from '#/service/CocosModule';
import {store} from '#/state/DataStore';
import {delay} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {GraphqlProvider} from './GraphqlProvider';
import {TouchMarker} from './TouchMarker';
import {isSplashDue, launch, prepareNavigation, remainingLogoTime} from './start';
import {useExitByBackKey} from './useExitByBackKey';

/**
 * Root of the business package: runs the start phases up to the first screen. A failed step is logged, and the next
 * begins. The navigation mounts hidden below the loading page and the splash, which are removed once it is ready.
 */
export function App() {
  const [isLoading, setLoading] = useState(false);
  const [tabConfig, setTabConfig] = useState<TabConfig>();
  const [splash, setSplash] = useState<{isDebugMode: boolean; onFinish: () => void}>();
  useExitByBackKey();

  useStart(async () => {
    Update.logEnd();
    await logFailure('The launch', launch);
    setLoading(true);
  });

  /** Resolves when the splash has ended; in its debug mode, never. */
  function playSplash() {
    const isDebugMode = isSplashDebugMode();
    return new Promise<void>(resolve => setSplash({isDebugMode, onFinish: () => isDebugMode || resolve()}));
  }

  async function showNavigation() {
    const tabs = await logFailure('Preparing the navigation', prepareNavigation);
    const hasSplash = await isSplashDue();
    await delay(remainingLogoTime());
    if (hasSplash) await playSplash();
    void TaskManager.getInstance().sendTask(TaskCond.WillShowNavigation);
    setTabConfig(tabs ?? DEFAULT_TABS);
    void TaskManager.getInstance().sendTask(TaskCond.ShowNavigation);
  }

  async function revealNavigation() {
    await delay(50);
    setLoading(false);
    void askPhone(() => CocosViewModule?.setLoadingPageMount?.());
    void askPhone(() => CocosViewModule?.appLoadEnd?.());
    await delay(50);
    setSplash(undefined);
  }

  return (
    <TouchMarker>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <Provider store={store}>
          {tabConfig && (
            <GraphqlProvider>
              <View style={[styles.navigation, isLoading && styles.unseen]}>
                <AppNavigator
                  tabConfig={tabConfig}
                  onStateChange={state => AppStateManager.getInstance()._onNavigationStateChange(state)}
                  onRef={navigator => {
                    NavigatorManager.getInstance().setNavigator(navigator);
                    CocosModule.registerNavigator(navigator);
                    void revealNavigation();
                  }}
                />
              </View>
              <ErrorBoundary fallback={null}>
                <CocosPageOverlay />
              </ErrorBoundary>
              <OverFullScreen isRoot />
              <VideoExplain />
              <ErrorBoundary fallback={null}>
                <ScreenShotView visible={false} />
              </ErrorBoundary>
            </GraphqlProvider>
          )}
          {isLoading && <AppLoadingPageNew onLoadingFinish={() => void showNavigation()} />}
          {splash && <AppSplashView onFinish={splash.onFinish} />}
          {splash?.isDebugMode && <SplashDebugLabel />}
        </Provider>
      </SafeAreaProvider>
    </TouchMarker>
  );
}

const styles = StyleSheet.create({
  navigation: {flex: 1},
  unseen: {opacity: 0},
});
