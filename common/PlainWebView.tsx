import React, {useImperativeHandle, useRef, type Ref} from 'react';
import {getVersion} from 'react-native-device-info';
import {WebView, type WebViewProps} from 'react-native-webview';
import {noop} from 'es-toolkit';

export type PageHandle = Pick<WebView, 'reload' | 'injectJavaScript'> & {
  /** One page back; false when none is left. */
  goBack(): boolean;
};
type Props = WebViewProps & {ref?: Ref<PageHandle>};

/** Under every web page of the app: what pages may do, how the app names itself to them, and their history. */
export function PlainWebView({ref, onNavigationStateChange, ...rest}: Props) {
  const view = useRef<WebView>(null);
  const canGoBack = useRef(false);
  useImperativeHandle(ref, () => ({
    goBack() {
      if (canGoBack.current) view.current?.goBack();
      return canGoBack.current;
    },
    reload: () => view.current?.reload(),
    injectJavaScript: script => view.current?.injectJavaScript(script),
  }));

  return (
    <WebView
      ref={view}
      // Links to anything else go to the system.
      originWhitelist={['http://*', 'https://*', 'file://*']}
      applicationNameForUserAgent={`ZavazEdevApp/${getVersion()} /td-sdk-ios`}
      mediaPlaybackRequiresUserAction={false}
      allowsInlineMediaPlayback
      allowsBackForwardNavigationGestures
      startInLoadingState
      // Only with a listener do pages get their channel to the app.
      onMessage={noop}
      onNavigationStateChange={state => {
        canGoBack.current = state.canGoBack;
        onNavigationStateChange?.(state);
      }}
      {...rest}
    />
  );
}
