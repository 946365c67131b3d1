import React, {useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {type PageHandle, PlainWebView} from '../../../common/PlainWebView';
import {settings} from '../../../common/settings';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H20, TouchableScale} from '#/component';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Glyph} from '#/component/Glyph';
import type {RouteParams} from '#/data/routes';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {H5Module, type WebTarget} from '#/service/H5Module';
import {byLang} from '#/utils';
import {PageError} from './PageError';

/** The web view as the bridge's target, and whether its page handles the back key. */
function useTarget() {
  const view = useRef<PageHandle>(null);
  const [hasBackKey, setHasBackKey] = useState(false);
  const [target] = useState<WebTarget>(() => {
    let isTaken = false;
    return {
      injectJavaScript: script => view.current?.injectJavaScript(script),
      // Set by the bridge on behalf of the page.
      get isWebHandleBack() {
        return isTaken;
      },
      set isWebHandleBack(isNowTaken) {
        isTaken = isNowTaken;
        setHasBackKey(isNowTaken);
      },
    };
  });
  return {view, target, hasBackKey};
}

/** A questionnaire for parents. Its page can handle the back key for its steps; the close button always leaves. */
export function UserResearch() {
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams, 'UserResearch'>>();
  const {params} = useRoute<RouteProp<RouteParams, 'UserResearch'>>();
  const {view, target, hasBackKey} = useTarget();
  const [title, setTitle] = useState(params?.title);
  const [_canGoBack, setCanGoBack] = useState(false);
  /** From 0 to 1. */
  const [progress, setProgress] = useState(0);
  const [reloads, setReloads] = useState(0);
  const {top} = useInitialSafeAreaInsets();
  const styles = useStyleSheet(makeStyles);

  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => {
        // The page cannot prevent closing or a sign-out.
        if (target.isWebHandleBack && ['GO_BACK', 'POP'].includes(event.data.action.type)) event.preventDefault();
        void H5Module.getInstance().withRef(target).onBack();
      }),
    [navigation, target],
  );
  useEffect(() => {
    // iOS would complete the swipe before the page could handle it.
    navigation.setOptions({gestureEnabled: !_canGoBack && !hasBackKey});
  }, [navigation, _canGoBack, hasBackKey]);

  const giveKeyBack = () => void (target.isWebHandleBack = false);
  const reload = () => setReloads(reloads + 1);
  return (
    <View style={[styles.screen, {paddingTop: top}]}>
      <FocusAwareStatusBar barStyle="dark-content" />
      <View style={styles.header}>
        <H20 numberOfLines={1} style={styles.title}>
          {title}
        </H20>
        <TouchableScale
          accessibilityLabel={byLang('关闭', 'Close')}
          style={styles.close}
          onPress={() => navigation.navigate('Main')}
        >
          <Glyph name="close" size={scaleSize_portrait(16)} color="#ccc" />
        </TouchableScale>
      </View>
      <View style={styles.page}>
        <PlainWebView
          key={reloads}
          ref={view}
          source={{uri: `${settings.cdn.default}h5/landing/UserResearch/user-research/index.html`}}
          allowFileAccess
          allowFileAccessFromFileURLs
          renderError={() => <PageError reload={() => view.current?.reload()} />}
          onMessage={event => H5Module.getInstance().withRef(target).onMessage(event)}
          onLoadStart={giveKeyBack}
          onError={giveKeyBack}
          onLoadProgress={({nativeEvent}) => setProgress(nativeEvent.progress)}
          onNavigationStateChange={state => {
            // Android reports the address as the title until the document has one.
            if (state.title && !state.url.endsWith(state.title)) setTitle(state.title);
            setCanGoBack(state.canGoBack);
          }}
          onContentProcessDidTerminate={reload}
          onRenderProcessGone={reload}
        />
        {progress > 0 && progress < 1 && <View style={[styles.progress, {width: `${progress * 100}%`}]} />}
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    screen: {flex: 1, backgroundColor: colors.white},
    header: {height: scaleSize_portrait(45), justifyContent: 'center'},
    title: {marginHorizontal: scaleSize_portrait(52), textAlign: 'center', color: 'black'},
    close: {
      position: 'absolute',
      right: scaleSize_portrait(15),
      width: scaleSize_portrait(30),
      height: scaleSize_portrait(30),
      borderRadius: scaleSize_portrait(15),
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.paper,
    },
    page: {flex: 1},
    progress: {
      position: 'absolute',
      top: 0,
      left: 0,
      height: scaleSize_portrait(2),
      backgroundColor: 'rgb(0,173,69)',
    },
  });
