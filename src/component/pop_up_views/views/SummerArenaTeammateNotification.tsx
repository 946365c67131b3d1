import React, {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Image} from '#/component/AppImage';
import {AvatarView} from '#/component/AvatarView';
import {ClosePicture} from '#/component/ClosePicture';
import {textOf} from '#/component/DataElement/fields';
import {growIn, Keyframes} from '#/component/Keyframes';
import {MainButton} from '#/component/MainButton';
import {HBase} from '#/component/StyledText/HBase';
import type {PopupViewProps, TeammateNotice} from '#/data/types/popup';
import {arenaLink} from '#/data/webPages';
import {pictures} from '#/resource/generated';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {byLang} from '#/utils';
import {serverPicture} from '#/utils/serverPicture';
import {DimLayer} from '../notice/DimLayer';
import {runAction} from '../notice/popupData';
import {useFirstPress} from '../notice/useFirstPress';

export {
  MMKV_KEY_SERVERTIMESTAMP,
  MMKV_KEY_SERVERTIMESTAMP as TEAMMATE_NOTIFICATION_TIME_KEY,
} from '#/common/StorageKeys';

/** What the teammate has done. */
const TeammateMessageType = {tip: 0, yan: 1, tree: 2, zan: 3} as const;

/** By `messageType`. The texts follow the teammate's name. */
const kinds = (): Record<number, {picture: typeof pictures.teammate_tip; text: string} | undefined> => ({
  [TeammateMessageType.tip]: {
    picture: pictures.teammate_tip,
    text: byLang('提醒你上线争霸赛收集福气啦~', 'is calling you to the arena!'),
  },
  [TeammateMessageType.yan]: {
    picture: pictures.teammate_yan,
    text: byLang('给你放了一个烟花~', 'set off a firework for you!'),
  },
  [TeammateMessageType.tree]: {
    picture: pictures.teammate_tree,
    text: byLang('给你送了一颗发财树~', 'sent you a money tree!'),
  },
  [TeammateMessageType.zan]: {
    picture: pictures.teammate_zan,
    text: byLang('给你点了一个赞~', 'gave you a thumbs-up!'),
  },
});

/** Messages of a type that this version does not know bring their own text and picture. */
const unknownKind = ({messageText, iconUrl}: Partial<TeammateNotice>) => ({
  picture: textOf(iconUrl) ? {source: {uri: serverPicture(textOf(iconUrl))}} : pictures.teammate_tip,
  text: textOf(messageText),
});

/** The file name of a head picture lists the worn outfits: "1001_2000_3004.png". */
const wornOf = (headPicture: string) => headPicture.split(/[_.]/).map(Number).filter(Boolean);

/** Shows what a teammate in the arena has done for the kid, and opens the arena. */
export function SummerArenaTeammateNotification({
  data,
  hide,
  hideRootPop,
}: PopupViewProps<'SummerArenaTeammateNotification'>) {
  const styles = useStyleSheet(makeStyles);
  const first = useFirstPress();
  const {onShow, srcNickname, srcHeadimgurl, messageType, pageUrl} = data;
  useEffect(() => runAction(onShow), [onShow]);

  const {picture, text} = kinds()[Number(messageType ?? TeammateMessageType.tip)] ?? unknownKind(data);
  const visit = first(() => {
    hideRootPop();
    void UrlNavigationService.getInstance().handleUrl(textOf(pageUrl) || arenaLink());
  });
  return (
    <DimLayer>
      <Keyframes frames={growIn(0.8)} duration={300} easing="ease-out" style={styles.card}>
        <Image source={picture.source} style={styles.picture} />
        <View style={styles.teammate}>
          <View style={styles.disc}>
            <AvatarView disabled dressList={wornOf(textOf(srcHeadimgurl))} style={styles.avatar} />
          </View>
          <HBase numberOfLines={1} style={styles.name}>
            {textOf(srcNickname) || byLang('你的队友', 'Your teammate')}
          </HBase>
        </View>
        <HBase style={styles.text}>{text}</HBase>
        <MainButton label={byLang('去看看', 'Let’s see')} height={48} style={styles.button} onPress={visit} />
      </Keyframes>
      <ClosePicture size={scale(30)} style={styles.close} onPress={first(hide)} />
    </DimLayer>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scale(290),
      alignItems: 'center',
      marginTop: scale(50),
      paddingTop: scale(86),
      paddingBottom: scale(24),
      borderRadius: scale(20),
      backgroundColor: colors.white,
    },
    picture: {position: 'absolute', top: scale(-50), width: scale(120), height: scale(120)},
    teammate: {flexDirection: 'row', alignItems: 'center', gap: scale(8), maxWidth: scale(250)},
    disc: {
      width: scale(40),
      height: scale(40),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scale(20),
      overflow: 'hidden',
      backgroundColor: colors.amber,
    },
    // The avatar's frame has a fixed size, so it is scaled by a transform.
    avatar: {flexShrink: 0, transform: [{translateY: scale(2)}, {scale: scale(0.4)}]},
    name: {flexShrink: 1, fontSize: scale(18), lineHeight: scale(24), color: colors.violet},
    text: {
      marginTop: scale(10),
      marginHorizontal: scale(20),
      fontSize: scale(17),
      lineHeight: scale(24),
      textAlign: 'center',
      color: colors.ink,
    },
    button: {width: scale(200), marginTop: scale(22)},
    close: {marginTop: scale(20)},
  });
