import {useCallback, useEffect, useRef, useState} from 'react';
import {StackActions} from '@react-navigation/native';
import type {WebViewProps} from 'react-native-webview';
import type {PageHandle} from '../../../../common/PlainWebView';
import {platform} from '../../../../common/platform';
import {useBackKey} from '#/hooks/useBackKey';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {EnvManager} from '#/managers/env/EnvManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {H5Module, type WebTarget} from '#/service/H5Module';
import {maskSecrets} from '#/utils/maskSecrets';
import {readyNavigator} from '#/utils/NavigationUtils';
import {useVisibility} from '../useVisibility';

/** Period of `loadingTimer`, in ms. */
const CAPTION_STEP = 300;

/** Connects a web view to the bridge, the back key and the screen's focus. `pops`: how many screens "back" closes. */
export function useWebPage(address: string, pops: number) {
  const view = useRef<PageHandle>(null);
  const [status, setStatus] = useState<'loading' | 'shown' | 'failed'>('loading');
  // Unlike the indicator, this ends with every `onLoadEnd`, even one that reports further loading.
  const [isLoadInProgress, setLoadInProgress] = useState(true);
  const [captionStep, setCaptionStep] = useState(0);
  const [load] = useState(() => ({began: Date.now(), isOver: false}));
  const [target] = useState<WebTarget>(() => ({
    injectJavaScript: script => view.current?.injectJavaScript(script),
    isWebHandleBack: false,
    debugAddress: EnvManager.getInstance().isOpenH5Debug() ? address : undefined,
  }));

  useEffect(() => {
    if (!isLoadInProgress) return undefined;
    target.loadingTimer = setInterval(() => setCaptionStep(step => step + 1), CAPTION_STEP);
    return () => clearInterval(target.loadingTimer);
  }, [isLoadInProgress, target]);

  const leave = useCallback(() => {
    if (pops > 0) readyNavigator()?.dispatch(StackActions.pop(pops));
    return pops > 0;
  }, [pops]);

  /** Returns false if there is nothing to go back to. A page claims the key in advance; its answer is not awaited. */
  const goBack = useCallback(
    (overridesPage = false) => {
      if (overridesPage) target.isWebHandleBack = false;
      void H5Module.getInstance().withRef(target).onBack();
      return target.isWebHandleBack || view.current?.goBack() || leave();
    },
    [target, leave],
  );

  useBackKey(goBack);
  useWhileFocused(() => {
    const report = (isFocused: boolean) => void H5Module.getInstance().withRef(target).onFocusEvent(isFocused);
    report(true);
    return () => report(false);
  }, [target]);

  const pageProps = {
    injectedJavaScript: useVisibility(view),
    onMessage: event => H5Module.getInstance().withRef(target).onMessage(event),
    onLoadStart() {
      target.isWebHandleBack = false;
      // The first load began earlier, with the request.
      if (load.isOver) load.began = Date.now();
      load.isOver = false;
    },
    onError() {
      // The page that handled the key is gone.
      target.isWebHandleBack = false;
      setStatus('failed');
    },
    onLoadEnd({nativeEvent}) {
      console.log('onLoadEnd', maskSecrets(nativeEvent));
      setLoadInProgress(false);
      const hasFailed = 'code' in nativeEvent;
      // HarmonyOS never reports the end of loading.
      if (hasFailed || (nativeEvent.loading && platform.name !== 'harmony')) return;
      setStatus('shown');
      // On iOS a page that changes its own history also triggers this event.
      if (load.isOver) return;
      AnalyticsModule.track('debug', {
        '#url': maskSecrets(address),
        event_timer: Date.now() - load.began,
        fail_reason: 'CommonWeb onLoadEnd succ',
      });
      load.isOver = true;
    },
  } satisfies WebViewProps;

  function reload() {
    Object.assign(load, {began: Date.now(), isOver: false});
    setStatus('loading');
    setLoadInProgress(true);
    view.current?.reload();
  }

  return {view, status, captionStep, pageProps, goBack, leave, reload};
}
