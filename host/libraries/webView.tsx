import React, {useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type ReactNode, type Ref} from 'react';
import {ActivityIndicator, StyleSheet, Text, View} from 'react-native';
import {reach} from '../network';
import {device} from './device';
import {isFile, reportedAddress, servedAddress} from './outside';
import {Linking} from './uiKit/Linking';

type State = {url: string; title: string; canGoBack: boolean; loading: boolean};
type Failure = {code: number; description: string};
type Source = {uri: string; method?: string; body?: string};
type Listener<Facts> = (event: {nativeEvent: Facts}) => void;
type Props = {
  ref?: Ref<{
    goBack(): void;
    reload(): void;
    stopLoading(): void;
    injectJavaScript(script: string): void;
    postMessage(text: string): void;
  }>;
  source: Source;
  originWhitelist: string[];
  applicationNameForUserAgent?: string;
  allowFileAccess?: boolean;
  mediaCapturePermissionGrantType?: string;
  injectedJavaScript?: string;
  startInLoadingState?: boolean;
  renderError?(): ReactNode;
  onNavigationStateChange?(state: State): void;
  onLoadStart?: Listener<State>;
  onLoadProgress?: Listener<{progress: number}>;
  onLoad?: Listener<State>;
  /** Comes after a failure too. */
  onLoadEnd?: Listener<State | (State & Failure)>;
  onError?: Listener<State & Failure>;
  onMessage?: Listener<{data: string; url: string}>;
};
type Page = Window & typeof globalThis;

const FAILURE: Failure = {code: -1, description: 'Error loading page'};

/** On iOS a path names a file in the app's bundle. Android shows files only with `allowFileAccess`. */
function findPage(given: string, allowFileAccess = false) {
  const isIos = device.settings.platform === 'ios';
  const address = isIos && /^[\w-]+\//.test(given) ? `file:///android_asset/${given}` : given;
  // On a phone a malformed address fails to load; the browser would throw.
  const isRefused = !URL.canParse(address, location.href) || (isFile(address) && !isIos && !allowFileAccess);
  return isRefused ? '/no-such-page' : address;
}

/** Phones send a body that has no type as a form's. */
async function post({uri, body = ''}: Source) {
  const headers = {'content-type': 'application/x-www-form-urlencoded'};
  try {
    return await (await fetch(uri, {method: 'POST', headers, body})).text();
  } catch {
    return undefined;
  }
}

/** If an address contains a forbidden character, React Native on iOS escapes all of it, including existing escapes. */
function readSource(uri: string) {
  const isValid = /^([\w\-.~:/?#[\]@!$&'()*+,;=]|%[\da-f]{2})*$/i.test(uri);
  return isValid || device.settings.platform !== 'ios' || !uri.includes('://') ? uri : encodeURI(uri);
}

/** Converts a page's message as its channel to the app does. On Android it must be a single text. */
function textOf(data: unknown, others: unknown[]) {
  if (device.settings.platform === 'ios') return String(data);
  if (typeof data !== 'string' || others.length > 0) throw new TypeError('postMessage takes one text.');
  return data;
}

/**
 * A web view as a frame. Its pages have the app's origin and send "pagestart" (`backend/files.ts`), so that this
 * component can set them up as a phone's web view does. A page that loads without this event counts as failed.
 */
export function WebView({ref, source, startInLoadingState, renderError, ...props}: Props) {
  const {uri} = source;
  const frame = useRef<HTMLIFrameElement>(null);
  const [status, setStatus] = useState<'first' | 'shown' | 'failed'>('first');
  const [visit] = useState(() => ({
    /** The last entry is the current page. The browser's own history has the pages of the whole tab. */
    history: [] as string[],
    hasStarted: false,
  }));
  const page = () => (frame.current?.contentDocument?.defaultView ?? undefined) as Page | undefined;

  function stateNow(loading: boolean): State {
    const {history} = visit;
    return {url: history.at(-1)!, title: page()?.document.title ?? '', canGoBack: history.length > 1, loading};
  }
  function enter(address: string) {
    if (address !== visit.history.at(-1)) visit.history.push(address);
  }
  /** `isCached`: the page was shown before, and comes from the cache even without a network. */
  function load(given: string, isCached = false) {
    const address = findPage(given, props.allowFileAccess);
    enter(reportedAddress(new URL(address, location.href).href));
    props.onLoadProgress?.({nativeEvent: {progress: 0.3}});
    const served = servedAddress(address);
    frame.current?.contentWindow?.location.replace(isCached ? served : reach(served));
  }

  /** Replaces the frame's empty page by the reply, under the address of the request. */
  async function loadPosted() {
    const text = await post(source);
    const shown = page();
    if (!shown) return;
    if (text === undefined) return load('/no-such-page');
    shown.document.open();
    shown.history.replaceState(null, '', servedAddress(uri));
    shown.document.write(text);
    shown.document.close();
  }

  function goBack() {
    if (visit.history.length < 2) return;
    visit.history.pop();
    load(visit.history.at(-1)!, true);
  }

  useImperativeHandle(ref, () => ({
    goBack,
    reload() {
      // The browser ignores a second request for the page that it is waiting for.
      page()?.stop();
      load(visit.history.at(-1)!);
    },
    stopLoading: () => page()?.stop(),
    injectJavaScript: script => page()?.eval(script),
    postMessage(text) {
      const target = device.settings.platform === 'ios' ? 'window' : 'document';
      page()?.eval(`${target}.dispatchEvent(new MessageEvent('message', {data: ${JSON.stringify(text)}}))`);
    },
  }));

  const onPost = useEffectEvent((data: string, url: string) => props.onMessage?.({nativeEvent: {data, url}}));
  const onClick = useEffectEvent((event: MouseEvent) => {
    const address = (event.target as Element).closest('a')?.href;
    if (!address || event.defaultPrevented) return;
    event.preventDefault();
    if (props.originWhitelist.some(origin => address.startsWith(origin.replace('*', '')))) load(address);
    else Linking.openURL(address).catch((error: unknown) => console.warn('Error opening URL: ', error));
  });
  const onOwnBack = useEffectEvent(goBack);

  function reportStart(state: State) {
    props.onLoadStart?.({nativeEvent: state});
    props.onNavigationStateChange?.(state);
  }
  function reportFinish(state: State) {
    props.onLoad?.({nativeEvent: state});
    props.onLoadEnd?.({nativeEvent: state});
    props.onNavigationStateChange?.(state);
  }
  function reportFailure(state: State) {
    // Android's library first sends the event of a page that has loaded.
    if (device.settings.platform !== 'ios') reportFinish(state);
    props.onError?.({nativeEvent: {...state, ...FAILURE}});
    props.onLoadEnd?.({nativeEvent: {...state, ...FAILURE}});
  }
  /** A page has changed its history without a load. Android reports a start, iOS an end. */
  const onOwnEntry = useEffectEvent((address: string, isNew: boolean) => {
    if (!isNew) visit.history.pop();
    enter(reportedAddress(address));
    (device.settings.platform === 'ios' ? reportFinish : reportStart)(stateNow(false));
  });
  const onPageStart = useEffectEvent(() => {
    const started = page()!;
    const {href} = started.location;
    visit.hasStarted = true;
    enter(reportedAddress(href));
    Object.assign(started, {
      ReactNativeWebView: {
        postMessage: (data: unknown, ...others: unknown[]) => onPost(textOf(data, others), reportedAddress(href)),
      },
      // Requests of the page also use the phone's network.
      fetch: (address: string, init?: RequestInit) => fetch(new URL(address, href), init),
    });
    Object.defineProperties(started.navigator, {
      userAgent: {value: `${navigator.userAgent} ${props.applicationNameForUserAgent}`, configurable: true},
      // The phone's own language, which is that of the installed app.
      language: {value: device.settings.build === 'zh' ? 'zh-CN' : 'en-US', configurable: true},
    });
    Object.defineProperty(started.history, 'back', {value: () => onOwnBack(), configurable: true});
    for (const name of ['pushState', 'replaceState'] as const) {
      const change = started.history[name];
      started.history[name] = (...entry) => {
        change.apply(started.history, entry);
        onOwnEntry(started.location.href, name === 'pushState');
      };
    }
    started.addEventListener('click', onClick);
    reportStart(stateNow(true));
  });
  const onSource = useEffectEvent(() => {
    if (source.method?.toUpperCase() === 'POST') void loadPosted();
    else load(readSource(uri));
  });
  useEffect(() => {
    const element = frame.current!;
    const listener = () => onPageStart();
    element.addEventListener('pagestart', listener);
    onSource();
    return () => element.removeEventListener('pagestart', listener);
  }, [uri]);

  function onLoad() {
    // The empty page of a new frame.
    if (page()?.location.href === 'about:blank') return;
    const isThere = visit.hasStarted;
    visit.hasStarted = false;
    if (isThere && props.injectedJavaScript) page()?.eval(props.injectedJavaScript);
    const state = stateNow(false);
    setStatus(isThere ? 'shown' : 'failed');
    props.onLoadProgress?.({nativeEvent: {progress: 1}});
    if (isThere) reportFinish(state);
    else reportFailure(state);
  }

  // Android's host grants it to no page; on iOS the app chooses.
  const isDenied = device.settings.platform !== 'ios' || props.mediaCapturePermissionGrantType === 'deny';
  return (
    <View style={styles.page}>
      {/* eslint-disable-next-line react/iframe-missing-sandbox -- it shows the app's own pages */}
      <iframe
        ref={frame}
        title="Web page"
        allow={isDenied ? "camera 'none'; microphone 'none'" : undefined}
        onLoad={onLoad}
        style={{flex: 1, border: 0, minHeight: 0}}
      />
      {status === 'first' && startInLoadingState && <ActivityIndicator style={StyleSheet.absoluteFill} />}
      {status === 'failed' && (renderError?.() ?? <Text style={styles.failure}>{FAILURE.description}</Text>)}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  failure: {...StyleSheet.absoluteFill, padding: 20, backgroundColor: '#ffffff'},
});
