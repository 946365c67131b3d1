import React from 'react';
import type {ImageStyle, StyleProp} from 'react-native';
import {Config} from '#/common/Config';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {Image} from '#/component/AppImage';
import {TouchableScale} from '#/component/TouchableScale';
import type {Banner} from '#/data/types/popup';
import {goToLogin} from '#/flows/loginRoad';
import {useTimerEffect} from '#/hooks/CommonHooks';
import {EnvManager} from '#/managers/env/EnvManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {byLang} from '#/utils';

type Props = {banner: Banner; style?: StyleProp<ImageStyle>};

const MINUTE = 60_000;

export const defaultBannerSize = () => ({width: scaleSize_portrait(340), height: scaleSize_portrait(90)});

function open({id, url}: Banner) {
  AnalyticsModule.clickEvent({eventName: 'Banner', eventDetail: String(id)});
  if (url.includes('login')) goToLogin();
  else void UrlNavigationService.getInstance().handleUrl(url);
}

/** Draws nothing: reports the banner as shown, and again every 12 hours while it stays. */
export function BannerShowReport({id}: Pick<Banner, 'id'>) {
  const period = EnvManager.getInstance().isTestMode() ? 5 * MINUTE : 12 * 60 * MINUTE;
  useTimerEffect(period, () => AnalyticsModule.track('show_banner', {eventDetail: String(id)}), [id]);
  return null;
}

export function BannerPicture({banner, style}: Props) {
  return (
    <TouchableScale accessibilityLabel={byLang('推荐活动', 'Featured')} activeScale={1} onPress={() => open(banner)}>
      <Image
        source={{uri: Config.CDN_URL + banner.image}}
        style={[defaultBannerSize(), {borderRadius: scaleSize_portrait(10)}, style]}
      />
    </TouchableScale>
  );
}

/** One banner, which opens its link. */
export function CommonBanner(props: Props) {
  return (
    <>
      <BannerShowReport id={props.banner.id} />
      <BannerPicture {...props} />
    </>
  );
}
