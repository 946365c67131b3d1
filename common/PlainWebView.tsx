import React, {useEffect, useImperativeHandle, useLayoutEffect, useRef, useState, type Ref} from 'react';
import {AppState} from 'react-native';
import {getVersion} from 'react-native-device-info';
import {WebView, type WebViewProps} from 'react-native-webview';
import {noop} from 'es-toolkit';
import {HttpCache} from '../modules/HttpCache';
import {platform} from './platform';

export type PageHandle = Pick<WebView, 'reload' | 'injectJavaScript' | 'postMessage'> & {
  /** One page back; false when none is left. */
  goBack(): boolean;
};
/** No `onLoad`: on Android it is called for failed pages too. */
type Props = Omit<WebViewProps, 'onLoad'> & {
  ref?: Ref<PageHandle>;
  /**
   * For pages that use their own window instead of the channel: they only post messages there, or also listen there.
   */
  windowMessages?: 'posted' | 'both';
};

/** Android's channel rejects a second argument, and its web view sends the app's messages to the document. */
function forwardScript(messages: Props['windowMessages']) {
  if (!messages) return '';
  if (platform.name === 'ios') {
    return 'window.postMessage = (message, target) => window.ReactNativeWebView.postMessage(message, target);';
  }
  const listen = 'window.addEventListener = document.addEventListener.bind(document);';
  return `window.postMessage = message => window.ReactNativeWebView.postMessage(message);${messages === 'both' ? listen : ''}`;
}

/** Filters the load events, because Android also sends some that don't belong to the load of a whole page. */
function pageLoads({onLoadStart, onLoadEnd, onError}: Props, load: {hasFailed: boolean}) {
  if (platform.name === 'ios') return {onLoadStart, onLoadEnd, onError};
  return {
    // A page that adds an entry to its own history starts no load.
    onLoadStart: event => event.nativeEvent.loading && onLoadStart?.(event),
    onLoadEnd(event) {
      if ('code' in event.nativeEvent) return onLoadEnd?.(event);
      // A page that fails is first reported as loaded. The failure is the next event of the same batch.
      load.hasFailed = false;
      return void Promise.resolve().then(() => load.hasFailed || onLoadEnd?.(event));
    },
    onError(event) {
      load.hasFailed = true;
      onError?.(event);
    },
  } satisfies WebViewProps;
}

/**
 * The basis of all web pages in the app: sets the pages' permissions and the user agent, and keeps track of their
 * history.
 */
export function PlainWebView({ref, windowMessages, injectedJavaScript = '', onNavigationStateChange, ...rest}: Props) {
  const view = useRef<WebView>(null);
  const canGoBack = useRef(false);
  const [load] = useState({hasFailed: false});
  useImperativeHandle(ref, () => ({
    goBack() {
      if (canGoBack.current) view.current?.goBack();
      return canGoBack.current;
    },
    reload: () => view.current?.reload(),
    injectJavaScript: script => view.current?.injectJavaScript(script),
    postMessage: text => view.current?.postMessage(text),
  }));

  // The cleanup of a layout effect runs while the web view still exists.
  useLayoutEffect(() => {
    const shown = view.current;
    return () => shown?.stopLoading();
  }, []);
  // Only iOS sends this warning.
  useEffect(() => {
    const subscription = AppState.addEventListener('memoryWarning', () => HttpCache?.clearCache?.());
    return () => subscription.remove();
  }, []);

  const script = forwardScript(windowMessages) + injectedJavaScript;
  return (
    <WebView
      ref={view}
      // The system opens all other links.
      originWhitelist={['http://*', 'https://*', 'file://*']}
      applicationNameForUserAgent={`ZavazEdevApp/${getVersion()} /td-sdk-ios`}
      mediaPlaybackRequiresUserAction={false}
      allowsInlineMediaPlayback
      allowsBackForwardNavigationGestures
      // For iOS. On Android the host denies it.
      mediaCapturePermissionGrantType="deny"
      startInLoadingState
      // iOS needs a script whose last value it can pass to the app.
      injectedJavaScript={script && `${script} true;`}
      // Pages get their channel to the app only if there is a listener.
      onMessage={noop}
      onNavigationStateChange={state => {
        canGoBack.current = state.canGoBack;
        onNavigationStateChange?.(state);
      }}
      {...rest}
      {...pageLoads(rest, load)}
    />
  );
}
