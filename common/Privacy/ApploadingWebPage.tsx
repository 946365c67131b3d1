import React, {useEffect, useRef, useState} from 'react';
import {BackHandler, Image, Pressable, StatusBar, StyleSheet, View} from 'react-native';
import {initialWindowMetrics} from 'react-native-safe-area-context';
import {noop} from 'es-toolkit';
import {PlainWebView, type PageHandle} from '../PlainWebView';
import {scaleSize} from '../SimpleScreenUtils';
import {pictures} from '../generated/pictures';
import {isHdMode} from '../layout';
import {HBase} from './HBase';

type Props = {
  /** `title` is shown until the document has its own. */
  route: {params: {source: string; title: string}};
  navigation: {goBack(): void; setOptions(options: {gestureEnabled: boolean}): void};
};

/** Shows a document above the consent dialog, where there is no navigation stack yet. */
export const OpenDocument = ({document, onClose}: {document: Props['route']['params']; onClose(): void}) => (
  <ApploadingWebPage route={{params: document}} navigation={{goBack: onClose, setOptions: noop}} />
);

/** One web document under a header. */
export function ApploadingWebPage({route: {params}, navigation}: Props) {
  const [title, setTitle] = useState(params.title);
  /** From 0 to 1. */
  const [progress, setProgress] = useState(0);
  const page = useRef<PageHandle>(null);
  const styles = makeStyles();

  function goBack() {
    if (!page.current?.goBack()) navigation.goBack();
    return true;
  }
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', goBack);
    return () => subscription.remove();
  });

  return (
    <View style={styles.page}>
      <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
      <View style={styles.header}>
        <HBase numberOfLines={1} style={styles.title}>
          {title}
        </HBase>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="返回"
          onPress={goBack}
          style={({pressed}) => [styles.back, pressed && styles.pressed]}
        >
          <Image source={pictures.icon_back.source} style={styles.icon} />
        </Pressable>
      </View>
      <View style={styles.document}>
        <PlainWebView
          ref={page}
          source={{uri: params.source}}
          onNavigationStateChange={state => {
            // On Android, the title is the page's address until the document sets one.
            if (state.title && !state.url.endsWith(state.title)) setTitle(state.title);
            // A swipe first goes back through the document's history, and only then closes the page.
            navigation.setOptions({gestureEnabled: !state.canGoBack});
          }}
          onLoadProgress={({nativeEvent}) => setProgress(nativeEvent.progress)}
        />
        {progress > 0 && progress < 1 && <View style={[styles.progress, {width: `${progress * 100}%`}]} />}
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {...StyleSheet.absoluteFill, backgroundColor: '#ffffff'},
    header: {
      paddingTop: initialWindowMetrics?.insets.top || StatusBar.currentHeight || 20,
      backgroundColor: '#ffd325',
    },
    title: {
      marginHorizontal: scaleSize(64),
      fontSize: scaleSize(18),
      lineHeight: scaleSize(44),
      textAlign: 'center',
      color: '#1f273e',
    },
    back: {
      position: 'absolute',
      left: 0,
      bottom: 0,
      width: scaleSize(isHdMode() ? 60 : 80),
      height: scaleSize(44),
      justifyContent: 'center',
      paddingLeft: scaleSize(18),
    },
    pressed: {opacity: 0.6},
    icon: {width: scaleSize(10), height: scaleSize(18)},
    document: {flex: 1},
    progress: {position: 'absolute', top: 0, left: 0, height: scaleSize(2), backgroundColor: '#48b4ff'},
  });
