import React, {useState} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {useRoute} from '@react-navigation/native';
import {once} from 'es-toolkit';
import {PlainWebView} from '../../../../common/PlainWebView';
import {scaleSize, scaleSize_landscape, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BottomTabBarSub} from '#/component/BottomTabBarSub';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Glyph} from '#/component/Glyph';
import {NavHeader} from '#/component/NavHeader';
import {BikeLoading} from '#/component/NetworkRequestWrapper/views/BikeLoading';
import {TouchableScale} from '#/component/TouchableScale';
import type {WebPageParams} from '#/data/types/navigation';
import {discoverPage} from '#/data/webPages';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {byLang} from '#/utils';
import {isOwnOrigin, isWebAddress} from '#/utils/isOwnOrigin';
import {CommonWebRotate} from '../CommonWebRotate';
import {PageError} from '../PageError';
import {pageAddress} from './pageAddress';
import {useWebPage} from './useWebPage';

const BLACK = '#000000';

type Props = {
  params: WebPageParams;
  /** Embedded in a tab, where there is no screen to leave. */
  isComponent?: boolean;
};

function useLandscapeRecord(params: WebPageParams) {
  useWhileFocused(() => {
    if (params.isLandscape) CommonWebRotate.viewProps = params;
    return () => {
      if (CommonWebRotate.viewProps === params) CommonWebRotate.viewProps = undefined;
    };
  }, [params]);
}

function WebPage({params, isComponent}: Props) {
  const {source, title, bgcolor, tintColor = BLACK, docFlow, isFullScreen, presentation, popPages = 1} = params;
  const [{address, debugText}] = useState(() => pageAddress(source));
  const {view, status, captionStep, pageProps, goBack, leave, reload} = useWebPage(address, isComponent ? 0 : popPages);
  const [close] = useState(() => once(leave));
  // A foreign page can add entries to its history faster than the arrow goes back.
  const hasClose = /modal/i.test(presentation ?? '') || !isOwnOrigin(source);
  useLandscapeRecord(params);
  const sheetWidth = params.isLandscape && params.landscapeWidth;
  // Until the page has loaded, a header without a background of its own is on white.
  const tint = status !== 'shown' && (!bgcolor || bgcolor === 'transparent') ? BLACK : tintColor;
  const styles = useStyleSheet(makeStyles);

  return (
    <View style={styles.ground}>
      <View style={[styles.sheet, sheetWidth ? {width: scaleSize_landscape(sheetWidth)} : undefined]}>
        {isComponent ? (
          <FocusAwareStatusBar barStyle={tint === BLACK ? 'dark-content' : 'light-content'} />
        ) : (
          <NavHeader
            title={typeof title === 'number' ? String(title) : title}
            tintColor={tint}
            bgColor={bgcolor}
            docFlow={docFlow}
            zIndex={1}
            goBack={() => goBack(true)}
          >
            {hasClose && (
              <TouchableScale
                accessibilityLabel={byLang('关闭', 'Close')}
                activeScale={0.85}
                style={styles.close}
                onPress={close}
              >
                <Glyph name="close" size={scaleSize(22)} color={tint} />
              </TouchableScale>
            )}
          </NavHeader>
        )}
        <View style={styles.page}>
          <PlainWebView
            ref={view}
            source={{uri: address}}
            startInLoadingState={false}
            renderError={() => (
              <PageError reload={reload} style={{marginTop: scaleSize_portrait(isFullScreen ? 20 : 10)}} />
            )}
            {...pageProps}
          />
          {status === 'loading' && (
            <View accessibilityRole="progressbar" style={styles.loading}>
              <BikeLoading captionStep={captionStep} />
            </View>
          )}
          {debugText !== '' && (
            <View style={styles.debug}>
              <Text style={styles.debugText}>{debugText}</Text>
            </View>
          )}
        </View>
        {isComponent && <BottomTabBarSub />}
      </View>
    </View>
  );
}

/** One web page, connected to the app by the bridge. */
export function CommonWebPage({isComponent}: Pick<Props, 'isComponent'>) {
  const route = useRoute();
  // Web pages and links can open this route too, with any parameters.
  const given: Partial<WebPageParams> = route.params ?? {};
  const isDiscover = route.name === 'Discover';
  const usual = isDiscover ? discoverPage() : {source: 'about:blank'};
  const {source} = given;
  // "Discover" shows no foreign page, because a tab can't be closed.
  const isAllowed = isWebAddress(source) && (!isDiscover || isOwnOrigin(source));
  const params = {...usual, ...given, source: isAllowed ? source : usual.source};
  // Navigating to the open route with another source loads a new page.
  return <WebPage key={params.source} params={params} isComponent={isComponent} />;
}

/** As the screen of a tab. */
export const CommonWebTab = () => <CommonWebPage isComponent />;

const makeStyles = () =>
  StyleSheet.create({
    ground: {flex: 1, alignItems: 'center', backgroundColor: `${colors.ink}d9`},
    sheet: {flex: 1, width: '100%', maxWidth: '100%', backgroundColor: colors.white},
    page: {flex: 1},
    loading: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.cloud,
    },
    close: {width: scaleSize(52), height: scaleSize(44), alignItems: 'center', justifyContent: 'center'},
    debug: {position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none'},
    debugText: {fontSize: 10, color: colors.red},
  });
