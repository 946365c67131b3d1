import React, {useEffect, useRef} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import type {BottomTabBarProps} from '@react-navigation/bottom-tabs';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {useTabBarHeight} from '#/component/BottomTabBarSub';
import {CustomTabBarButton, CustomTabColors} from '#/component/CustomTabBar';
import {TabType} from '#/data/tabTypes';
import {ExtraEvent} from '#/data/EventNames';
import {goToLogin} from '#/flows/loginRoad';
import {EventManager} from '#/managers/EventManager';
import {StoreManager} from '#/managers/StoreManager';
import {Images} from '#/resource/Images';
import {OneLoginService} from '#/service/OneLoginService';
import {useAppSelector} from '#/state/AppStore';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {showDot} from './tabs';

function Dot({type}: {type: TabType}) {
  const isShown = useAppSelector(({user}) => showDot[type]?.(user));
  const side = scaleSize_portrait(11);
  const place = {top: scaleSize_portrait(-10), right: scaleSize_portrait(2), width: side, height: side};
  return isShown && <Image source={Images.GENERAL.REDDOT.source} style={[styles.dot, place]} />;
}

/** Covers the bottom of the tab's page. */
export function TabBar({state, descriptors, navigation, insets}: BottomTabBarProps) {
  const height = useTabBarHeight();
  const loginTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(loginTimer.current), []);

  function press(type: TabType) {
    if (type.startsWith('Course')) EventManager.getInstance().sendEvent(ExtraEvent.hideCourseTabBarAnimation);
    const isGuest = !StoreManager.getInstance().getIsRegisteredUser();
    const isOpened = type.startsWith('My') && !GLOBAL.currentScreen.includes('MyTab');
    if (isGuest && isOpened && OneLoginService.canGetOneLoginToken()) {
      clearTimeout(loginTimer.current);
      loginTimer.current = setTimeout(() => goToLogin(), 300);
    }
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
    navigation.navigate(type);
  }

  return (
    <View accessibilityRole="tablist" style={[styles.bar, {height, paddingBottom: insets.bottom}]}>
      {state.routes.map(({key, name}, index) => {
        const type = name as TabType;
        return (
          <CustomTabBarButton
            key={key}
            superProps={{focused: index === state.index, onPress: () => press(type)}}
            configItem={{type, label: descriptors[key]?.options.title ?? ''}}
            isCourseTab={type === TabType.Course}
            isMyTab={type === TabType.MyTab}
            tips={<Dot type={type} />}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: 'row',
    backgroundColor: CustomTabColors.TAB_NOT_SECLECT_BACKGROUND,
    boxShadow: '0 -2px 10px rgba(31, 39, 62, 0.1)',
  },
  dot: {position: 'absolute'},
});
