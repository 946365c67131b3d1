import React, {useEffect, useRef, useState} from 'react';
import {StatusBar, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {timingOf} from '#/managers/SplashManager/rules';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {packFolder} from '../DynamicView/packFiles';
import {ErrorBoundary} from '../ErrorBoundary';
import {RemoteView} from '../RemoteView';
import {HBase} from '../StyledText/HBase';
import {TouchableScale} from '../TouchableScale';
import {useSplashScreenConfig} from './useSplashScreenConfig';

export {isSplashDebugMode, useSplashScreenConfig} from './useSplashScreenConfig';

const TICK_MS = 1000;

type Props = {
  /** Called once, by the count-down or the skip button. The view stays visible until the parent removes it. */
  onFinish: () => void;
  /** Ignored. */
  onRef?: unknown;
};

/** The start splash with its count-down, which ends it even when nothing could be drawn. */
export function AppSplashView({onFinish}: Props) {
  const styles = useStyleSheet(makeStyles);
  const insets = useSafeAreaInsets();
  const splash = useSplashScreenConfig();
  const config = splash?.config;
  const {length, skipDelay} = timingOf(config);
  const [elapsed, setElapsed] = useState(0);
  const hasEnded = useRef(false);

  function finish() {
    hasEnded.current = true;
    onFinish();
  }
  function skip() {
    if (hasEnded.current) return;
    finish();
    AnalyticsModule.appClick({$element_id: 'app-splash-view-skip', $element_content: elapsed});
  }

  // The label shows 0 for a second, so the end comes one tick after `length`.
  const onTick = useSyncedRef((ticks: number) => {
    if (hasEnded.current) return;
    if (ticks > length) finish();
    setElapsed(ticks);
  });
  useEffect(() => {
    let ticks = 0;
    const timer = setInterval(() => onTick.current(++ticks), TICK_MS);
    return () => {
      clearInterval(timer);
      AnalyticsModule.trackDebug('AppSplashView dismiss');
    };
  }, [onTick]);
  useEffect(() => {
    if (!config) return;
    AnalyticsModule.trackViewScreen('AppSplashView', 'AppSplashView', {module_name: `splashId_${config.resource_id}`});
  }, [config]);

  if (!splash) return null;
  const {animJson, isDebugMode} = splash;
  const place = {top: insets.top + scaleSize(12), right: insets.right + scaleSize(16)};
  return (
    <View style={styles.layer}>
      <StatusBar barStyle="light-content" />
      {/* Its own stacking context, so that no `zIndex` of a layout covers the button. */}
      <View style={styles.layer}>
        <ErrorBoundary fallback={null} resetKey={animJson}>
          <RemoteView jsonConfig={animJson} resourcePath={packFolder(config?.resource_id)} isDebugMode={isDebugMode} />
        </ErrorBoundary>
      </View>
      <TouchableScale
        disabled={elapsed < Math.max(skipDelay, 1)}
        hitSlop={scaleSize(8)}
        style={[styles.skip, place, elapsed < skipDelay && styles.waiting]}
        onPress={skip}
      >
        <HBase style={styles.label}>{`${byLang('跳过', 'Skip')} ${Math.max(length - elapsed, 0)} s`}</HBase>
      </TouchableScale>
    </View>
  );
}
export default AppSplashView;

/** Explains to a developer why the app stays on its splash. */
export function SplashDebugLabel() {
  const styles = useStyleSheet(makeStyles);
  const {top, left} = useSafeAreaInsets();
  return (
    <View style={[styles.debug, {top: top + scaleSize(12), left: left + scaleSize(16)}]}>
      <HBase style={styles.label}>开屏调试中</HBase>
    </View>
  );
}

function makeStyles() {
  const pill = {
    position: 'absolute',
    height: scaleSize(36),
    minWidth: scaleSize(88),
    paddingHorizontal: scaleSize(14),
    borderRadius: scaleSize(18),
    alignItems: 'center',
    justifyContent: 'center',
  } as const;
  return StyleSheet.create({
    layer: {...StyleSheet.absoluteFill, zIndex: 0, overflow: 'hidden'},
    skip: {...pill, backgroundColor: `${colors.ink}b3`},
    waiting: {opacity: 0.5},
    debug: {...pill, backgroundColor: colors.deepRed},
    label: {fontSize: scaleSize(15), color: colors.white},
  });
}
