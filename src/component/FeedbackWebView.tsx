import React, {useEffect, useImperativeHandle, useState, type Ref} from 'react';
import {Animated, Easing, StyleSheet, View} from 'react-native';
import {getDeviceId, getSystemVersion, getUniqueIdSync, getVersion} from 'react-native-device-info';
import {useReducedMotion} from 'react-native-reanimated';
import {PlainWebView} from '../../common/PlainWebView';
import {platform} from '../../common/platform';
import {FEEDBACK_URL} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait, useDimensions} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CustomizeModal} from '#/component/CustomizeModal';
import {NavHeader} from '#/component/NavHeader';
import {PauseBelow} from '#/component/PauseBelow';
import type {FeedbackPanel} from '#/managers/FeedbackWebManager';
import {StoreManager} from '#/managers/StoreManager';
import {Strings} from '#/resource/Strings';

/** In ms. */
const SLIDE = 600;

/** The request that sends the user's and the device's data to the feedback service. */
function feedbackRequest() {
  const {userCode, nickname, headimgurl} = StoreManager.getInstance().getUserInfo();
  const body = {
    openid: userCode,
    nickname,
    avatar: headimgurl,
    clientInfo: getDeviceId() || '',
    clientVersion: getVersion(),
    os: platform.name,
    osVersion: getSystemVersion(),
    netType: GLOBAL.networkState?.type ?? '',
    imei: getUniqueIdSync() || '',
  };
  return {uri: FEEDBACK_URL, method: 'POST', body: JSON.stringify(body)};
}

type PanelProps = {isOpen: boolean; close(): void; onLeft(): void};

function Panel({isOpen, close, onLeft}: PanelProps) {
  const {width} = useDimensions();
  // Created once: a new request would reload the page, and the typed text would be lost.
  const [source] = useState(feedbackRequest);
  const [slide] = useState(() => new Animated.Value(0));
  const isStill = useReducedMotion();

  useEffect(() => {
    const move = Animated.timing(slide, {
      toValue: isOpen ? 1 : 0,
      duration: isStill ? 0 : SLIDE,
      easing: isOpen ? Easing.in(Easing.poly(4)) : Easing.out(Easing.poly(4)),
      useNativeDriver: true,
    });
    move.start(({finished}) => finished && !isOpen && onLeft());
    return () => move.stop();
    // Only opening and closing start the animation.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isOpen]);

  const translateX = slide.interpolate({inputRange: [0, 1], outputRange: [width, 0]});
  return (
    <CustomizeModal visible onRequestClose={close} style={styles.backdrop}>
      <PauseBelow />
      <Animated.View style={[styles.panel, {transform: [{translateX}]}]}>
        <NavHeader
          docFlow
          tintColor="rgb(0, 0, 0)"
          bgColor={colors.white}
          height={scaleSize_portrait(50)}
          title={Strings.feedbackWithHelp}
          goBack={close}
        />
        <View style={styles.page}>
          <PlainWebView source={source} />
        </View>
      </Animated.View>
    </CustomizeModal>
  );
}

/** Shows the feedback service's page above any screen. Each opening reloads the page. */
export function FeedbackWebView({ref}: {ref?: Ref<FeedbackPanel>}) {
  const [{status, visit}, setState] = useState({status: 'hidden' as 'hidden' | 'open' | 'leaving', visit: 0});
  const [panel] = useState(() => ({
    show: () => setState(now => (now.status === 'open' ? now : {status: 'open', visit: now.visit + 1})),
    hide: () => setState(now => (now.status === 'open' ? {...now, status: 'leaving'} : now)),
    onLeft: () => setState(now => (now.status === 'leaving' ? {...now, status: 'hidden'} : now)),
  }));
  useImperativeHandle(ref, () => panel, [panel]);
  if (status === 'hidden') return null;
  return <Panel key={visit} isOpen={status === 'open'} close={panel.hide} onLeft={panel.onLeft} />;
}

const styles = StyleSheet.create({
  backdrop: {backgroundColor: 'transparent'},
  panel: {width: '100%', height: '100%', backgroundColor: colors.white},
  page: {flex: 1},
});
