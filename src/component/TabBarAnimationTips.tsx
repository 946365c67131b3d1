import React, {useState} from 'react';
import {Image} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {ExtraEvent} from '#/data/EventNames';
import {useEvent} from '#/hooks/useEvent';
import {pictures} from '#/resource/generated';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {bob, Keyframes} from './Keyframes';

export const useIsShowTabBarAnimationTips = () =>
  useState(() => GLOBAL.shortLang === 'zh' && !LocalStorageHelper.miniCourseTabBarAnimation);

/** Points to the course tab until the user has pressed that tab once. */
export function TabBarAnimationTips() {
  const [isShown, setShown] = useIsShowTabBarAnimationTips();
  useEvent(ExtraEvent.hideCourseTabBarAnimation, () => {
    LocalStorageHelper.miniCourseTabBarAnimation = true;
    setShown(false);
  });

  return (
    isShown && (
      <Keyframes
        frames={bob(scaleSize_portrait(10))}
        duration={1000}
        loop="alternate"
        style={{position: 'absolute', top: scaleSize_portrait(-50), left: scaleSize_portrait(-26)}}
      >
        <Image
          source={pictures.tab_tips.source}
          accessibilityLabel="来这里学"
          style={{width: scaleSize_portrait(97), height: scaleSize_portrait(36)}}
        />
      </Keyframes>
    )
  );
}
