import React, {useEffect, useImperativeHandle, useMemo, useRef, useState, type Ref} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {reach} from '../network';
import {Linking} from './uiKit/Linking';

type State = {url: string; title: string; canGoBack: boolean};
type Props = {
  ref?: Ref<{goBack(): void}>;
  source: {uri: string};
  originWhitelist: string[];
  startInLoadingState?: boolean;
  onNavigationStateChange?(state: State): void;
  onLoadProgress?(event: {nativeEvent: {progress: number}}): void;
};

/** A frame. Pages come from the app's own origin, so that it can see what a phone's web view tells of them. */
export function WebView({
  ref,
  source: {uri},
  originWhitelist,
  startInLoadingState,
  onNavigationStateChange,
  onLoadProgress,
}: Props) {
  const frame = useRef<HTMLIFrameElement>(null);
  /** The shown page is the last. The browser's own history would hold those of the whole tab. */
  const history = useRef<string[]>([]);
  const [isFirst, setFirst] = useState(true);
  /** A page that is there stays when the network goes. */
  const address = useMemo(() => reach(uri, 'data:text/plain,Error loading page'), [uri]);
  const tell = (progress: number) => onLoadProgress?.({nativeEvent: {progress}});
  // eslint-disable-next-line react-hooks/exhaustive-deps -- the first page begins to load
  useEffect(() => tell(0.3), []);
  useImperativeHandle(ref, () => ({
    goBack() {
      history.current.pop();
      frame.current?.contentWindow?.location.replace(history.current.at(-1)!);
    },
  }));

  function onLoad() {
    setFirst(false);
    tell(1);
    const page = frame.current?.contentDocument;
    if (!page) return;
    if (page.URL !== history.current.at(-1)) history.current.push(page.URL);
    onNavigationStateChange?.({url: page.URL, title: page.title, canGoBack: history.current.length > 1});
    page.defaultView?.addEventListener('pagehide', () => tell(0.3));
    page.addEventListener('click', event => {
      const link = (event.target as Element).closest('a');
      if (!link || originWhitelist.some(origin => link.href.startsWith(origin.replace('*', '')))) return;
      event.preventDefault();
      void Linking.openURL(link.href);
    });
  }

  return (
    <View style={styles.page}>
      {/* eslint-disable-next-line react/iframe-missing-sandbox -- it shows the app's own pages */}
      <iframe ref={frame} title="Web page" src={address} onLoad={onLoad} style={{flex: 1, border: 0}} />
      {isFirst && startInLoadingState && <ActivityIndicator style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({page: {flex: 1}});
