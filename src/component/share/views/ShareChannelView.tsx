import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {platform} from '../../../../common/platform';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {H13, H17} from '#/component/StyledText';
import {TouchableScale} from '#/component/TouchableScale';
import {ClosePosterType, ShareChannelType} from '#/data/Enumerations';
import type {ShareChannel} from '#/data/types/sharing';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';

/** The codes of WeChat and QQ for the target of a share. */
const CHAT = 0;
const TIMELINE = 1;

export interface ShareChannelViewProps {
  isLandscape: boolean;
  showPreview: boolean;
  shareChannels: ShareChannel[];
  shareToWechat(scene: number, channel: ShareChannel): void;
  shareToQQ(target: number, channel: ShareChannel): void;
  savePicToAlbum?(channel: ShareChannel): void;
  hide(reason: ClosePosterType): void;
}

const channelTable = {
  [ShareChannelType.WECHAT]: {icon: 'WECHAT', label: 'share_wechat_session'},
  [ShareChannelType.WECHAT_TIMELINE]: {icon: 'TIMELINE', label: 'share_wechat_timeline'},
  [ShareChannelType.QQ]: {icon: 'QQ', label: 'share_qq'},
  [ShareChannelType.ALBUM]: {icon: 'ALBUM', label: 'share_save_album'},
} as const;

/** Heading, a button for each channel, and a cancel bar where the sheet has room for it. */
export function ShareChannelView({
  isLandscape,
  showPreview,
  shareChannels,
  shareToWechat,
  shareToQQ,
  savePicToAlbum,
  hide,
}: ShareChannelViewProps) {
  const styles = useStyleSheet(makeStyles);
  const isCompact = isLandscape || showPreview;
  const press: Record<ShareChannelType, (channel: ShareChannel) => void> = {
    [ShareChannelType.WECHAT]: channel => shareToWechat(CHAT, channel),
    [ShareChannelType.WECHAT_TIMELINE]: channel => shareToWechat(TIMELINE, channel),
    [ShareChannelType.QQ]: channel => shareToQQ(CHAT, channel),
    [ShareChannelType.ALBUM]: channel => savePicToAlbum?.(channel),
  };
  const offered = shareChannels.filter(
    ({channel_type}) =>
      (channel_type !== ShareChannelType.ALBUM || showPreview) &&
      (channel_type !== ShareChannelType.QQ || platform.name !== 'harmony'),
  );
  return (
    <>
      <View style={styles.heading}>
        <H17 style={styles.headingText}>{Strings.share_to}</H17>
      </View>
      <View style={[styles.row, !isCompact && styles.highRow]}>
        {offered.map(channel => {
          const {icon, label} = channelTable[channel.channel_type];
          return (
            <View key={channel.channel_type} style={!isCompact && styles.large}>
              <TouchableScale
                activeScale={0.95}
                onPress={() => press[channel.channel_type](channel)}
                style={styles.channel}
              >
                <Image source={Images.COMPONENT[icon].source} style={styles.icon} />
                <H13 style={styles.label}>{Strings[label]}</H13>
              </TouchableScale>
            </View>
          );
        })}
      </View>
      {!isCompact && (
        <TouchableScale activeScale={0.9} onPress={() => hide(ClosePosterType.Btn_Cancel)} style={styles.cancel}>
          <H17 style={styles.cancelText}>{Strings.cancel}</H17>
        </TouchableScale>
      )}
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    heading: {
      height: scaleSize_portrait(30),
      alignItems: 'center',
      justifyContent: 'flex-end',
    },
    headingText: {color: 'rgba(96,105,127,0.8)'},
    row: {
      flexDirection: 'row',
      justifyContent: 'space-around',
      alignItems: 'center',
      height: scaleSize_portrait(140),
      paddingTop: scaleSize_portrait(20),
    },
    highRow: {height: scaleSize_portrait(160)},
    large: {marginBottom: scaleSize_portrait(20), transform: [{scale: 1.2}]},
    channel: {alignItems: 'center'},
    icon: {width: scaleSize_portrait(55), height: scaleSize_portrait(55)},
    label: {marginTop: scaleSize_portrait(12), color: 'rgb(96,105,127)'},
    cancel: {
      height: scaleSize_portrait(60),
      alignItems: 'center',
      paddingTop: scaleSize_portrait(12),
      borderTopWidth: 1,
      borderTopColor: 'rgb(245,247,250)',
      backgroundColor: 'white',
    },
    cancelText: {color: 'rgb(78,84,102)'},
  });
