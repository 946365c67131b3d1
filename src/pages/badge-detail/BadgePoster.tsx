import React, {useRef, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {getBottomSafeAreaHeight, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {BadgePicture} from '#/component/BadgePicture';
import {Loading} from '#/component/Loading';
import {capture} from '#/component/share/capture';
import {HBase} from '#/component/StyledText/HBase';
import {ShareChannelType, ShareFrom} from '#/data/Enumerations';
import type {UserBadge} from '#/data/types/badges';
import {useIsMounted} from '#/hooks/useIsMounted';
import {BadgeManager} from '#/managers/BadgeManager';
import {ToastManager} from '#/managers/ToastManager';
import {pictures} from '#/resource/generated';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UserData} from '#/service/UserData';
import {WeChatService} from '#/service/WeChatService';
import {byLang, delay} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {earnedLine} from './earned';

/** WeChat's numbers for where a share goes. The labels are Chinese in both builds. */
const channels = [
  {scene: 0, icon: Images.COMPONENT.WECHAT, label: '微信好友'},
  {scene: 1, icon: Images.COMPONENT.TIMELINE, label: '朋友圈'},
];
/** From a picture's load event until a phone has drawn it, in ms. */
const SETTLING_TIME = 200;

const posterSize = () => ({width: scaleSize(300, 330), height: scaleSize(480, 528)});

const reportShare = (fail_reason = '') =>
  AnalyticsModule.share({
    share_from: ShareFrom.Badge_Poster,
    share_channel: String(ShareChannelType.WECHAT),
    share_exp_group: '',
    share_user_id: UserData.getIdentify(),
    is_success: !fail_reason,
    fail_reason,
  });

const toast = (contentText: string) => ToastManager.getInstance().show({contentText, rightImg: Images.GENERAL.RABBIT});

async function shareToWechat(imageUrl: string, scene: number) {
  const isInstalled = await WeChatService.getInstance().isWXAppInstalled();
  if (!isInstalled || !GLOBAL.networkState?.isConnected) {
    reportShare('Wechat_Not_Install');
    toast(byLang('没有安装微信', 'WeChat is not installed'));
  } else if (!imageUrl) {
    reportShare('Capture_Failed');
    toast(Strings.person_save_fail);
  } else {
    reportShare();
    await WeChatService.getInstance().shareLocalImage({imageUrl, scene});
  }
}

/** Captures the poster once its pictures have loaded; `isWaiting` until then. After a failure `path` stays empty. */
function useCapture(hasBadgePicture: boolean) {
  const poster = useRef<View>(null);
  const isMounted = useIsMounted();
  const missing = useRef(new Set(hasBadgePicture ? ['ground', 'badge'] : ['ground']));
  const [isWaiting, setWaiting] = useState(true);
  const [path, setPath] = useState('');

  async function createShareImage(loaded: 'ground' | 'badge') {
    missing.current.delete(loaded);
    if (missing.current.size) return;
    await delay(SETTLING_TIME);
    if (!isMounted.current) return;
    const picture = await logFailure('Capturing a badge poster', () => capture(poster, posterSize()));
    if (!isMounted.current) return;
    setPath(picture ?? '');
    setWaiting(false);
  }
  const watch = (name: 'ground' | 'badge') => ({
    fadeDuration: 0,
    onLoad: () => void createShareImage(name),
    // Otherwise the spinner would keep covering the cancel button.
    onError: () => setWaiting(false),
  });
  return {poster, path, isWaiting, watch};
}

/** The badge as a picture to send to friends. It lies over the whole screen. */
export function BadgePoster({badge, hide}: {badge: UserBadge; hide: () => void}) {
  const styles = useStyleSheet(makeStyles);
  const item = BadgeManager.getInstance().getBadgeItemResource(badge.badge_id);
  const hasPicture = Boolean(item?.resources?.badge_icon?.[1]?.local);
  const {poster, path, isWaiting, watch} = useCapture(hasPicture);
  const bottom = getBottomSafeAreaHeight();

  function cancel() {
    AnalyticsModule.click('hide-badge-poster-share');
    hide();
  }
  return (
    <View style={styles.layer}>
      <View ref={poster} collapsable={false} style={styles.poster}>
        <Image {...watch('ground')} source={pictures.badge_poster.source} style={styles.ground} />
        {hasPicture && <BadgePicture {...watch('badge')} id={badge.badge_id} isEarned size={scaleSize(136, 170)} />}
        <HBase numberOfLines={1} style={styles.name}>
          {badge.badge_name}
        </HBase>
        <HBase numberOfLines={2} style={styles.condition}>
          {item?.badge_obtain_condition}
        </HBase>
        <HBase style={styles.date}>{earnedLine(badge)}</HBase>
      </View>
      <View style={styles.sheet}>
        <View style={styles.channels}>
          {channels.map(({scene, icon, label}) => (
            <TouchableScale
              key={scene}
              activeScale={0.95}
              style={styles.channel}
              onPress={() => void logFailure('Sharing a badge', () => shareToWechat(path, scene))}
            >
              <Image source={icon.source} style={styles.icon} />
              <HBase style={styles.label}>{label}</HBase>
            </TouchableScale>
          ))}
        </View>
        <TouchableScale style={[styles.cancel, {paddingBottom: scaleSize(14) + bottom}]} onPress={cancel}>
          <HBase style={styles.cancelText}>取消</HBase>
        </TouchableScale>
      </View>
      {isWaiting && <Loading testID="waiting" style={styles.waiting} />}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    layer: {
      ...StyleSheet.absoluteFill,
      zIndex: 1,
      alignItems: 'center',
      justifyContent: 'flex-end',
      backgroundColor: 'rgba(0, 0, 0, 0.6)',
    },
    poster: {...posterSize(), marginBottom: scaleSize(45), paddingTop: scaleSize(100, 90), alignItems: 'center'},
    ground: {...posterSize(), position: 'absolute', top: 0, left: 0},
    name: {
      marginTop: scaleSize(8, 10),
      paddingHorizontal: scaleSize(16),
      fontSize: scaleSize(20, 25),
      lineHeight: scaleSize(26, 32),
      color: colors.white,
    },
    condition: {
      marginTop: scaleSize(8, 10),
      paddingHorizontal: scaleSize(24),
      fontSize: scaleSize(12, 15),
      lineHeight: scaleSize(17, 21),
      textAlign: 'center',
      color: colors.white,
    },
    date: {
      marginTop: scaleSize(8, 10),
      fontSize: scaleSize(10, 12),
      lineHeight: scaleSize(14, 17),
      color: 'rgba(255, 255, 255, 0.6)',
    },
    sheet: {
      width: scaleSize(375),
      paddingTop: scaleSize(10, 15),
      borderTopLeftRadius: scaleSize(15),
      borderTopRightRadius: scaleSize(15),
      backgroundColor: colors.white,
    },
    channels: {flexDirection: 'row', justifyContent: 'space-evenly'},
    channel: {width: scaleSize(60, 80), alignItems: 'center'},
    icon: {width: scaleSize(40, 50), height: scaleSize(40, 50)},
    label: {marginTop: scaleSize(5), fontSize: scaleSize(12, 14), lineHeight: scaleSize(17, 20), color: colors.body},
    cancel: {
      width: scaleSize(375),
      marginTop: scaleSize(10),
      paddingTop: scaleSize(14),
      alignItems: 'center',
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: colors.line,
    },
    cancelText: {fontSize: scaleSize(15), color: colors.body},
    waiting: {backgroundColor: 'rgba(0, 0, 0, 0.6)'},
  });
